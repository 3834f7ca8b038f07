namespace Quillmoor.Scripts.Config;

/// <summary>After how much play the game asks for a rating.</summary>
public sealed class RateUsConfig : IConfig
{
    public List<RateUsIteration> Iterations { get; } = [];

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteRateUsData { Data: { } items })
            Iterations.AddRange(items.Select(item => new RateUsIteration(item.IterationIndex, item.GameTimeMinutes)));
    }
}

public sealed record RateUsIteration(int Index, int Minutes);

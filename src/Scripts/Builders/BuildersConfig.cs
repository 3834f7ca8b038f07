namespace Quillmoor.Scripts.Config;

using System.Diagnostics.CodeAnalysis;

/// <summary>The builders that there are, and what their time costs in gems.</summary>
public sealed class BuildersConfig : Asset, IConfig
{
    private List<BuilderSkipPriceModifiers> _skipTimeParams = [];
    private bool _buildersInited;
    private bool _buildersConfigInited;

    public float HireCostPerMin { get; private set; } = 0.035f;
    public float HireBuilderMultiplier { get; private set; } = 3;
    public List<BuilderRentInfo> BuildersInfo { get; private set; } = [];

    /// <summary>Both of its keys have been read.</summary>
    public bool IsConfigReady => _buildersInited && _buildersConfigInited;

    /// <param name="timeToSkip">Seconds.</param>
    public double CalculateSkipTimePrice(float timeToSkip)
    {
        int divider = _skipTimeParams is [var first, ..] ? first.PriceDivider : 1;
        for (int i = 0; i < _skipTimeParams.Count && _skipTimeParams[i].Time < timeToSkip; i++)
            divider = _skipTimeParams[i].PriceDivider;
        return Math.Ceiling((double)timeToSkip / Math.Max(1, divider));
    }

    /// <param name="timeToRent">Seconds; each minute that is begun counts.</param>
    public double CalculateRentPrice(float timeToRent) =>
        Math.Ceiling(Math.Ceiling(timeToRent / 60.0) * HireCostPerMin * HireBuilderMultiplier);

    /// <summary>Asked in every frame in which a builder rests.</summary>
    public bool TryGetBuilderInfo(string? id, [NotNullWhen(true)] out BuilderRentInfo? data)
    {
        foreach (var info in BuildersInfo)
            if (info.Name == id)
            {
                data = info;
                return true;
            }
        data = null;
        return false;
    }

    public int TryGetBuilderPriority(string? id) => TryGetBuilderInfo(id, out var info) ? info.UsePriority : 0;

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteBuilders { Data: { } builders })
        {
            _buildersInited = true;
            BuildersInfo = [.. builders];
        }
        else if (data is RemoteBuildersConfig { Data: [var prices, ..] })
        {
            _buildersConfigInited = true;
            HireCostPerMin = prices.Hire.CostPerMin;
            HireBuilderMultiplier = prices.Hire.BuilderMultiplier;
            _skipTimeParams = prices.SkipConfig;
        }
    }
}

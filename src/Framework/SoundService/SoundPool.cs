namespace Core.SoundService;

/// <summary>Places that sounds come from. When all are busy there is one more; it never shrinks.</summary>
public sealed class SoundPool(string name, bool isMusic)
{
    private readonly List<SoundChannelHelper> _channels = [];
    private Transform? _holder;
    private SoundChannelHelper? _template;

    public int Count => _channels.Count;

    public IEnumerable<SoundChannelHelper> Channels => _channels.Where(c => c.IsAlive);

    /// <param name="holder">They stand below it.</param>
    public void Fill(Transform holder, SoundChannelHelper template, int amount)
    {
        (_holder, _template) = (holder, template);
        while (Count < amount)
            Create(template);
    }

    /// <summary>The first that neither plays nor waits to go on; none before the start and after the end.</summary>
    public SoundChannelHelper? GetAvailable()
    {
        if (Channels.FirstOrDefault(c => c.IsFree) is { } free)
            return free;
        if (_holder.Alive() == null)
            return null;
        var channel = Create(_template!);
        Log.Debug($"Created new sound instance: {channel.Object.Name}");
        return channel;
    }

    private SoundChannelHelper Create(SoundChannelHelper template)
    {
        _channels.RemoveAll(c => !c.IsAlive); // somebody destroyed them
        var channel = template.Copy(_holder);
        channel.Object.Name = $"{name} {Count}";
        channel.Init(isMusic);
        _channels.Add(channel);
        return channel;
    }
}

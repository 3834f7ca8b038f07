namespace Engine;

/// <summary>Plays single clips on its object, without a controller. What a clip has moved stays where it ends.</summary>
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<AnimationClip, float> _speeds = [];
    private readonly List<AnimatorNews> _news = [];
    private Rig? _rig;
    private AnimationClip? _clip;
    private double _seconds;
    private bool _isFresh;

    /// <summary>The first is played when no name is given.</summary>
    [Authored]
    public AnimationClip[] Clips = [];

    /// <summary>Begins with the first clip whenever it is switched on.</summary>
    [Authored]
    public bool PlaysByItself;

    /// <summary>Goes on while the game stands still.</summary>
    [Authored]
    public bool Unscaled;

    /// <summary>False once the clip has ended.</summary>
    public bool IsPlaying => _clip != null;

    /// <summary>Of one clip; 1 is as it was made.</summary>
    public void SetSpeed(string clip, float speed)
    {
        if (Find(clip) is { } found)
            _speeds[found] = speed;
    }

    /// <summary>From its start, in place of what was playing.</summary>
    public void Play(string? clip = null)
    {
        Stop();
        _clip = clip == null ? Clips.FirstOrDefault() : Find(clip);
        (_seconds, _isFresh) = (0, true);
        if (IsOn)
            Advance(0);
    }

    private AnimationClip? Find(string name)
    {
        var clip = Array.Find(Clips, c => c.Name == name);
        if (clip == null)
            Log.Warning($"{this} has no clip {name}{Spelling.Hint(name, Clips.Select(c => c.Name))}");
        return clip;
    }

    /// <summary>Everything stays as it is.</summary>
    public void Stop()
    {
        _clip = null;
        _rig?.LetGo();
    }

    protected override void OnEnable()
    {
        if (PlaysByItself)
            Play();
    }

    protected override void OnDisable() => Stop();

    private protected override void OnAnimate()
    {
        if (_clip != null)
            Advance((Unscaled ? Time.UnscaledFrame : Time.Frame) * _speeds.GetValueOrDefault(_clip, 1));
    }

    private void Advance(float seconds)
    {
        if (_clip is not { } clip)
            return;
        double from = _seconds;
        _seconds += seconds;
        _rig ??= new(this);
        _rig.Mix([new(clip, clip.TimeAt(_seconds), 1)], [], 0);
        _rig.Write();
        clip.AddEvents(from, _seconds, _isFresh, _news);
        _isFresh = false;
        if (_seconds >= clip.Length && !clip.Loops)
            Stop();
        var news = _news.ToArray();
        _news.Clear();
        foreach (var (_, _, happening) in news)
            ClipCall.Make(Object, happening!);
    }
}

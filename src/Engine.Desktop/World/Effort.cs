namespace Engine.Desktop;

/// <summary>How much work goes into a picture of the world.</summary>
/// <param name="Samples">For each pixel; 0: edges are smoothed afterwards.</param>
/// <param name="Scale">Of the picture's width, before it is stretched to the window.</param>
/// <param name="Slowest">The share of a frame's time that so fine a picture may take.</param>
internal sealed record Finesse(int Samples, float Scale, double Slowest)
{
    public static readonly Finesse Full = new(4, 1, 0.85),
        Quick = new(0, 1, 1.5),
        Coarse = new(0, 0.7f, double.MaxValue);

    public static readonly Finesse[] All = [Full, Quick, Coarse];

    public bool IsQuick => Samples == 0;
}

/// <summary>Chooses the finest picture that the machine draws quickly enough. It steps down soon, and up only when there is
/// time to spare; where that fails, the next try waits twice as long.</summary>
internal sealed class Effort(bool isSoftware)
{
    private const double Evidence = 1.5, // seconds of frames that a judgement needs
        LongestFrame = 0.5; // whatever takes longer is a scene being loaded, and says little
    private const double Trial = 20; // seconds after which a step up has proved itself
    private const int FewestFrames = 6,
        SoftwareFrameRate = 16; // without a card more is out of reach, however coarse the picture

    private int _level = isSoftware ? 1 : 0,
        _frames;
    private double _time,
        _work,
        _good,
        _sinceClimb = Trial,
        _patience = 10;

    public Finesse Chosen => Finesse.All[_level];

    /// <summary>A frame is over.</summary>
    /// <param name="seconds">Since the last one, waiting included.</param>
    /// <param name="work">Seconds that its picture took.</param>
    /// <param name="frameRate">That is aimed at.</param>
    public void Tell(double seconds, double work, int frameRate)
    {
        _work += Math.Min(work, LongestFrame) * (isSoftware ? SoftwareFrameRate : frameRate);
        _time += Math.Min(seconds, LongestFrame);
        if (++_frames < FewestFrames || _time < Evidence)
            return;
        double average = _work / _frames;
        _sinceClimb += _time;
        _good = _level > 0 && average < Finesse.All[_level - 1].Slowest / 2 ? _good + _time : 0;
        if (average > Chosen.Slowest)
            Fall();
        else if (_good >= _patience)
            Climb();
        (_time, _work, _frames) = (0, 0, 0);
    }

    private void Fall()
    {
        if (_sinceClimb < Trial)
            _patience *= 2;
        _level++;
    }

    private void Climb()
    {
        (_good, _sinceClimb) = (0, 0);
        _level--;
    }
}

namespace Engine.Desktop;

/// <summary>How long the graphics card works on a picture, without its waiting for the display. The card is some frames
/// behind, and is never waited for.</summary>
internal sealed unsafe class CardTimer : IDisposable
{
    private const int Underway = 4;

    private readonly uint[] _queries = new uint[Underway];
    private long _begun,
        _read;
    private bool _isRunning;

    public CardTimer()
    {
        fixed (uint* queries = _queries)
            Gl.GenQueries(Underway, queries);
    }

    /// <summary>Of the latest picture that is finished.</summary>
    public double Seconds { get; private set; }

    public void Begin()
    {
        for (; _read < _begun && Ask(Gl.QueryIsReady) != 0; _read++)
            Seconds = Ask(Gl.QueryResult) / 1e9;
        _isRunning = _begun - _read < Underway;
        if (_isRunning)
            Gl.BeginQuery(Gl.TimeElapsed, _queries[_begun++ % Underway]);
    }

    public void End()
    {
        if (_isRunning)
            Gl.EndQuery(Gl.TimeElapsed);
    }

    private uint Ask(uint what)
    {
        uint answer;
        Gl.GetQueryObjectuiv(_queries[_read % Underway], what, &answer);
        return answer;
    }

    public void Dispose()
    {
        fixed (uint* queries = _queries)
            Gl.DeleteQueries(Underway, queries);
    }
}

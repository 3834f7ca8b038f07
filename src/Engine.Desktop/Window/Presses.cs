namespace Engine.Desktop;

/// <summary>One mouse button, of which two witnesses tell. The window shows how it stands at each look: that misses short
/// clicks, and a window manager may hand a press on late. The system's count has all presses at once, but not on every
/// machine. Each press is told once, whoever was first.</summary>
internal sealed class Presses
{
    /// <summary>Seconds in which a press that was counted can still show in the window.</summary>
    private const double LongestDelay = 1;

    private bool _isShown,
        _isDown;
    private int _unshown,
        _uncounted;
    private double _counted;

    /// <param name="now">In seconds.</param>
    /// <param name="isShown">The window has the button down.</param>
    /// <param name="count">Presses since the last look.</param>
    /// <param name="isHeld">The system has the button down.</param>
    /// <returns>True for each press, false for each release.</returns>
    public IEnumerable<bool> Look(double now, bool isShown, int count, bool isHeld) =>
        count == 0 && _uncounted == 0 && isShown == _isShown && _isDown == (isShown || isHeld) ? [] : Steps(now, isShown, count, isHeld);

    private IEnumerable<bool> Steps(double now, bool isShown, int count, bool isHeld)
    {
        bool hasCome = isShown && !_isShown;
        _isShown = isShown;
        int fresh = Math.Max(0, count - _uncounted);
        _uncounted = 0;
        if (count > 0)
            _counted = now;
        else if (now - _counted > LongestDelay)
            _unshown = 0;
        _unshown += fresh;
        if (hasCome && _unshown > 0)
            _unshown--;
        else if (hasCome)
            fresh = _uncounted = 1;
        for (; fresh > 0; fresh--)
        {
            if (_isDown)
                yield return false;
            yield return _isDown = true;
        }
        if (_isDown && !isShown && !isHeld)
            yield return _isDown = false;
    }
}

/*
 * Reads a start through one delegate, mixes it towards an end and writes the result through
 * another. Begin takes the start that Show then works from. A tween without length writes its end
 * in the constructor already; _isShown then makes Begin and the first Show skip their work, unless
 * TakeBack has undone that write.
 */
namespace Engine;

/// <summary>Moves one value to an end.</summary>
public sealed class ValueTween<T> : Tween
{
    private readonly Func<T> _get;
    private readonly Action<T> _set;
    private readonly Func<T, T, float, T> _mix;
    private readonly double _seconds;
    private readonly Func<T, T>? _endFrom;
    private T _start = default!,
        _end;
    private Ease _ease;
    private Func<float, float>? _ownEase;
    private bool _isShown; // without length: at its end since it was built

    /// <param name="endFrom">For relative changes: the end, worked out from the start.</param>
    internal ValueTween(Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> mix, Func<T, T>? endFrom = null)
    {
        (_get, _set, _end, _seconds, _mix, _endFrom) = (get, set, end, Math.Max(0, seconds), mix, endFrom);
        if (seconds > 0)
            return;
        TakeStart();
        _set(_end);
        _isShown = true;
    }

    private protected override double Round => _seconds;

    public override Tween With(Ease ease)
    {
        (_ease, _ownEase) = (ease, null);
        return this;
    }

    public override Tween With(Func<float, float> ease)
    {
        _ownEase = ease;
        return this;
    }

    internal override void TakeBack()
    {
        if (_isShown)
            _set(_start);
        _isShown = false;
    }

    private protected override void Begin()
    {
        // After the early write the getter could return the end, so the start taken before it is
        // kept.
        if (!_isShown)
            TakeStart();
    }

    private void TakeStart()
    {
        _start = _get();
        if (_endFrom != null)
            _end = _endFrom(_start);
    }

    private protected override void Show(double seconds, bool callbacks)
    {
        if (_isShown)
            _isShown = false; // others may have changed it since
        else
            _set(At(seconds));
    }

    private T At(double seconds)
    {
        if (seconds < 0)
            return _start;
        // Half a second of two gives 0.25; without length the division by zero is avoided.
        float share = _seconds > 0 ? (float)(seconds / _seconds) : 1;
        // An own curve is asked even at share 1, whereas a built-in ease yields exactly _end
        // there.
        if (_ownEase != null)
            return _mix(_start, _end, _ownEase(share));
        return share >= 1 ? _end : _mix(_start, _end, Easing.At(_ease, share));
    }
}

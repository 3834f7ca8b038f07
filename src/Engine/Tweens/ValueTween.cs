namespace Engine;

/// <summary>Moves one value to an end.</summary>
public sealed class ValueTween<T> : Tween
{
    private readonly Func<T> _get;
    private readonly Action<T> _set;
    private readonly Func<T, T, float, T> _mix;
    private readonly float _seconds;
    private readonly Func<T, T>? _endFrom;
    private T _start = default!,
        _end;
    private Ease _ease;
    private Func<float, float>? _ownEase;
    private bool _isShown; // without length: at its end since it was built

    /// <param name="endFrom">For relative changes: the end, worked out from the start.</param>
    internal ValueTween(Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> mix, Func<T, T>? endFrom = null)
    {
        (_get, _set, _end, _seconds, _mix, _endFrom) = (get, set, end, seconds, mix, endFrom);
        if (seconds > 0)
            return;
        _isShown = true;
        TakeStart();
        _set(_end);
    }

    public override float Length => _seconds;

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
        if (!_isShown)
            return;
        _isShown = false;
        _set(_start);
    }

    private protected override void Begin()
    {
        if (!_isShown)
            TakeStart();
        _isShown = false;
    }

    private void TakeStart()
    {
        _start = _get();
        if (_endFrom != null)
            _end = _endFrom(_start);
    }

    private protected override void Show(float seconds, bool callbacks)
    {
        float t = _seconds > 0 ? seconds / _seconds : 1;
        if (t >= 1 && _ownEase == null)
        {
            _set(_end);
            return;
        }
        _set(_mix(_start, _end, _ownEase?.Invoke(t) ?? Easing.At(_ease, t)));
    }
}

namespace Engine;

/// <summary>How a tween goes through its time. Its state follows from its position alone, so that sequences can
/// carry their parts forwards, backwards and round again.</summary>
partial class Tween
{
    /// <summary>Sums of frame times fall a little short.</summary>
    private protected const double Rounding = 1e-5;

    /// <summary>A moment before the first: nothing has happened yet.</summary>
    private protected const double Before = -1;

    private double _position; // seconds since it was built or rewound, its delay included
    private int _round;
    private bool _isRunning,
        _isKilled;

    /// <summary>Part of a sequence, which alone moves it.</summary>
    internal bool IsInner;

    /// <summary>Known to <see cref="Tweens"/>.</summary>
    internal bool IsListed;

    internal double Total => _delay + (_rounds < 0 ? double.PositiveInfinity : Round * _rounds);

    internal bool TargetIsGone => _living is { IsAlive: false };

    // ---- what the kinds of tween fill in

    /// <summary>Seconds of one round.</summary>
    private protected abstract double Round { get; }

    /// <summary>Takes the start value; once only, also when it runs again.</summary>
    private protected abstract void Begin();

    /// <summary>Shows the state after so many seconds of a round, or <see cref="Before"/> it.</summary>
    private protected abstract void Show(double seconds, bool callbacks);

    /// <summary>A tween without length has shown its end already; a later setting or a sequence takes that back.</summary>
    internal virtual void TakeBack() { }

    // ---- the course

    internal void Advance(double seconds)
    {
        if (!IsPaused)
            Seek(_position + seconds * _speed, callbacks: true);
    }

    /// <summary>Goes to a moment. When what it changes fails, it ends there, and the rest of its sequence goes on.</summary>
    internal void Seek(double to, bool callbacks)
    {
        try
        {
            Go(to, callbacks);
        }
        catch (Exception e)
        {
            Log.Exception(e, _target ?? "A tween");
            End();
        }
    }

    private void Go(double to, bool callbacks)
    {
        if (_isKilled)
            return;
        double time = to - _delay;
        if (time < 0)
        {
            ToStart();
            _position = to;
            return;
        }
        _position = to;
        IsOver = false;
        Start(callbacks);
        bool isDone = _rounds > 0 && time >= Round * _rounds - Rounding;
        GoToRound(
            isDone ? _rounds - 1
                : Round > 0 ? (int)(time / Round)
                : 0,
            callbacks
        );
        if (!IsOver) // no callback has ended it meanwhile
            Show(Place(isDone ? Round : time - _round * Round), callbacks);
        if (!IsOver && callbacks)
            Tell(_updated);
        if (!IsOver && isDone)
            Finish(callbacks);
    }

    private void Start(bool callbacks)
    {
        if (_isRunning)
            return;
        _isRunning = true;
        if (!HasBegun)
            Begin();
        HasBegun = true;
        if (callbacks)
            Tell(_started);
    }

    private void GoToRound(int round, bool callbacks)
    {
        while (_round != round && !IsOver)
        {
            bool isForward = round > _round;
            Show(Place(isForward ? Round : 0), callbacks);
            _round += isForward ? 1 : -1;
            if (!_backAndForth)
                Show(isForward ? Before : Round, callbacks: false);
        }
    }

    /// <summary>Every second round of a tween that goes back and forth runs backwards.</summary>
    private double Place(double seconds) => _backAndForth && (_round & 1) == 1 ? Round - seconds : seconds;

    private void Finish(bool callbacks)
    {
        IsOver = true;
        if (callbacks)
            Tell(_completed);
        Tell(_ended);
    }

    private void End()
    {
        _isKilled = IsOver = true;
        Tell(_ended);
    }

    /// <summary>Back to the first moment, without telling anyone.</summary>
    internal void ToStart()
    {
        if (_isKilled)
            return;
        if (_isRunning)
            Show(Before, callbacks: false);
        (_position, _round, _isRunning, IsOver) = (0, 0, false, false);
    }

    /// <summary>One that fails is logged and does not stop the rest.</summary>
    private protected void Tell(Action? calls)
    {
        foreach (var call in Delegate.EnumerateInvocationList(calls))
        {
            try
            {
                call();
            }
            catch (Exception e)
            {
                Log.Exception(e, _target ?? "A tween");
            }
        }
    }
}

namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core;

/// <summary>One thing that a character does. It knows by itself when it is over, and what comes next.</summary>
public abstract class CoroutineState : ViewCached
{
    private bool _breakIsCalled,
        _callNextState;
    private Action? _onStateFinished;

    public CharacterInteractableContext Context { get; private set; } = null!;
    public CoroutineStateMachine StateMachine { get; private set; } = null!;

    /// <summary>It is its character's state; no longer once another was applied or the character has vanished.</summary>
    public bool IsCurrent => IsAlive && StateMachine.ActiveCoroutineState == this;

    /// <summary>For an <see cref="OnBreak"/> that has nothing to do.</summary>
    protected static IEnumerator<Wait> Nothing => Enumerable.Empty<Wait>().GetEnumerator();

    public void InitState(CoroutineStateMachine stateMachine, CharacterInteractableContext context) =>
        (StateMachine, Context) = (stateMachine, context);

    /// <summary>Asks it to end as if its condition held.</summary>
    public void CallBreak(bool callNextState, Action? onStateFinished) =>
        (_breakIsCalled, _callNextState, _onStateFinished) = (true, callNextState, onStateFinished);

    protected virtual void OnInit() { }

    /// <summary>What it does.</summary>
    protected abstract IEnumerator<Wait> OnLoad();

    /// <summary>What it does when it was broken off.</summary>
    protected abstract IEnumerator<Wait> OnBreak();

    protected abstract void NextState();

    /// <summary>Asked in every frame; true breaks it off.</summary>
    protected abstract bool BreakCondition();

    /// <summary>Its whole course.</summary>
    public IEnumerator<Wait> IeStart()
    {
        yield return Wait.Frame; // the machine hands over the context only after it has added the state
        bool isBroken = ShouldBreak();
        if (!isBroken)
        {
            var race = new ParallelBreakCoroutine(OnLoad(), WatchForBreak(), this);
            yield return Wait.For(race);
            isBroken = race.IsStopped;
        }
        if (isBroken)
            yield return Wait.For(OnBreak());
        yield return Wait.Frame;
        if (!_breakIsCalled || _callNextState)
            NextState();
        _onStateFinished?.Invoke();
    }

    private bool ShouldBreak() => BreakCondition() || _breakIsCalled;

    private IEnumerator<Wait> WatchForBreak()
    {
        yield return Wait.Until(ShouldBreak);
    }
}

/// <summary>Runs two routines side by side: the one that ends first stops the other.</summary>
public sealed class ParallelBreakCoroutine : IWaiting
{
    private readonly Routine? _mainTask,
        _checkTask;

    public ParallelBreakCoroutine(IEnumerator<Wait> main, IEnumerator<Wait> breaker, Component runner)
    {
        _mainTask = runner.Run(Main(main));
        if (_mainTask is { IsRunning: true })
            _checkTask = runner.Run(Check(breaker));
    }

    /// <summary>The breaker ended first.</summary>
    public bool IsStopped { get; private set; }

    public bool KeepsWaiting => _mainTask is { IsRunning: true };

    private IEnumerator<Wait> Main(IEnumerator<Wait> steps)
    {
        yield return Wait.For(steps);
        _checkTask?.Stop();
    }

    private IEnumerator<Wait> Check(IEnumerator<Wait> steps)
    {
        yield return Wait.For(steps);
        IsStopped = KeepsWaiting;
        _mainTask?.Stop();
    }
}

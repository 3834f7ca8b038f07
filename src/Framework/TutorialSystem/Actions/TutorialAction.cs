namespace Core.TutorialSystem.Actions;

using System.Reflection;

/// <summary>One thing that a state of a tutorial does. Its injected properties are filled while the tutorial runs.</summary>
public abstract class TutorialAction
{
    /// <summary>The state to which it leads when its wait is over, in place of the next.</summary>
    [Authored]
    private string? _finishEvent;

    protected TutorialRun Run { get; private set; } = null!;
    protected TutorialOverlay Overlay => Run.Overlay;

    /// <summary>Its state lasts until somebody finishes it.</summary>
    public virtual bool Waits => false;

    /// <summary>The player has been asked for something.</summary>
    public virtual bool AsksPlayer => false;

    /// <summary>The player cannot do it now, or has done it without effect.</summary>
    public virtual bool IsStuck => false;

    /// <summary>The states that it may lead to.</summary>
    public virtual IEnumerable<string?> Ways => [_finishEvent];

    /// <summary>The variables of the machine that it names.</summary>
    internal IEnumerable<string> Variables
    {
        get
        {
            const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            for (var type = GetType(); type != null; type = type.BaseType)
                foreach (var member in type.GetFields(Own))
                    if (member.GetValue(this) is MachineInt { Variable: { } name })
                        yield return name;
        }
    }

    internal void Enter(TutorialRun run)
    {
        Run = run;
        OnEnter();
    }

    protected virtual void OnEnter() { }

    public virtual void OnFrame() { }

    /// <summary>What its author has got wrong. Only the content check asks, so it may read other files.</summary>
    public virtual string? FindFault() => null;

    protected void Finish() => Run.GoTo(_finishEvent);

    /// <summary>For whoever calls back later: by then its state may have been left, and another must not be finished.</summary>
    protected Action FinishWhileInState()
    {
        bool isInState = true;
        Run.AtExit(() => isInState = false);
        return () =>
        {
            if (isInState)
                Finish();
        };
    }

    /// <summary>Where a finger has left the screen in this frame.</summary>
    protected static System.Numerics.Vector2? Released =>
        Game.Current.Input.Touches is [{ Phase: TouchPhase.Ended } touch] ? touch.Position : null;
}

/// <summary>Branches when its state is entered. Without a way for its answer, the state goes on.</summary>
public abstract class TutorialCondition : TutorialAction
{
    [Authored]
    private string? _yes,
        _no;

    public sealed override IEnumerable<string?> Ways => [_yes, _no];

    protected abstract bool Holds { get; }

    protected sealed override void OnEnter()
    {
        if ((Holds ? _yes : _no) is { } way)
            Run.GoTo(way);
    }
}

/// <summary>Finishes its state as soon as something holds, also if it did before.</summary>
public abstract class TutorialWait : TutorialAction
{
    public sealed override bool Waits => true;

    protected abstract bool IsOver { get; }

    public override void OnFrame()
    {
        if (IsOver)
            Finish();
    }
}

namespace Core.TutorialSystem;

using Core.TutorialSystem.Actions;

/// <summary>A machine on its way from its first state to its end. States change between the game's doings, never inside a signal.</summary>
public sealed class TutorialRun(TutorialMachine machine, TutorialOverlay overlay, GameEvent<int> stepCompleted)
{
    /// <summary>Seconds that the game goes on under a new step, so that signs unfold and cameras arrive.</summary>
    private const float Unfolding = 1;

    private readonly List<Action> _ends = [];
    private readonly Dictionary<object, Action?> _lastEnds = [];
    private readonly Dictionary<string, int> _variables = new(machine.Variables);
    private int _index = -1,
        _steps;
    private int? _way = 0;
    private float _withPlayer,
        _withoutPlayer;

    public TutorialMachine Machine => machine;
    public TutorialOverlay Overlay => overlay;
    public TutorialState? State => machine.States.ElementAtOrDefault(_index);
    public bool IsPlayersTurn =>
        State is { } state && state.Actions.Exists(action => action.AsksPlayer) && !state.Actions.Exists(action => action.IsStuck);
    public bool IsOver => _index >= machine.States.Count;

    /// <summary>A number of the machine's file as it is now. Only a variable can be set.</summary>
    public int this[MachineInt number]
    {
        get => number.Variable is { } name ? _variables[name] : number.Constant;
        set => _variables[number.Variable!] = value;
    }

    /// <summary>The first event of a state counts.</summary>
    /// <param name="state">None: the next one.</param>
    public void GoTo(string? state) => _way ??= (state ?? State!.Next) is { } name ? machine.IndexOf(name) : _index + 1;

    /// <summary>What an action begins ends with its state.</summary>
    public void AtExit(Action end) => _ends.Add(end);

    /// <summary>What outlasts its state ends with the tutorial, however that comes about.</summary>
    /// <param name="matter">Of several steps about the same matter, the last one counts.</param>
    /// <param name="end">None: nothing is left to undo.</param>
    public void AtEnd(object matter, Action? end) => _lastEnds[matter] = end;

    /// <param name="isGameBusy">A scene loads or a window moves: that is nobody's fault.</param>
    public void Tick(bool isGameBusy)
    {
        if (_way == null)
        {
            for (int i = State!.Actions.Count - 1; i >= 0; i--) // whoever waits stands last, and judges a tap by what was lit when it came
                State.Actions[i].OnFrame();
            Watch(isGameBusy);
        }
        while (_way is { } way && !IsOver)
            Enter(way);
    }

    private void Enter(int index)
    {
        if (State?.Actions.Exists(action => action is TextDialog) == true)
            stepCompleted.Raise(++_steps);
        if (index <= _index)
            throw new InvalidOperationException($"The state {State?.Name} leads to none that follows it.");
        Exit();
        (_index, _way, _withPlayer, _withoutPlayer) = (index, null, 0, 0);
        if (State is not { } state)
            return;
        foreach (var action in state.Actions.TakeWhile(_ => _way == null))
            action.Enter(this);
        if (!state.Actions.Exists(action => action.Waits))
            GoTo(null);
    }

    /// <summary>A step whose target stays away, or whose deed the game refuses, lets go.</summary>
    private void Watch(bool isGameBusy)
    {
        bool isPlayersTurn = IsPlayersTurn;
        if (isPlayersTurn)
            (_withPlayer, _withoutPlayer) = (_withPlayer + Time.UnscaledFrame, 0);
        else if (!isGameBusy && (_withoutPlayer += Time.UnscaledFrame) > State!.Patience)
        {
            Log.Info($"Tutorial {machine.Name} has waited in vain in its state {State.Name}");
            GoTo(State.Late ?? TutorialMachine.End);
        }
        if (machine.StopsTime && isPlayersTurn && _withPlayer > Unfolding)
            Game.Current.Clock.Hold(this);
        else
            Game.Current.Clock.Release(this);
    }

    public void End()
    {
        Exit();
        foreach (var end in _lastEnds.Values)
            end?.Invoke();
    }

    private void Exit()
    {
        Game.Current.Clock.Release(this);
        _ends.ForEach(end => end());
        _ends.Clear();
    }
}

namespace Core.TutorialSystem;

using Core.TutorialSystem.Actions;

/// <summary>One tutorial, as its file in "Tutorials" tells it: states that follow one another unless an action names another.</summary>
public sealed class TutorialMachine : Asset
{
    /// <summary>Where every way may lead: the tutorial is done.</summary>
    public const string End = "End";

    /// <summary>Whoever dispatches it asks for this tutorial.</summary>
    [Authored]
    public Type StartSignal;

    /// <summary>Asked for while another runs, it comes afterwards; else the request is dropped.</summary>
    [Authored]
    public bool AddToQueue = true;

    /// <summary>The game stands still while a step waits for the player.</summary>
    [Authored]
    public bool StopsTime;

    /// <summary>With the numbers that they hold whenever the tutorial begins.</summary>
    [Authored]
    public Dictionary<string, int> Variables = [];

    [Authored]
    public List<TutorialState> States = [];

    public int IndexOf(string state) => state == End ? States.Count : States.FindIndex(s => s.Name == state);

    protected override IEnumerable<string> FindFaults() =>
        States.SelectMany((state, index) => FaultsOf(state, index).Select(fault => $"State {state.Name}: {fault}"));

    private IEnumerable<string> FaultsOf(TutorialState state, int index)
    {
        // Ways only lead on, and every wait has a limit: so every tutorial ends.
        foreach (string way in state.Actions.SelectMany(action => action.Ways).Append(state.Next).Append(state.Late).OfType<string>())
            if (IndexOf(way) <= index)
                yield return $"no state {way} follows.";
        if (state.Actions.Exists(action => action is Unmask or Pointer) && !state.Actions.Exists(action => action.Waits))
            yield return "it shows something, but waits for nothing.";
        foreach (string variable in state.Actions.SelectMany(action => action.Variables).Except(Variables.Keys))
            yield return $"there is no variable {variable}.";
        foreach (string fault in state.Actions.Select(action => action.FindFault()).OfType<string>())
            yield return fault;
    }
}

/// <summary>Actions that run side by side. The state is left when one of them says so, or at once if none waits.</summary>
public sealed class TutorialState
{
    [Authored]
    public string Name = "";

    /// <summary>In place of the state that stands below.</summary>
    [Authored]
    public string? Next;

    /// <summary>Where it goes when what it waits for does not come; the tutorial ends unless this says otherwise.</summary>
    [Authored]
    public string? Late;

    /// <summary>Seconds that it waits for the game. For the player it waits as long as he likes.</summary>
    [Authored]
    public float Patience = 3;

    [Authored]
    public List<TutorialAction> Actions = [];
}

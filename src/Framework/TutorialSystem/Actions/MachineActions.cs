namespace Core.TutorialSystem.Actions;

using Container;
using Core.Api.Analytics;

/// <summary>Finds out a number, and keeps it in a variable for the states that follow.</summary>
public abstract class VariableAction : TutorialAction
{
    [Authored]
    private MachineInt _variable;

    protected abstract int Value { get; }

    protected sealed override void OnEnter() => Run[_variable] = Value;

    public override string? FindFault() => _variable.Variable == null ? $"{GetType().Name} needs a variable, like $Gate." : null;
}

/// <summary>Gives a variable a number, or that of another.</summary>
public sealed class SetVariable : VariableAction
{
    [Authored]
    private MachineInt _value;

    protected override int Value => Run[_value];
}

/// <summary>Asks whether a variable holds a number.</summary>
public sealed class VariableIs : TutorialCondition
{
    [Authored]
    private MachineInt _variable,
        _value;

    protected override bool Holds => Run[_variable] == Run[_value];
}

/// <summary>The tutorial is done, whatever states follow.</summary>
public sealed class FinishTutorial : TutorialAction
{
    protected override void OnEnter() => Run.GoTo(TutorialMachine.End);
}

/// <summary>Reports an event, with one value if it has a name.</summary>
public sealed class SendAnalytics : TutorialAction
{
    [Authored]
    private string _eventName = "";

    [Authored]
    private string? _eventData,
        _eventObject;

    [Inject]
    public IAnalyticsService Analytics { get; set; }

    protected override void OnEnter() =>
        Analytics.TrackEvent(_eventName, _eventData == null || _eventObject == null ? null : new() { [_eventData] = _eventObject });
}

namespace Quillmoor.Scripts;

using System.Reflection;

/// <summary>Which kinds of character take the marked state while the flight stands at a point of that facility.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class FlySubStateAttribute(eFacilityType stateType, params CharacterType[] characterTypes) : Attribute
{
    public eFacilityType StateType { get; } = stateType;
    public CharacterType[] CharacterTypes { get; } = characterTypes;
}

public sealed record StateData(eFacilityType StateType, CharacterType[] CharacterTypes, Type State);

/// <summary>What characters do at each point of a flight.</summary>
public sealed partial class CoroutineStateMachine
{
    public static IReadOnlyList<StateData> StatesData { get; private set; } = [];

    /// <summary>Reads the marks of all fly states, once in a process.</summary>
    public static void InitStates()
    {
        if (StatesData.Count == 0)
            StatesData =
            [
                .. typeof(BaseFlyState).Module.GetTypes().Where(t => !t.IsAbstract && t.IsAssignableTo(typeof(BaseFlyState))).Select(RowOf),
            ];
    }

    private static StateData RowOf(Type state) =>
        state.GetCustomAttribute<FlySubStateAttribute>() is { } mark
            ? new(mark.StateType, mark.CharacterTypes, state)
            : throw new InvalidOperationException($"Missing FlySubStateAttribute On State: {state.Name}, Exit from playmode");

    public void ApplyDefaultFlyState(eFacilityType facilityType) =>
        ApplyState(
            StatesData.FirstOrDefault(row => row.StateType == facilityType && row.CharacterTypes.Contains(context.CharacterType))?.State
                ?? typeof(NoneState)
        );
}

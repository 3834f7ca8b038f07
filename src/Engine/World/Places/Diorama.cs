namespace Engine;

/// <summary>How everything below its object is built. Without it things have full detail, for those that fill the
/// screen; a place seen from above needs half of that.</summary>
public sealed class Diorama : Component
{
    [Authored]
    private float _things = 1,
        _people = 1;

    /// <summary>People are drawn so many times larger, to be seen on a phone.</summary>
    [Authored]
    private float _peopleSize = 1;

    internal static float DetailOfThings(SceneObject thing) => thing.GetAbove<Diorama>()?._things ?? 1;

    internal static float DetailOfPeople(SceneObject thing) => thing.GetAbove<Diorama>()?._people ?? 1;

    internal static float SizeOfPeople(SceneObject thing) => thing.GetAbove<Diorama>()?._peopleSize ?? 1;
}

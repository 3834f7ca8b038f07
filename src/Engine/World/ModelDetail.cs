namespace Engine;

/// <summary>How finely everything below its object is built. Without it things have full detail, for those that fill the
/// screen; a place seen from above needs half of that.</summary>
public sealed class ModelDetail : Component
{
    [Authored]
    private float _things = 1;

    [Authored]
    private float _people = 1;

    internal static float OfThings(SceneObject thing) => thing.GetAbove<ModelDetail>()?._things ?? 1;

    internal static float OfPeople(SceneObject thing) => thing.GetAbove<ModelDetail>()?._people ?? 1;
}

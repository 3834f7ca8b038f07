namespace Quillmoor.Scripts.Core.Extensions;

/// <summary>Plain tests of references: what was destroyed still counts. Ask <see cref="Living.Alive"/> for the other kind.</summary>
public static class EngineObjectExtension
{
    public static bool IsNull(this ILiving? o) => o is null;

    public static bool IsNotNull(this ILiving? o) => o is not null;

    public static bool RefEquals(this ILiving? o, ILiving? obj) => ReferenceEquals(o, obj);

    /// <summary>Both are there and are the same.</summary>
    public static bool InstanceIdEquals(this ILiving? o, ILiving? obj) => o is not null && ReferenceEquals(o, obj);

    /// <summary>The top objects that survive changes of scene.</summary>
    public static IReadOnlyList<SceneObject> GetPersistentObjects() => Game.Current.Scenes.Kept.Roots;
}

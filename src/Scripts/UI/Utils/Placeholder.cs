/*
 * Turns one enum value into the active flags of two objects.
 */
namespace Quillmoor.Scripts.UI.Utils;

public enum PlaceholderType
{
    Common = 0,
    Icon = 1,
    Background = 2,
    Ignore = 3,
}

/// <summary>Holds a place with an icon, its ground, or both.</summary>
public sealed class Placeholder : Component
{
    [Authored]
    public SceneObject Icon;

    [Authored]
    public SceneObject Background;

    public void SetState(PlaceholderType type)
    {
        // The test excludes instead of listing, so Common, or a number outside the enum, shows
        // both objects.
        Icon.IsActive = type is not (PlaceholderType.Background or PlaceholderType.Ignore);
        Background.IsActive = type is not (PlaceholderType.Icon or PlaceholderType.Ignore);
    }
}

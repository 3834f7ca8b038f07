namespace Quillmoor.Scripts;

public static class ResourceHelper
{
    private static bool _isUiHided;

    /// <summary>The developer tools have hidden the interface. A fresh start shows it again.</summary>
    public static bool IsProcessingUiHided
    {
        get => _isUiHided;
        set
        {
            Game.Current.Forgetting -= Show;
            if (_isUiHided = value)
                Game.Current.Forgetting += Show;
        }
    }

    private static void Show() => IsProcessingUiHided = false;

    /// <summary>A copy of the template at that path; none when there is no such template.</summary>
    public static SceneObject? GetSceneObject(string path, Transform? parent) =>
        Game.Current.Resources.Get<SceneObject>(path)?.Copy(parent);
}

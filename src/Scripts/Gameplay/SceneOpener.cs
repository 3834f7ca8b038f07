namespace Quillmoor.Scripts;

/// <summary>Leads on to another scene as soon as this one has started.</summary>
public sealed class SceneOpener : Component
{
    [Authored]
    private string _scene;

    protected override void OnStart() => Game.Current.Scenes.Load(_scene);
}

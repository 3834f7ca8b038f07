namespace Core.Api.Debugs;

/// <summary>Marks an object that was only there while the scene was made: it removes itself.</summary>
public class DebugView : Component
{
    protected override void OnWake() => Object.Destroy();
}

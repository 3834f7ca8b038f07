namespace Quillmoor.Scripts.UI.Utils;

/// <summary>Has a camera film an effect for a screen to show.</summary>
public sealed class UIVFXController : Component
{
    private const int Size = 128; // pixels

    [Authored]
    private Camera _cameraVFX;

    /// <summary>Another one each time that it is switched on.</summary>
    public CameraPicture? RenderTexture { get; private set; }

    protected override void OnEnable() => _cameraVFX.Target = RenderTexture = new(Size, Size);

    protected override void OnDisable()
    {
        if (_cameraVFX.Alive() is { } camera)
            camera.Target = null;
        RenderTexture = null;
    }
}

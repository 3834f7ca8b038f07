namespace Platform.Device;

/// <summary>A screen of the device. It lies above all of the game, which goes on behind it, and takes the back key.</summary>
public abstract class DeviceScreen : Component
{
    private static int _shown;

    public static bool IsInFront => _shown > 0;

    protected override void OnEnable()
    {
        _shown++;
        AtEnd(() => _shown--);
    }

    // Late, so that the game still finds the screen in front when it looks at the same key.
    protected override void OnLateFrame()
    {
        if (Game.Current.Input.IsDown(Key.Escape))
            OnBack();
    }

    protected abstract void OnBack();

    /// <summary>At once, so that a second tap finds nothing.</summary>
    public void Dismiss()
    {
        Object.IsActive = false;
        Object.Destroy();
    }
}

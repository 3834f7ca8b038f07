namespace Quillmoor.Scripts.UI.SaveArea;

/// <summary>A notch to try the interface with.</summary>
public static class SafeArea
{
    /// <summary>After none, the fitters' four tables in their order.</summary>
    public enum SimDevice
    {
        None,
        iPhoneX,
        iPhoneXsMax,
        Pixel3XL_LSL,
        Pixel3XL_LSR,
    }

    public static SimDevice Sim { get; set; }
}

/// <summary>Put into a scene by hand: a key steps through phones with notches. In the players' game it removes itself.</summary>
public sealed class SafeAreaSimulator : Component
{
    private static readonly SafeArea.SimDevice[] Sims = Enum.GetValues<SafeArea.SimDevice>();

    [Authored]
    public Key KeySafeArea = Key.A;

    private int _simIdx;

    protected override void OnWake()
    {
        if (!Game.Current.Options.HasCheats)
            Destroy();
    }

    protected override void OnFrame()
    {
        if (Game.Current.Input.IsUp(KeySafeArea))
            ToggleSafeArea();
    }

    public void ToggleSafeArea()
    {
        SafeArea.Sim = Sims[_simIdx = (_simIdx + 1) % Sims.Length];
        Log.Info($"Switched to sim device {SafeArea.Sim} with debug key '{KeySafeArea}'");
    }

    protected override void OnDestroy() => SafeArea.Sim = SafeArea.SimDevice.None;
}

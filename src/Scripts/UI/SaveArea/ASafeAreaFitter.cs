namespace Quillmoor.Scripts.UI.SaveArea;

using System.Numerics;

/// <summary>Keeps its rectangle to the part of the screen that no notch, round corner or system bar covers.</summary>
[Requires(typeof(RectTransform))]
public abstract class ASafeAreaFitter : Component
{
    /// <summary>Phones with a notch that they do not report.</summary>
    private static readonly string[] ProblematicDevices =
    [
        "OPPO CPH1909",
        "samsung SM-A105F",
        "samsung SM-G973F",
        "samsung SM-G9700",
        "samsung SM-G9730",
        "samsung SM-G9750",
        "samsung SM-G975U1",
    ];

    /// <summary>Which directions and edges follow the safe area; the others go to the end of the screen.</summary>
    [Authored]
    public bool ConformX = true,
        ConformY = true,
        ApplyXLeft = true,
        ApplyXRight = true,
        ApplyYTop = true,
        ApplyYBottom = true;

    /// <summary>The areas of phones that report wrong ones, in shares of the screen: upright, and on its side.</summary>
    [Authored]
    public Rect[] NotchTableA,
        NotchTableAsMax,
        NotchTableC = [new(0, 0, 1, 0.94222975f), new(0, 0, 0.94222975f, 1)],
        NotchTableD = [new(0, 0, 1, 0.94222975f), new(0.05777027f, 0, 0.94222975f, 1)];

    private Rect[]? _override;
    private int? _parentVersion;

    /// <param name="lowerEdge">Of the first table's upright area.</param>
    /// <param name="lowerEdgeMax">Of the second one's.</param>
    protected ASafeAreaFitter(float lowerEdge, float lowerEdgeMax)
    {
        NotchTableA = [new(0, lowerEdge, 1, 0.9039409f), new(0.054187194f, 0.056f, 0.89162564f, 0.944f)];
        NotchTableAsMax = [new(0, lowerEdgeMax, 1, 0.9129464f), new(0.04910714f, 0.050724637f, 0.90178573f, 0.9492754f)];
    }

    /// <summary>Another area holds from now on, in pixels.</summary>
    public GameEvent<Rect> UpdateSafe { get; } = new();

    public Rect LastSafeArea { get; private set; }

    protected static Vector2 Screen => Game.Current.Screen.Size;

    protected override void OnWake() => _override = DetectProblematicAndroidDeviceNsaPair();

    protected override void OnEnable() => Refresh();

    protected override void OnFrame() => Refresh();

    private Rect[]? DetectProblematicAndroidDeviceNsaPair()
    {
        var device = Game.Current.Options.Device;
        return ProblematicDevices.Contains(device) ? NotchTableC
            : device.Contains("s10", StringComparison.OrdinalIgnoreCase) ? NotchTableA
            : null;
    }

    private Rect[]? NotchTable =>
        SafeArea.Sim switch
        {
            SafeArea.SimDevice.iPhoneX => NotchTableA,
            SafeArea.SimDevice.iPhoneXsMax => NotchTableAsMax,
            SafeArea.SimDevice.Pixel3XL_LSL => NotchTableC,
            SafeArea.SimDevice.Pixel3XL_LSR => NotchTableD,
            _ => _override,
        };

    /// <summary>In pixels.</summary>
    public Rect GetSafeArea() =>
        NotchTable?[Screen.X < Screen.Y ? 0 : 1] is { } share ? new(share.Min * Screen, share.Size * Screen) : Game.Current.Screen.SafeArea;

    /// <summary>Follows when the area is another one, or the parent has moved.</summary>
    public void Refresh()
    {
        var area = GetSafeArea();
        if (area != LastSafeArea)
            ApplySafeArea(area);
        else if ((Transform.Parent as RectTransform)?.Version != _parentVersion)
            Fit(Conformed(area));
    }

    public void ApplySafeArea(Rect area)
    {
        LastSafeArea = area;
        area = Conformed(area);
        Fit(area);
        OnApplied(area);
        UpdateSafe.Raise(area);
        Log.Debug($"New safe area applied to {Name}: {area} of {Screen}");
    }

    protected virtual void OnApplied(Rect area) { }

    private Rect Conformed(Rect area) =>
        new(ConformX ? area.X : 0, ConformY ? area.Y : 0, ConformX ? area.Width : Screen.X, ConformY ? area.Height : Screen.Y);

    /// <summary>The parent need not cover the whole window.</summary>
    private void Fit(Rect area)
    {
        if (Transform.Parent is not RectTransform parent)
            return;
        var room = Game.Current.Interface.AreaOf(parent);
        Vector2 low = Vector2.Clamp((area.Min - room.Min) / room.Size, Vector2.Zero, Vector2.One),
            high = Vector2.Clamp((area.Max - room.Min) / room.Size, Vector2.Zero, Vector2.One);
        var rect = (RectTransform)Transform;
        rect.AnchorMin = new(ApplyXLeft ? low.X : 0, ApplyYBottom ? low.Y : 0);
        rect.AnchorMax = new(ApplyXRight ? high.X : 1, ApplyYTop ? high.Y : 1);
        _parentVersion = parent.Version;
    }
}

/// <summary>For panels of all kinds.</summary>
public sealed class SaveAreaTemporary() : ASafeAreaFitter(0.024630541f, 0.02232143f);

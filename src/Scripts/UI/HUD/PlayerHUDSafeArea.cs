namespace Quillmoor.Scripts.UI.HUD;

using Quillmoor.Scripts.UI.SaveArea;

/// <summary>Also tells other views whether a part of the screen's height is lost.</summary>
public sealed class PlayerHUDSafeArea() : ASafeAreaFitter(0.04187192f, 0.03794643f)
{
    public static bool VerticaAreaAdjusted { get; private set; }

    /// <summary>Pixels below the area.</summary>
    public static float VerticaAreaAdjustedTopOffset { get; private set; }

    public bool UseTopSafeArea() => GetSafeArea().Height < Screen.Y;

    protected override void OnApplied(Rect area) => Tell(area.Height < Screen.Y, area.Y);

    /// <summary>What holds for this HUD says nothing of the next one.</summary>
    protected override void OnDestroy() => Tell(false, 0);

    private static void Tell(bool isAdjusted, float offset) => (VerticaAreaAdjusted, VerticaAreaAdjustedTopOffset) = (isAdjusted, offset);
}

/// <summary>Moves parts of the HUD while a notch takes room from it.</summary>
public sealed class HUDSafeAreaOffsetChecker : Component
{
    [Authored]
    private PlayerHUDSafeArea _safeArea;

    /// <summary>Upwards.</summary>
    [Authored]
    private float _offset;

    [Authored]
    private List<Transform> _hudElements = [];

    private bool _isOffsetAdded;

    protected override void OnStart()
    {
        CheckOffset();
        Hear(_safeArea.UpdateSafe, OnUpdateSafe);
    }

    private void OnUpdateSafe(Rect area) => CheckOffset();

    private void CheckOffset()
    {
        if (_safeArea.UseTopSafeArea() == _isOffsetAdded)
            return;
        _isOffsetAdded = !_isOffsetAdded;
        float way = _isOffsetAdded ? _offset : -_offset;
        foreach (var element in _hudElements)
            element.LocalPosition += new System.Numerics.Vector3(0, way, 0);
    }
}

namespace Core.TutorialSystem;

using Container;

/// <summary>Marks something that a tutorial can point at, while it is active.</summary>
public sealed class PointerMarkerView : Component
{
    [Inject(Optional = true)]
    public TutorialMarkersModel? TutorialMarkersModel { get; set; }

    [Authored]
    public string Tag { get; set; } = "";

    protected override void OnEnable() => TutorialMarkersModel?.AddMarkerToModel(this);

    protected override void OnDisable() => TutorialMarkersModel?.RemoveMarkerFromModel(this);
}

/// <summary>The markers that are active now. Several may share a tag.</summary>
public sealed class TutorialMarkersModel
{
    private readonly List<PointerMarkerView> _pointerMarkerViews = [];

    public PointerMarkerView? GetMarker(string markerTag) => GetMarkers(markerTag).FirstOrDefault();

    public List<PointerMarkerView> GetMarkers(string markerTag) => _pointerMarkerViews.FindAll(marker => marker.Tag == markerTag);

    public void AddMarkerToModel(PointerMarkerView marker) => _pointerMarkerViews.Add(marker);

    public void RemoveMarkerFromModel(PointerMarkerView marker) => _pointerMarkerViews.Remove(marker);
}

public static class PointerMarkerExtension
{
    /// <summary>One that it has already stays.</summary>
    public static void Mark(this SceneObject thing, string tag)
    {
        if (thing.Get<PointerMarkerView>() == null)
            thing.Add<PointerMarkerView>().Tag = tag;
    }
}

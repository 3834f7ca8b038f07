namespace Core.TutorialSystem;

using System.Reflection;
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

    /// <summary>The same for whoever asks once, and counts on it.</summary>
    public PointerMarkerView? FindMarker(string markerTag)
    {
        var marker = GetMarker(markerTag);
        if (marker == null)
            Log.Warning(
                _pointerMarkerViews.Count == 0
                    ? "Collection of markers is empty"
                    : $"Collection doesn't contains a marker with {markerTag} Tag"
            );
        return marker;
    }

    public List<PointerMarkerView> GetMarkers(string markerTag) => _pointerMarkerViews.FindAll(marker => marker.Tag == markerTag);

    public void AddMarkerToModel(PointerMarkerView marker)
    {
        if (_pointerMarkerViews.Contains(marker))
            Log.Warning($"Marker with that tag {marker.Tag} on game object {marker.Object.Name} already added");
        else
            _pointerMarkerViews.Add(marker);
    }

    public void RemoveMarkerFromModel(PointerMarkerView marker)
    {
        if (!_pointerMarkerViews.Remove(marker))
            Log.Warning($"Collection doesn't have marker with this tag: {marker.Tag}");
    }
}

/// <summary>A tag that code gives out. Whoever marks keeps it in a static field, where the content check finds it.</summary>
public sealed record MarkerTag(string Name)
{
    /// <summary>None if a template bears that tag, or some class gives it out.</summary>
    public static string? FindFault(string tag)
    {
        const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var resources = Game.Current.Resources;
        var authored = resources
            .GetAll<SceneObject>("")
            .SelectMany(file => file.Thing.AllBelow<PointerMarkerView>(true))
            .Select(marker => marker.Tag);
        var given = resources
            .Classes.All.SelectMany(type => type.GetFields(Static))
            .Where(field => field.FieldType == typeof(MarkerTag))
            .Select(field => ((MarkerTag)field.GetValue(null)!).Name);
        return given.Concat(authored).Contains(tag) ? null : $"nothing bears the marker {tag}.";
    }
}

public static class PointerMarkerExtension
{
    /// <summary>One that it has already stays.</summary>
    public static void Mark(this SceneObject thing, MarkerTag tag)
    {
        if (thing.Get<PointerMarkerView>() == null)
            thing.Add<PointerMarkerView>().Tag = tag.Name;
    }
}

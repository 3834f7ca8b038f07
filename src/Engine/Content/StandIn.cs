namespace Engine;

/// <summary>A content file names something that does not exist.</summary>
internal sealed class MissingContentException(string message, object? standIn) : FormatException(message)
{
    /// <summary>What is seen in its place.</summary>
    internal object? StandIn { get; } = standIn;
}

/// <summary>Stands loudly where a template is missing.</summary>
internal sealed class StandIn : Component
{
    [Authored]
    private string _path = "";

    internal static object? For(Type type, string path)
    {
        if (typeof(Picture).IsAssignableFrom(type))
            return new Sprite(path, new(100), default); // drawn as missing
        if (type == typeof(Model))
            return new Model.MissingModel();
        if (!ValueReader.IsPart(type) || type.IsInterface || type.IsAbstract)
            return null;
        var thing = SceneObject.Nowhere(path);
        thing.Attach(new StandIn { _path = path });
        if (type == typeof(SceneObject))
            return thing;
        if (type.IsInstanceOfType(thing.Transform))
            return thing.Transform;
        var part = (Component)AuthoredType.Of(type).Create();
        thing.Attach(part);
        return part;
    }

    protected override void OnWake()
    {
        if (Transform.Parent is not RectTransform parent)
            return;
        var box = SceneObject.Nowhere("Missing", flat: true);
        box.Attach(new Box { Fill = new Color(1, 0, 1) });
        box.Attach(new Label { Text = _path });
        box.Transform.SetParent(parent, keepWorld: false);
    }
}

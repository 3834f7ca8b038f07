namespace Quillmoor.Scripts;

/// <summary>Names something in the content that is loaded only when it is asked for, and then kept.</summary>
/// <param name="guid">Its path.</param>
public abstract class AssetReference<T>(string guid)
    where T : class
{
    private T? _loaded;

    public string Guid { get; } = guid;

    /// <summary>None when it cannot be loaded; the next call tries again.</summary>
    public async Task<T?> Get() => _loaded ??= await Game.Current.Resources.GetAsync<T>(Guid);

    /// <summary>A path as content files write it: one that leads nowhere is their fault.</summary>
    protected static string Checked(string path) =>
        Game.Current.Resources.Has<T>(path) ? path : throw new FormatException($"There is no {typeof(T).Name} {path}.");

    public override string ToString() => Guid;
}

public sealed class RefTexture(string guid) : AssetReference<Sprite>(guid)
{
    public static RefTexture Parse(string path) => new(Checked(path));
}

public sealed class RefSprite(string guid) : AssetReference<Sprite>(guid)
{
    public static RefSprite Parse(string path) => new(Checked(path));
}

/// <summary>A sprite among others; all share one atlas when they are drawn.</summary>
public sealed class RefAtlas(string guid) : AssetReference<Sprite>(guid)
{
    public static RefAtlas Parse(string path) => new(Checked(path));
}

public sealed class RefSceneObject(string guid) : AssetReference<SceneObject>(guid)
{
    public static RefSceneObject Parse(string path) => new(Checked(path));
}

namespace Core.Boot;

using Container;

/// <summary>The way to shared services for code that the container does not fill.</summary>
public sealed class LazyInjectEngine : Component
{
    private static readonly List<object> InjectsList = [];
    private static InjectionBinder? _injectionBinder;

    /// <summary>What the one before handed out belongs to an earlier run and is forgotten.</summary>
    public static void SetInjectionBinder(InjectionBinder? binder)
    {
        if (binder == null)
        {
            Log.Error("Input InjectionBinder is null");
            return;
        }
        InjectsList.Clear();
        _injectionBinder = binder;
    }

    /// <summary>The first service handed out so far that fits, else the one that is bound.</summary>
    public static new T? Get<T>()
        where T : class
    {
        foreach (var known in InjectsList)
            if (known is T fits)
                return fits;
        return GetInstance<T>();
    }

    public static T? GetInstance<T>()
        where T : class
    {
        if (_injectionBinder == null)
        {
            Log.Warning("Injection Binder is null");
            return null;
        }
        var found = _injectionBinder.FindInstance<T>();
        if (found != null)
            InjectsList.Add(found);
        return found;
    }

    protected override void OnDestroy()
    {
        InjectsList.Clear();
        _injectionBinder = null;
    }
}

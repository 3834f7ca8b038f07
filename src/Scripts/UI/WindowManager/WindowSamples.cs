namespace Quillmoor.Scripts.UI.WindowManager;

/// <summary>A sample for a window that shows things of the running game: it brings them into the state that it describes.</summary>
public abstract class StagedSample : WindowOptions
{
    /// <returns>What the window is opened with.</returns>
    public abstract WindowOptions Stage();

    protected static T Get<T>()
        where T : class => Context.First!.InjectionBinder.GetInstance<T>();
}

/// <summary>What a window can be tried with, found by its name: Samples/GateInfoWindow.</summary>
public sealed class WindowSamples : Asset
{
    [Authored]
    public List<WindowOptions> Options = [];

    /// <summary>Records of one's own; an empty one for a window without samples.</summary>
    public static IReadOnlyList<WindowOptions> Of(Type window) =>
        Game.Current.Resources.GetCopy<WindowSamples>($"Samples/{window.Name}")?.Options ?? [Empty(window)];

    private static WindowOptions Empty(Type window)
    {
        for (Type? t = window; t != null; t = t.BaseType)
            if (t.GenericTypeArguments is [var options] && typeof(WindowOptions).IsAssignableFrom(options))
                return (WindowOptions)Activator.CreateInstance(options)!;
        return new();
    }
}

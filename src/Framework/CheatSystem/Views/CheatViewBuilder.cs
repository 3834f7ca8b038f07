/*
 * Makes the views of the cheat menu by copying templates. BuildView tries a custom template by its
 * resource id, then the one CheatViewConfig holds for the requested type, and throws if neither
 * exists. The copy is tinted through CheatViewBase.ApplyColors when the scheme yields colours.
 * Both lookups are cached: the config sorts its list into a table at the first request, and the
 * builder remembers each custom id.
 */
namespace Core.CheatSystem;

using Core.Api.CheatSystem;
using static Core.Api.CheatSystem.CheatColors;

/// <summary>A part of the menu, with two sets of graphics that a colour scheme tints.</summary>
public abstract class CheatViewBase : Component
{
    [Authored]
    private List<Graphic> _primaryGraphics = [];

    [Authored]
    private List<Graphic> _secondaryGraphics = [];

    public void ApplyColors(Color primary, Color secondary)
    {
        _primaryGraphics.ForEach(graphic => graphic.Color = primary);
        _secondaryGraphics.ForEach(graphic => graphic.Color = secondary);
    }

    /// <summary>Scripts find "Add Soft" as AddSoft.</summary>
    protected void NameAfter(string label)
    {
        // Only letters and digits are kept; a label without any, such as "--", leaves the object's
        // name as it was.
        if (string.Concat(label.Where(char.IsLetterOrDigit)) is not "" and var name)
            Object.Name = name;
    }
}

/// <summary>The template of each class of view.</summary>
public sealed class CheatViewConfig : Asset
{
    [Authored]
    private List<CheatViewBase?> _views = [];
    private Dictionary<Type, CheatViewBase>? _viewsByType;

    public T? GetView<T>()
        where T : CheatViewBase
    {
        // The table is keyed by the exact class of each template, so asking for a base class does
        // not find a derived one.
        if ((_viewsByType ??= Sort()).GetValueOrDefault(typeof(T)) is T view)
            return view;
        Log.Error($"Couldn't find {typeof(T).Name} prefab in view config!");
        return null;
    }

    private Dictionary<Type, CheatViewBase> Sort()
    {
        Dictionary<Type, CheatViewBase> table = [];
        // Empty slots and second templates of a class are logged and skipped; the first in the
        // list is the one that counts.
        foreach (var view in _views)
            if (view == null)
                Log.Error($"{nameof(CheatViewConfig)}: cheat prefab cannot be null!");
            else if (!table.TryAdd(view.GetType(), view))
                Log.Error($"{nameof(CheatViewConfig)}: cheat prefab {view.GetType().Name} (name {view.Name}) is already registered!");
        return table;
    }
}

/// <summary>Copies views from their templates and tints them.</summary>
public sealed class CheatViewBuilder
{
    private readonly Dictionary<string, CheatViewBase?> _customViews = [];
    /// <summary>
    /// Loaded while the builder is being constructed, so a missing asset shows up there and not at
    /// the first view.
    /// </summary>
    private readonly CheatViewConfig _viewConfig =
        Game.Current.Resources.Get<CheatViewConfig>("CheatViewConfig")
        ?? throw new InvalidOperationException(
            "Cheat view config not found! Cheats will not be available.\nMake sure you have it under the resources folder in your project."
        );

    public T BuildView<T>(Transform root, CheatColorScheme? colorScheme = null, string customViewId = "")
        where T : CheatViewBase
    {
        // A custom template of another class than T becomes null in the cast, and the config's
        // template is used instead.
        var template =
            Custom(customViewId) as T
            ?? _viewConfig.GetView<T>()
            ?? throw new InvalidOperationException($"{typeof(T).Name} cannot be built.");
        var view = template.Copy(root);
        // Without colours the copy keeps those of its template.
        if (GetColorScheme(colorScheme) is { } colors)
            view.ApplyColors(colors.PrimaryColor, colors.SecondaryColor);
        return view;
    }

    private CheatViewBase? Custom(string id)
    {
        if (id == "")
            return null;
        // The result is stored even when it is null, so a missing id is searched for and logged
        // once, not at each build.
        if (!_customViews.ContainsKey(id) && (_customViews[id] = Game.Current.Resources.Get<CheatViewBase>(id)) == null)
            Log.Error($"Couldn't find custom cheat view {id}!");
        return _customViews[id];
    }

    public static CheatColorSchemeSettings? GetColorScheme(CheatColorScheme? colorScheme)
    {
        // No scheme at all gives null without a warning. A scheme that is not listed, or a custom
        // one without settings, gives null with a warning.
        CheatColorSchemeSettings? settings = colorScheme?.Scheme switch
        {
            CheatColorSchemes.Custom => colorScheme.Settings,
            CheatColorSchemes.RedAndWhite => new(Red, White),
            CheatColorSchemes.BlueAndWhite => new(Blue, White),
            CheatColorSchemes.GreenAndWhite => new(Green, Black), // white cannot be read on it
            CheatColorSchemes.OrangeAndBlack => new(Orange, Black),
            _ => null,
        };
        if (colorScheme != null && settings == null)
            Log.Warning($"Couldn't find cheat color scheme settings for {colorScheme.Scheme}");
        return settings;
    }
}

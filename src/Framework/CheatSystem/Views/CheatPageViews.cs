/*
 * Builds the menu's screens from the top down: categories, the pages of a category, the groups of
 * a page and the entries of a group. The views are made by the CheatViewBuilder, and a click on a
 * category or page button is reported through an event, not handled here. The main page also holds
 * a quick access page, which it rebuilds in the next frame after categories were added or removed.
 * Its Initialize must come before CreateCheatViews, which needs the builder.
 */
namespace Core.CheatSystem;

using Core.Api.CheatSystem;

/// <summary>A part of the menu that holds others.</summary>
public abstract class CheatScreenBase : CheatViewBase
{
    [Authored]
    private RectTransform _root;

    protected RectTransform Root => _root;
}

/// <summary>A button for each category, and below them the entries for quick access.</summary>
public sealed class CheatMainPageView : CheatScreenBase
{
    /// <summary>
    /// Keyed by category name, with the button that has to be destroyed when the category goes.
    /// </summary>
    private readonly Dictionary<string, (List<CheatClassReference> Classes, CheatsCategoryButtonView Button)> _cheatCategoryViews = [];

    [Authored]
    private CheatPageView _quickAccessPage;

    /// <summary>
    /// The caller's own list, not a copy, so changes made there are seen at the next rebuild.
    /// </summary>
    private List<CheatGroupReference> _quickAccessGroups = [];
    private CheatViewBuilder _viewBuilder = null!;
    private bool _collapseGroupsOnStart,
        _isQuickAccessStale;

    public GameEvent<string, List<CheatClassReference>> OnCategorySelected { get; } = new();

    /// <param name="quickAccessGroups">Read again whenever pages have come or gone.</param>
    public void Initialize(List<CheatGroupReference> quickAccessGroups, CheatViewBuilder viewBuilder, bool collapseGroupsOnStart) =>
        (_quickAccessGroups, _viewBuilder, _collapseGroupsOnStart, _isQuickAccessStale) = (
            quickAccessGroups,
            viewBuilder,
            collapseGroupsOnStart,
            true
        );

    protected override void OnFrame()
    {
        if (!_isQuickAccessStale)
            return;
        // A flag instead of a direct rebuild: however many categories change within a frame, the
        // quick access page is built once. It is cleared first, so a change made during the
        // rebuild counts for the next frame.
        _isQuickAccessStale = false;
        _quickAccessPage.Object.IsActive = _quickAccessGroups.Count > 0;
        _quickAccessPage.Initialize("Quick Access", _quickAccessGroups, _viewBuilder, _collapseGroupsOnStart);
    }

    public void CreateCheatViews(List<CheatClassReference> classes, string? additionalText, CheatColorScheme? colorScheme)
    {
        // Classes without a context key go under "Other". A category needs one visible page to get
        // a button, but its hidden classes are kept in the list as well.
        foreach (
            var category in classes
                .GroupBy(page => page.Context?.Key?.ToString() ?? "Other")
                .Where(pages => pages.Any(page => !page.IsHidden))
        )
        {
            // A category of the same name is replaced, not merged: its old button goes and the new
            // classes take its place.
            DisposeCheatCategories(category.Key);
            var button = _viewBuilder.BuildView<CheatsCategoryButtonView>(Root, colorScheme);
            button.Text = category.Key;
            // Half the button's own font size, so 24 gives <size=12>. The line break also keeps
            // this addition out of the object's name, which is taken from the first line.
            if (!string.IsNullOrEmpty(additionalText))
                button.Text += $"\n<size={button.FontSize / 2}>{additionalText}</size>";
            button.OnClick.Add(() => OnCategorySelected.Raise(category.Key, [.. category]));
            _cheatCategoryViews[category.Key] = ([.. category], button);
        }
        _isQuickAccessStale = true;
    }

    /// <summary>Removes the category of the first class that is in one.</summary>
    /// <returns>Its name.</returns>
    public string? DisposeCheatCategory(List<CheatClassReference> classes)
    {
        _isQuickAccessStale = true;
        // Evaluated lazily, so the search ends at the first match. Null means that none of the
        // classes is in a category.
        var name = classes
            .SelectMany(page => _cheatCategoryViews.Keys.Where(key => _cheatCategoryViews[key].Classes.Contains(page)))
            .FirstOrDefault();
        if (name != null)
            DisposeCheatCategories(name);
        return name;
    }

    public void DisposeCheatCategories(params string[] names)
    {
        // Names that are not registered are skipped, which lets CreateCheatViews call this before
        // it knows whether the category exists.
        foreach (var name in names)
            if (_cheatCategoryViews.Remove(name, out var category))
                category.Button.Object.Destroy();
    }
}

/// <summary>A button for each page of a category.</summary>
public sealed class CheatsCategoryPageView : CheatScreenBase
{
    [Authored]
    private Label _titleText;

    public GameEvent<CheatClassReference> OnPageSelected { get; } = new();

    /// <summary>
    /// Does not clear Root, unlike CheatPageView.Initialize, so a second call on the same view
    /// would add its buttons again.
    /// </summary>
    public void Initialize(string categoryName, List<CheatClassReference> classes, CheatViewBuilder viewBuilder)
    {
        _titleText.Text = categoryName;
        foreach (var page in classes.Where(page => !page.IsHidden))
        {
            var button = viewBuilder.BuildView<CheatButtonView>(Root, page.ColorScheme);
            button.Text = page.Name;
            button.OnClick.Add(() => OnPageSelected.Raise(page));
        }
    }
}

/// <summary>The groups of one class.</summary>
public sealed class CheatPageView : CheatScreenBase
{
    [Authored]
    private Label _titleText;

    public void Initialize(string title, List<CheatGroupReference> groups, CheatViewBuilder viewBuilder, bool collapseGroupsOnStart)
    {
        _titleText.Text = title;
        // The main page calls Initialize again on the same quick access view, so the groups of the
        // previous call have to go first.
        Root.DestroyChildren();
        foreach (var group in groups)
        {
            viewBuilder.BuildView<CheatGroupView>(Root).Initialize(group, viewBuilder, collapseGroupsOnStart);
            viewBuilder.BuildView<CheatSplitterView>(Root);
        }
    }
}

/// <summary>Entries below a title that folds them away.</summary>
public sealed class CheatGroupView : CheatScreenBase
{
    private static readonly Color Collapsed = new(0.5f, 0.5f, 0.5f),
        Expanded = new(0, 1, 0);

    [Authored]
    private Label _titleText;

    [Authored]
    private Button _collapseButton;

    [Authored]
    private Graphic _collapseMark;

    [Authored]
    private RectTransform _collapseButtonArrow;

    public void Initialize(CheatGroupReference group, CheatViewBuilder viewBuilder, bool collapseOnStart)
    {
        NameAfter(_titleText.Text = group.Name);
        group.CheatReferences.ForEach(entry => Add(entry, viewBuilder));
        // Passing the current visibility makes the click a switch: an open group is active, so
        // true folds it, and a folded one passes false.
        _collapseButton.Clicked.Add(() => Collapse(Root.Object.IsActive));
        Collapse(collapseOnStart);
    }

    private void Collapse(bool isCollapsed)
    {
        Root.Object.IsActive = !isCollapsed;
        // A height of -1 mirrors the arrow while the group is open.
        _collapseButtonArrow.LocalScale = new(1, isCollapsed ? 1 : -1, 1);
        _collapseMark.Color = isCollapsed ? Collapsed : Expanded;
    }

    /// <summary>
    /// Calls itself through AddItems for the entries an enumerator brings. Hidden entries get no
    /// view here but can still serve others as getter or listener.
    /// </summary>
    private void Add(CheatMethodReference entry, CheatViewBuilder builder)
    {
        if (entry.IsHidden)
            return;
        // There is no return here: Build has no view for an enumerator and gives null, so the rest
        // does nothing.
        if (entry.MethodType == CheatMethodTypes.Enumerator)
            AddItems(entry, builder);
        try
        {
            Build(entry, builder)?.Initialize(entry, builder);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Cheat {entry.Name} (id {entry.Id})"); // the others of its page still work
        }
    }

    private void AddItems(CheatMethodReference enumerator, CheatViewBuilder builder)
    {
        // Built once with the enumerator's colours and view id, then used as the pattern for the
        // copies.
        var splitter = builder.BuildView<CheatSplitterView>(Root, enumerator.ColorScheme, enumerator.CustomViewId);
        splitter.Copy(Root);
        // Entries with the same LinkId form one item and stay together, with a splitter after each
        // item. Those without a link share the null key and so form one item of their own.
        foreach (var item in enumerator.Dependencies.GroupBy(entry => entry.Link?.LinkId))
        {
            foreach (var entry in item)
                Add(entry, builder);
            splitter.Copy(Root);
        }
    }

    /// <summary>
    /// Null means that the kind has no view of its own, as with listeners, and Add then skips it. A
    /// new kind of entry needs a case here to become visible.
    /// </summary>
    private CheatEntryView? Build(CheatMethodReference entry, CheatViewBuilder builder)
    {
        return entry.MethodType switch
        {
            CheatMethodTypes.Operation => View<CheatOperationView>(),
            CheatMethodTypes.DataGetter => View<CheatDataGetterView>(),
            CheatMethodTypes.ImageGetter => View<CheatImageGetterView>(),
            CheatMethodTypes.Toggle => View<CheatToggleView>(),
            CheatMethodTypes.Range => View<CheatSliderView>(),
            CheatMethodTypes.Message => View<CheatMessageView>(),
            CheatMethodTypes.Dropdown => View<CheatDropDownView>(),
            _ => null,
        };

        CheatEntryView View<T>()
            where T : CheatEntryView => builder.BuildView<T>(Root, entry.ColorScheme, entry.CustomViewId);
    }
}

/// <summary>Leads to a page.</summary>
public class CheatButtonView : CheatViewBase
{
    [Authored]
    private Label _caption;

    public string Text
    {
        get => _caption.Text;
        // Just the first line becomes the object's name, so "Audio\n<size=12>new</size>" is named
        // after "Audio".
        set => NameAfter((_caption.Text = value).Split('\n')[0]);
    }

    public float FontSize => _caption.FontSize;
    /// <summary>
    /// The Button must sit on the same object as this view, as a missing one fails here.
    /// </summary>
    public GameEvent OnClick => Get<Button>()!.Clicked;
}

/// <summary>
/// Adds nothing to its base; the separate type lets BuildView be asked for a category button as
/// distinct from a page button.
/// </summary>
public sealed class CheatsCategoryButtonView : CheatButtonView;

public sealed class CheatSplitterView : CheatViewBase;

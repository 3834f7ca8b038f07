/*
 * Shows the cheat menu as one panel with three levels: main page, category and page. Initialize
 * must come first, since it stores the builder, wires the buttons and puts the main page in front.
 * DisplayCheats then registers the groups of each page and has the main page list them. A choice
 * there builds or reuses a category, and a choice in the category builds or reuses a page. These
 * moves all go through GoTo, which hides the view in front and shows the next. The static Cheats
 * class forwards to whichever panel was assigned to it.
 */
namespace Core.CheatSystem;

using Core.Api.CheatSystem;
using Pages = Dictionary<Core.Api.CheatSystem.CheatClassReference, List<Core.Api.CheatSystem.CheatGroupReference>>;

public interface ICheatPanelView
{
    void Show();
    void Hide();
}

/// <summary>The way to the menu for its pages.</summary>
public static class Cheats
{
    public static ICheatPanelView? CheatPanel { get; set; }

    public static void OpenPanel() => Panel(nameof(OpenPanel))?.Show();

    public static void ClosePanel() => Panel(nameof(ClosePanel))?.Hide();

    /// <summary>
    /// Logs under the caller's name and returns null when no panel is assigned, so the callers' ?.
    /// turns the request into nothing.
    /// </summary>
    private static ICheatPanelView? Panel(string caller)
    {
        if (CheatPanel == null)
            Log.Error($"Cheats.{caller}: panel ws not set!");
        return CheatPanel;
    }
}

/// <summary>The menu: from its main page to a category, from there to a page, and back. Pages are built at their first visit.</summary>
public sealed class CheatScreenView : CheatScreenBase, IMainCheatView, ICheatPanelView
{
    /// <summary>Units. In a window with room for more, the panel keeps to the side, so that one sees what a press does.</summary>
    private const float SideWidth = 680,
        LeastWindowForSide = 1000;

    private readonly Pages _cheatRegister = [];
    private readonly Dictionary<CheatClassReference, CheatPageView> _pages = [];
    private readonly Dictionary<string, CheatsCategoryPageView> _categories = [];

    [Authored]
    private RectTransform _panel;

    [Authored]
    private CheatMainPageView _mainPageView;

    [Authored]
    private Button _backButton;

    [Authored]
    private Button _closeButton;

    private CheatViewBuilder _viewBuilder = null!;
    private CheatViewActivator? _activator;
    private CheatScreenBase? _activeCategory,
        _activePage;
    private bool _collapseGroupsOnStart;

    /// <summary>True when it opens, false when it closes.</summary>
    public GameEvent<bool> OnShow { get; } = new();

    public bool IsShown => _panel.Object.IsActive;

    /// <summary>
    /// The deepest level that is open: a page hides its category, and a category hides the main
    /// page.
    /// </summary>
    private CheatScreenBase Current => _activePage ?? _activeCategory ?? _mainPageView;

    public void Initialize(
        List<CheatGroupReference> quickAccessRegister,
        CheatViewActivator? activator,
        CheatViewBuilder viewBuilder,
        bool show,
        bool collapseGroupsOnStart
    )
    {
        (_activator, _viewBuilder, _collapseGroupsOnStart) = (activator, viewBuilder, collapseGroupsOnStart);
        // The activator may be null; then the menu opens only by a call to Show.
        activator?.OnActivate.Add(Show);
        _mainPageView.Initialize(quickAccessRegister, viewBuilder, collapseGroupsOnStart);
        _mainPageView.OnCategorySelected.Add(SelectCategory);
        // One level up: from a page to its category, and from a category, where no page is active,
        // to the main page.
        _backButton.Clicked.Add(() => GoTo(_activePage == null ? null : _activeCategory, null));
        _closeButton.Clicked.Add(Hide);
        // Set directly and not through Show or Hide, so OnShow is not raised during
        // initialization.
        _panel.Object.IsActive = show;
        GoTo(null, null);
    }

    protected override void OnFrame()
    {
        // The activator is polled only while the panel is hidden. While it is shown, the width is
        // checked each frame, because the window can change size.
        if (IsShown)
            Fit();
        else
            _activator?.Update();
    }

    private void Fit()
    {
        // A window 800 wide gives a panel of 800; one of 1000 or 1400 gives 680.
        float window = ((RectTransform)Transform).Size.X,
            width = window < LeastWindowForSide ? window : SideWidth;
        if (_panel.SizeDelta.X != width)
            _panel.Width = width;
    }

    public void Show()
    {
        _panel.Object.IsActive = true;
        Fit();
        OnShow.Raise(true);
    }

    public void Hide()
    {
        _panel.Object.IsActive = false;
        OnShow.Raise(false);
    }

    public void DisplayCheats(Pages cheats, string? additionalText = null, CheatColorScheme? colorScheme = null)
    {
        // The groups are read from the register when a page is first opened, so they must be there
        // before the main page offers it.
        foreach (var (page, groups) in cheats)
            _cheatRegister[page] = groups;
        _mainPageView.CreateCheatViews(Sorted(cheats), additionalText, colorScheme);
    }

    public void HideCheats(Pages cheats)
    {
        // Go back to the main page first: GoTo touches the view in front, which may be one of
        // those destroyed below.
        GoTo(null, null);
        foreach (var page in cheats.Keys)
        {
            _cheatRegister.Remove(page);
            // A page that was never visited has no view to destroy.
            if (_pages.Remove(page, out var view))
                view.Object.Destroy();
        }
        if (_mainPageView.DisposeCheatCategory(Sorted(cheats)) is { } name && _categories.Remove(name, out var category))
            category.Object.Destroy();
        Hide();
    }

    private static List<CheatClassReference> Sorted(Pages cheats) => [.. cheats.Keys.OrderBy(page => page.SortingOrder)];

    private void SelectCategory(string name, List<CheatClassReference> classes)
    {
        if (!_categories.TryGetValue(name, out var category))
        {
            category = _categories[name] = _viewBuilder.BuildView<CheatsCategoryPageView>(Root);
            category.Initialize(name, classes, _viewBuilder);
            // Connected only when the category is built, so a second visit does not make one press
            // call SelectPage twice.
            category.OnPageSelected.Add(SelectPage);
        }
        GoTo(category, null);
    }

    private void SelectPage(CheatClassReference page)
    {
        if (!_pages.TryGetValue(page, out var view))
        {
            view = _pages[page] = _viewBuilder.BuildView<CheatPageView>(Root, page.ColorScheme);
            view.Initialize(page.Name, _cheatRegister[page], _viewBuilder, _collapseGroupsOnStart);
        }
        // The category stays set under the page, which is how the back button finds its way to it.
        GoTo(_activeCategory, view);
    }

    /// <summary>
    /// Null for both means the main page. Current is worked out from the two fields, so the old
    /// view must be hidden before they change and the new one shown after. Going to the view
    /// already in front leaves it active.
    /// </summary>
    private void GoTo(CheatScreenBase? category, CheatScreenBase? page)
    {
        Current.Object.IsActive = false;
        (_activeCategory, _activePage) = (category, page);
        Current.Object.IsActive = true;
        _backButton.Object.IsActive = category != null;
    }
}

/*
 * Narrows a list of snapshots by app version and platform. FilterConditions collects the values to
 * choose from, SortingFilters holds those switched on and judges a snapshot by them, and
 * SortingFiltersPanel has a toggle for each value. Conditions must be refreshed before Open, which
 * builds the toggles from them. A click goes from the toggle to Filters and then out through
 * OnFilterValueChanged, whose listeners can ask CanBeShowed again.
 */
namespace Core.SaveService.SnapshotManager;

using Core.Api.SaveService.SnapshotManager;

/// <summary>The versions and platforms that occur in a list of snapshots.</summary>
public sealed class FilterConditions
{
    public List<string> Versions { get; private set; } = [];
    public List<string> Platforms { get; private set; } = [];

    public void RefreshSortingList(List<SnapshotData> snapshots)
    {
        // Except works on sets, so it drops repeats as well as the empty string: "1.0", "", "1.0",
        // "1.1" gives "1.0", "1.1".
        Versions = [.. snapshots.Select(snapshot => snapshot.AppVersion).Except([""])];
        Platforms = [.. snapshots.Select(snapshot => snapshot.AppPlatform).Except([""])];
    }
}

/// <summary>The values that are switched on. A snapshot must have one of each group in which there are any.</summary>
public sealed class SortingFilters
{
    /// <summary>
    /// From each enabled value to its group, "Version" or "Platform".
    /// </summary>
    private readonly Dictionary<string, string> _groupsOfEnabled = [];

    public bool HasEnabledFilters => _groupsOfEnabled.Count > 0;

    public bool IsFilterEnable(string value) => _groupsOfEnabled.ContainsKey(value);

    public void FilterValueChanged(string value, bool isOn, string type)
    {
        if (isOn)
            _groupsOfEnabled.TryAdd(value, type);
        else
            _groupsOfEnabled.Remove(value);
    }

    public void DisableAllFilters() => _groupsOfEnabled.Clear();

    /// <summary>
    /// Values of one group are alternatives, but all groups must match: with "1.0" and "1.1" on as
    /// Version and "PC" as Platform, version 1.1 on "pc" passes, and 1.1 on another platform does
    /// not. With nothing on there are no groups, so All is true and every snapshot passes.
    /// </summary>
    public bool CanBeShowed(SnapshotData snapshot) =>
        _groupsOfEnabled
            .GroupBy(filter => filter.Value, filter => filter.Key)
            .All(values => values.Intersect([snapshot.AppPlatform, snapshot.AppVersion], StringComparer.OrdinalIgnoreCase).Any());
}

/// <summary>Unfolds with a switch for each version and platform of the backend's snapshots.</summary>
public sealed class SortingFiltersPanel : Component
{
    private readonly List<Toggle> _spawnedToggles = [];

    [Authored]
    private Label _filterGroupPrefab;

    [Authored]
    private Toggle _filterTogglePrefab;

    [Authored]
    private RectTransform _contentRoot;

    [Authored]
    private SceneObject _filtersPanel;

    [Authored]
    private RectTransform _filtersAnimWindow;

    [Authored]
    private ButtonStyle _openFiltersPanelBtn;

    public FilterConditions Conditions { get; } = new();
    public SortingFilters Filters { get; } = new();
    public GameEvent OnFilterValueChanged { get; } = new();

    public void Open()
    {
        _contentRoot.DestroyChildren();
        // These toggles went with the content above; left in the list, EnableAll and DisableAll
        // would still reach for them.
        _spawnedToggles.Clear();
        AddGroup("Versions", "Version", Conditions.Versions);
        AddGroup("Platforms", "Platform", Conditions.Platforms);
        _filtersPanel.IsActive = true;
        // Without height at first, so that the window unfolds vertically, in 0.3 s of real time.
        _filtersAnimWindow.LocalScale = new(1, 0, 1);
        _filtersAnimWindow.ScaleTo(1, 0.3f).Unscaled();
    }

    public void Close() => _filtersPanel.IsActive = false;

    public void EnableAll() => _spawnedToggles.ForEach(toggle => toggle.Value = true);

    /// <summary>Also values that the list has no more.</summary>
    public void DisableAll()
    {
        // Silently, so that listeners hear of it once, from Tell, and not once for each toggle.
        _spawnedToggles.ForEach(toggle => toggle.SetSilently(false));
        Filters.DisableAllFilters();
        Tell();
    }

    private void AddGroup(string heading, string type, List<string> values)
    {
        _filterGroupPrefab.Copy(_contentRoot).Text = heading;
        foreach (var value in values)
        {
            var toggle = _filterTogglePrefab.Copy(_contentRoot);
            toggle.Object.Name = toggle.Get<Caption>()!.Text = value;
            // Restores the earlier choice without raising Changed, which would report a change
            // that nobody made.
            toggle.SetSilently(Filters.IsFilterEnable(value));
            toggle.Changed.Add(isOn =>
            {
                Filters.FilterValueChanged(value, isOn, type);
                Tell();
            });
            _spawnedToggles.Add(toggle);
        }
    }

    private void Tell()
    {
        OnFilterValueChanged.Raise();
        _openFiltersPanelBtn.Color = Filters.HasEnabledFilters ? ButtonColor.Sun : ButtonColor.Quiet;
    }
}

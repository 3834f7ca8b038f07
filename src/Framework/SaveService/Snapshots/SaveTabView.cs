/*
 * Shows snapshots as rows in tabs, one tab for each source. The group selects a tab by switching
 * its panel on and the others' off, and slides the highlight towards it frame by frame. A tab
 * makes and destroys its rows as it is told, and passes their clicks on as events that carry the
 * snapshot's id. The remote tab also hides rows that its filters reject.
 */
namespace Core.SaveService.SnapshotManager;

using System.Numerics;
using Core.Api.SaveService.SnapshotManager;

/// <summary>Keeps one tab selected, and slides a line below it.</summary>
public sealed class SaveTabGroupView : Component
{
    [Authored]
    public List<SaveTabView> TabButtons = [];

    [Authored]
    private RectTransform _highlight;

    [Authored]
    private float _moveDur = 0.15f;

    /// <summary>
    /// Where the highlight stands, counted in tabs: 0 is below the first, 0.5 halfway to the
    /// second.
    /// </summary>
    private float _place;

    public SaveTabView Selected { get; private set; } = null!;

    public void Initialize()
    {
        foreach (var tab in TabButtons)
            tab.Get<Button>()!.Clicked.Add(() => Select(tab));
        // Needs at least one tab in the list. The first is selected without a click, so Selected
        // is set from here on.
        Select(TabButtons[0]);
    }

    private void Select(SaveTabView chosen)
    {
        Selected = chosen;
        TabButtons.ForEach(tab => tab.SetSelected(tab == chosen));
    }

    protected override void OnFrame()
    {
        // The part of a tab's width to cover in this frame. With 0.15 seconds for a move, a frame
        // of 0.03 gives 0.2, so the next tab is reached in five frames and one two tabs away in
        // ten.
        float step = Time.UnscaledFrame / _moveDur,
            tabs = TabButtons.Count(tab => tab.Object.IsActive);
        // The clamp stops the line exactly on its tab instead of letting it swing past. With two
        // active tabs, place 1 becomes anchors from 0.5 to 1. The index counts all tabs but the
        // width only active ones, so inactive tabs belong at the end.
        _place += Math.Clamp(TabButtons.IndexOf(Selected) - _place, -step, step);
        (_highlight.AnchorMin, _highlight.AnchorMax) = (new(_place / tabs, 0), new((_place + 1) / tabs, 0));
    }
}

/// <summary>A tab, and the list of snapshots that it shows.</summary>
public abstract class SaveTabView : Component, IPointerHover
{
    [Authored]
    private Color _activeColor = Color.White;

    [Authored]
    private Color _inactiveColor = Color.White;

    [Authored]
    private Color _enterColor = Color.White;

    /// <summary>Of the tab under the pointer.</summary>
    private const float Raised = 1.1f;

    [Authored]
    private SnapshotItemView _snapshotItemPrefab;

    [Authored]
    private RectTransform _contentParentTransform;

    [Authored]
    private SceneObject _mainPanel;

    public abstract SourceType SourceType { get; }
    public GameEvent<string, SourceType> OnLoadSnapshot { get; } = new();
    public GameEvent<string> OnDeleteSnapshot { get; } = new();
    public List<SnapshotItemView> SnapshotItems { get; } = [];

    public void SetSelected(bool isSelected)
    {
        // The panel's state is also the tab's only record of being selected, so it must be set
        // before Paint reads it.
        _mainPanel.IsActive = isSelected;
        Paint(_inactiveColor);
    }

    void IPointerHover.OnEnter(PointerEvent e)
    {
        Paint(_enterColor);
        // Comes after Paint, which sets the scale back to one. The selected tab is not raised.
        if (!_mainPanel.IsActive)
            Transform.LocalScale = new(Raised);
    }

    void IPointerHover.OnLeave(PointerEvent e) => Paint(_inactiveColor);

    /// <summary>
    /// The given colour counts only while the tab is not selected. The scale is reset each time, so
    /// a tab that was raised under the pointer shrinks back when it is clicked.
    /// </summary>
    private void Paint(Color unlessSelected)
    {
        Get<Box>()!.Color = _mainPanel.IsActive ? _activeColor : unlessSelected;
        Transform.LocalScale = Vector3.One;
    }

    public virtual void CreateSnapshot(SnapshotData snapshot)
    {
        var row = _snapshotItemPrefab.Copy(_contentParentTransform);
        row.Initialize(snapshot, () => OnLoadSnapshot.Raise(snapshot.Id, SourceType), () => OnDeleteSnapshot.Raise(snapshot.Id));
        SnapshotItems.Add(row);
    }

    public void RemoveSnapshot(SnapshotData snapshot) => Remove(row => row.Data == snapshot);

    public void DeleteAll() => Remove(_ => true);

    private void Remove(Predicate<SnapshotItemView> goes)
    {
        // Objects are destroyed while the list still knows them; RemoveAll then drops the same
        // rows.
        SnapshotItems.FindAll(goes).ForEach(row => row.Object.Destroy());
        SnapshotItems.RemoveAll(goes);
    }

    /// <summary>The list is complete.</summary>
    public virtual void PostRefresh(List<SnapshotData> snapshots) { }
}

public sealed class LocalSaveTabView : SaveTabView
{
    public override SourceType SourceType => SourceType.Local;
}

/// <summary>Shows only the rows that pass its filters.</summary>
public sealed class RemoteSaveTabView : SaveTabView
{
    [Authored]
    private SortingFiltersPanel _sortingFiltersPanel;

    public override SourceType SourceType => SourceType.Remote;

    /// <summary>
    /// A changed filter is applied to the rows that are there already; rows added later are
    /// filtered in CreateSnapshot.
    /// </summary>
    protected override void OnEnable() => Hear(_sortingFiltersPanel.OnFilterValueChanged, () => SnapshotItems.ForEach(Filter));

    public override void CreateSnapshot(SnapshotData snapshot)
    {
        base.CreateSnapshot(snapshot);
        // The base has just added the new row at the end of the list, so the last one is the one
        // to filter.
        Filter(SnapshotItems[^1]);
    }

    public override void PostRefresh(List<SnapshotData> snapshots) => _sortingFiltersPanel.Conditions.RefreshSortingList(snapshots);

    private void Filter(SnapshotItemView row) => row.Object.IsActive = _sortingFiltersPanel.Filters.CanBeShowed(row.Data);
}

/// <summary>The row of one snapshot.</summary>
public sealed class SnapshotItemView : Component
{
    [Authored]
    private Label _nameText;

    [Authored]
    private Label _dateText;

    [Authored]
    private Label _appPlatform;

    [Authored]
    private Label _appVersionText;

    [Authored]
    private Button _loadButton;

    [Authored]
    private Button _deleteButton;

    public SnapshotData Data { get; private set; } = null!;

    /// <summary>
    /// Called once for each copied row, as every call adds handlers to both buttons.
    /// </summary>
    public void Initialize(SnapshotData data, Action load, Action delete)
    {
        Data = data;
        Object.Name = _nameText.Text = data.Name;
        (_dateText.Text, _appPlatform.Text) = (data.DateText, data.AppPlatform);
        _appVersionText.Text = data.AppVersion == "" ? "" : $"v.{data.AppVersion}";
        // Only local snapshots can be deleted, so rows from elsewhere do not show the button.
        _deleteButton.Object.IsActive = data.SourceType == SourceType.Local;
        _loadButton.Clicked.Add(load);
        _deleteButton.Clicked.Add(delete);
    }
}

namespace Quillmoor.Scripts.UI.Utils;

using Quillmoor.Scripts.Core;

/// <summary>A row of tabs of which the last picked one is selected; none before the first pick.</summary>
public abstract class ATabSelector : ViewCached
{
    private readonly List<ATabSelectorItem> _tabs = [];

    /// <summary>A tab was picked, also once more: its id.</summary>
    public GameEvent<int> OnItemSelected { get; } = new();

    /// <summary>Once, by the screen that it belongs to.</summary>
    public abstract void InitSelector();

    public void AddTab(ATabSelectorItem item)
    {
        item.OnTabSelected.Add(OnItemPicked);
        _tabs.Add(item);
    }

    protected virtual void OnItemPicked(ATabSelectorItem tab)
    {
        foreach (var item in _tabs)
            item.SetSelected(item == tab);
        OnItemSelected.Raise(tab.ItemID);
    }

    /// <summary>Nothing happens when there is no such tab.</summary>
    public void SetSelectedWithID(int id)
    {
        if (_tabs.Find(tab => tab.ItemID == id) is { } tab)
            OnItemPicked(tab);
    }

    protected override void OnDestroy()
    {
        foreach (var item in _tabs)
            item.OnTabSelected.Remove(OnItemPicked);
        _tabs.Clear();
    }
}

/// <summary>A tab. One of the kit's looks selected by its style, another one by its two backgrounds.</summary>
public abstract class ATabSelectorItem : Component
{
    [Authored]
    private Button _button;

    [Authored]
    private TabStyle? _style;

    [Authored]
    private SceneObject? _defaultBackground;

    [Authored]
    private SceneObject? _selectedBackground;

    public GameEvent<ATabSelectorItem> OnTabSelected { get; } = new();

    public bool IsSelected { get; private set; }

    public abstract int ItemID { get; }

    public virtual void SetSelected(bool isSelected)
    {
        IsSelected = isSelected;
        if (_style != null)
            _style.IsSelected = isSelected;
        if (_defaultBackground != null)
            _defaultBackground.IsActive = !isSelected;
        if (_selectedBackground != null)
            _selectedBackground.IsActive = isSelected;
    }

    protected override void OnEnable() => Hear(_button.Clicked, OnSelected);

    public void OnSelected() => OnTabSelected.Raise(this);
}

/// <summary>Its tabs stand in the content file.</summary>
public class PredefinedTabSelector : ATabSelector
{
    [Authored]
    private List<ATabSelectorItem> _predefinedItems = [];

    /// <summary>The picked tab covers its neighbours.</summary>
    [Authored]
    private bool _setSelectedAsLastChild;

    public override void InitSelector() => _predefinedItems.ForEach(AddTab);

    protected override void OnItemPicked(ATabSelectorItem tab)
    {
        base.OnItemPicked(tab);
        if (_setSelectedAsLastChild)
            tab.Transform.MoveToLast();
    }
}

/// <summary>Its tabs come while the game runs.</summary>
public abstract class ADynamicTabSelector : ATabSelector
{
    [Authored]
    private RectTransform _tabHolder;

    [Authored]
    private DynamicSelectorItem _tabPrefab;

    protected void SpawnTab(string name, int id)
    {
        var tab = _tabPrefab.Copy(_tabHolder);
        tab.Init(name, id);
        AddTab(tab);
    }
}

public sealed class DynamicSelectorItem : ATabSelectorItem
{
    [Authored]
    private Label? _defaultLabel;

    [Authored]
    private Label? _selectedLabel;

    [Authored("id")]
    private int _id;

    public override int ItemID => _id;

    public void Init(string name, int id)
    {
        _id = id;
        foreach (var label in (Label?[])[_defaultLabel, _selectedLabel])
            if (label != null)
                label.Text = name;
    }
}

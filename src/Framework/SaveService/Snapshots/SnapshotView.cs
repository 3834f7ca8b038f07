/*
 * Turns clicks on the snapshot screen into events, and shows what its owner then tells it: a
 * loading panel, an alert, the snapshots of a tab. The view itself loads and saves nothing;
 * listeners of its events have to do that. Initialize must come first, because it sets up the tabs
 * and joins the events of the child panels to those of the view. Creating goes from the create
 * button to NewSnapshotPanel, which hands back a name, and the view adds the source of the
 * selected tab.
 */
namespace Core.SaveService.SnapshotManager;

using Core.Api.SaveService.SnapshotManager;

/// <summary>The screen of snapshots: a tab for those of the device and one for those of the backend.</summary>
public sealed class SnapshotView : Component
{
    [Authored]
    private SceneObject _view;

    [Authored]
    private SceneObject _loadingPanel;

    [Authored]
    private Button _createButton;

    [Authored]
    private Button _refreshButton;

    [Authored]
    private NewSnapshotPanel _newSnapshotPanel;

    [Authored]
    private SaveTabGroupView _saveTabGroupView;

    [Authored]
    private AlertInfoView _alertInfoView;

    public GameEvent<SourceType> OnRefreshData { get; } = new();
    public GameEvent<string, SourceType> OnCreateSnapshot { get; } = new();
    public GameEvent<string, SourceType> OnLoadSnapshot { get; } = new();
    public GameEvent<string> OnDeleteSnapshot { get; } = new();

    /// <summary>
    /// To be called once: each run adds its handlers again and removes none.
    /// </summary>
    public void Initialize(bool hasRemote)
    {
        _saveTabGroupView.Initialize();
        // Needs a remote tab even when hasRemote is false, since TabOf throws if it finds none of
        // that type.
        TabOf(SourceType.Remote).Object.IsActive = hasRemote;
        foreach (var tab in _saveTabGroupView.TabButtons)
        {
            tab.OnLoadSnapshot.Add(OnLoadSnapshot.Raise);
            tab.OnDeleteSnapshot.Add(OnDeleteSnapshot.Raise);
        }
        _createButton.Clicked.Add(_newSnapshotPanel.Show);
        // The selected tab is read when the name is confirmed, not now, so the snapshot goes to
        // whichever tab is open then.
        _newSnapshotPanel.OnClickCreate.Add(name => OnCreateSnapshot.Raise(name, _saveTabGroupView.Selected.SourceType));
        _refreshButton.Clicked.Add(() => OnRefreshData.Raise(_saveTabGroupView.Selected.SourceType));
    }

    public SaveTabView TabOf(SourceType type) => _saveTabGroupView.TabButtons.First(tab => tab.SourceType == type);

    public void Show() => _view.IsActive = true;

    public void Hide() => _view.IsActive = false;

    /// <summary>
    /// Locks the refresh button too, so that it starts no second refresh. HideLoading must follow
    /// after a failure as well, or the button stays locked.
    /// </summary>
    public void ShowLoading() => (_loadingPanel.IsActive, _refreshButton.Interactable) = (true, false);

    public void HideLoading() => (_loadingPanel.IsActive, _refreshButton.Interactable) = (false, true);

    public void ShowAlertPanel(string message) => _alertInfoView.Show(message);
}

internal static class PanelAnimation
{
    private const float Seconds = 0.5f;

    public static void DropIn(this RectTransform panel)
    {
        // A scale of zero, from which the card grows to full size in 0.5 s. Unscaled keeps it
        // growing while game time stands still.
        panel.LocalScale = default;
        panel.ScaleTo(1, Seconds).With(Ease.OutBounce).Unscaled();
    }
}

/// <summary>Asks for the name of a new snapshot.</summary>
public sealed class NewSnapshotPanel : Component
{
    [Authored]
    private TextField _inputField;

    [Authored]
    private RectTransform _card;

    public GameEvent<string> OnClickCreate { get; } = new();

    public void SnowAnim() => _card.DropIn();

    public void Show()
    {
        Object.IsActive = true;
        SnowAnim();
        // The panel is only hidden between uses, so the last name would still stand there.
        _inputField.Text = "";
        _inputField.Select();
    }

    public void Hide() => Object.IsActive = false;

    public void Create()
    {
        // Hiding leaves the text readable for the next step. The name goes out as typed, even when
        // empty.
        Hide();
        OnClickCreate.Raise(_inputField.Text);
    }
}

/// <summary>Says why something was not done.</summary>
public sealed class AlertInfoView : Component
{
    [Authored]
    private Label _alertText;

    [Authored]
    private RectTransform _card;

    public void SnowAnim() => _card.DropIn();

    public void Show(string text)
    {
        (_alertText.Text, Object.IsActive) = (text, true);
        SnowAnim();
    }

    public void Hide() => Object.IsActive = false;
}

/// <summary>Fills the screen where it is shown alone.</summary>
public sealed class SnapshotSample : Component
{
    [Authored]
    private List<string> _versions = [];

    [Authored]
    private List<string> _platforms = [];

    [Authored]
    private List<string> _names = [];

    protected override void OnStart()
    {
        var view = Get<SnapshotView>()!;
        view.Initialize(hasRemote: true);
        view.Show();
        var tab = view.TabOf(SourceType.Remote);
        // Versions and platforms repeat over the names: 5 names and 2 versions use the versions 0,
        // 1, 0, 1, 0. Once there is a name, both lists need an entry, or the remainder divides by
        // zero.
        var snapshots = _names
            .Select(
                (name, i) =>
                    new SnapshotData(name, "", _versions[i % _versions.Count], "", SourceType.Remote, _platforms[i % _platforms.Count])
            )
            .ToList();
        snapshots.ForEach(tab.CreateSnapshot);
        tab.PostRefresh(snapshots);
        tab.Get<Button>()!.Click();
        Object.GetBelow<SortingFiltersPanel>()!.Open();
    }
}

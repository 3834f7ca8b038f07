/*
 * Announces stock changes on the HUD button, one at a time. The model's events feed AddResource
 * and SpendResource, which put entries into a queue, and a single routine, AnnounceAll, empties it
 * while no window is open. For each entry Announce shows a note, then counts the stock from its
 * old value to the new one. The warning sign is shared: ShowStock can only switch it on, and
 * CheckShowWarningByResourcesCapacity sets it afresh from all stocks.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;

/// <summary>One change of a stock that waits to be told.</summary>
/// <param name="Before">The stock without it.</param>
/// <param name="Change">Below 0 for what was spent.</param>
public sealed record WarehousePanelQueue(eWarehouseResourceType Type, double Before, double Change);

/// <summary>The warehouse's button in the HUD. It tells one after the other what has come in and gone out.</summary>
public sealed class WarehousePanel : Component
{
    /// <summary>
    /// Seconds. ReadTime is waited three times for each entry, so one announcement holds up the
    /// next by at least six seconds.
    /// </summary>
    private const float PopTime = 0.25f,
        ReadTime = 2;

    [Authored]
    private Button _warehouseButton;

    [Authored]
    private SceneObject _warning,
        _sliderFull;

    [Authored]
    private RectTransform _downContainer;

    [Authored]
    private Image _downResourceIcon;

    [Authored]
    private Label _resourceAmountText;

    [Authored]
    private UIProgressBar _slider;

    [Authored]
    private Caption _notificationContainer;

    [Authored]
    private Box _notificationContainerImage;

    [Authored]
    private Blend _greenNotificationContainer,
        _greyNotificationContainer;

    /// <summary>Its trigger "Move" lets the icons fly into the button.</summary>
    [Authored]
    private Animator _resourceAnimator;

    [Authored]
    private List<Image> _animationResourceIcons = [];

    /// <summary>
    /// Seconds that the counter runs. Keep it below ReadTime, or the container starts to fold while
    /// the number is still moving.
    /// </summary>
    [Authored]
    private float _animationTime = 0.5f;

    /// <summary>The first stays here, and can still grow, until its turn has really come.</summary>
    private readonly List<WarehousePanelQueue> _warehousePanelQueues = [];
    /// <summary>
    /// Keeps its value after the routine has ended, which is why Enqueue asks for IsRunning and not
    /// just for null.
    /// </summary>
    private Routine? _announcing;

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    [Inject]
    public RedirectToWarehouseSignal RedirectToWarehouseSignal { get; set; }

    /// <summary>
    /// A view of the live list, without the entry that is being announced, since that one has
    /// already been taken out.
    /// </summary>
    public IReadOnlyList<WarehousePanelQueue> Pending => _warehousePanelQueues;

    protected override void OnStart()
    {
        // Both start folded, the container flat in height and the note at nothing, so that
        // Announce can scale them up.
        _downContainer.LocalScale = new(1, 0, 1);
        _notificationContainer.Transform.LocalScale = Vector3.Zero;
        Hear(_warehouseButton.Clicked, RedirectToWarehouseSignal.Dispatch);
        Hear(WarehouseResourcesModel.OnResourceAdded, AddResource);
        Hear(WarehouseResourcesModel.OnResourceSpended, SpendResource);
        Hear(WarehouseModel.OnWarehouseCapacityUpgraded, CheckShowWarningByResourcesCapacity);
        Hear(OnSceneLoaded, _ => CheckShowWarningByResourcesCapacity());
    }

    public void CheckShowWarningByResourcesCapacity() => _warning.IsActive = WarehouseResourcesModel.HasAnyResourceFullCapacity();

    public void AddResource(eWarehouseResourceType type, double amount)
    {
        // Not across a spending: the counter would end at a stock that never was.
        int last = _warehousePanelQueues.FindLastIndex(news => news.Type == type);
        // Two gains of 10 and 5 become one of 15, and Before stays that of the first. With a
        // spending of 4 between them, all three stay apart.
        if (last >= 0 && _warehousePanelQueues[last] is { Change: > 0 } waiting)
            _warehousePanelQueues[last] = waiting with { Change = waiting.Change + amount };
        else
            Enqueue(type, amount);
    }

    /// <summary>
    /// Gets the amount as a positive number and turns its sign. Spendings are never merged.
    /// </summary>
    public void SpendResource(eWarehouseResourceType type, double amount) => Enqueue(type, -amount);

    private void Enqueue(eWarehouseResourceType type, double change)
    {
        // The model must already hold the new stock when its event arrives. After a gain of 20 it
        // says 120, so Before is 100; after a spending of 20 it says 80, and 80 + 20 is 100 again.
        _warehousePanelQueues.Add(new(type, WarehouseResourcesModel.GetResourceAmount(type) - change, change));
        // One routine at most: a second would animate the same note and counter at the same time.
        // A running one finds the new entry by itself.
        if (_announcing is not { IsRunning: true })
            _announcing = Run(AnnounceAll());
    }

    private IEnumerator<Wait> AnnounceAll()
    {
        while (_warehousePanelQueues.Count > 0)
        {
            yield return Wait.Frame; // what comes in one frame is told as one
            yield return Wait.Until(() => !WindowsModel.IsAnyWindowOpened());
            // Read only after both waits, because AddResource may have replaced the entry
            // meanwhile.
            var news = _warehousePanelQueues[0];
            _warehousePanelQueues.RemoveAt(0);
            yield return Wait.For(Announce(news));
        }
    }

    private IEnumerator<Wait> Announce(WarehousePanelQueue news)
    {
        var note = _notificationContainer.Transform;
        Write(news);
        // Shows the old stock before the container unfolds, so that nothing of the previous entry
        // is seen.
        ShowStock(news, 0);
        _downContainer.ScaleTo(Vector3.One, PopTime);
        yield return new Sequence(note).Append(note.ScaleTo(1, PopTime).With(Ease.Linear)).Append(note.PunchScale(new(0.06f), PopTime));
        yield return Wait.Seconds(ReadTime);
        note.ScaleTo(0, 0.05f);
        // The share runs from 0 to 1: from 100 with a change of 20, the counter stands at 110
        // halfway.
        Tween.To(this, () => 0f, share => ShowStock(news, share), 1, _animationTime).With(Ease.Linear);
        if (news.Change > 0)
            _resourceAnimator.SetTrigger("Move");
        yield return Wait.Seconds(ReadTime);
        _downContainer.ScaleTo(new Vector3(1, 0, 1), PopTime);
        // Takes back a warning that ShowStock switched on for a stock that has since been spent.
        CheckShowWarningByResourcesCapacity();
        yield return Wait.Seconds(ReadTime);
    }

    private void Write(WarehousePanelQueue news)
    {
        var pictures = ConfigsHolderModel.GetWarehouseResourcesButtonConfig().GetAssetData(news.Type);
        _downResourceIcon.Picture = pictures.Image_S;
        _animationResourceIcons.ForEach(icon => icon.Picture = pictures.Image_XS);
        _notificationContainer.Icon = pictures.Image_XS;
        _notificationContainer.Text = $"{(news.Change > 0 ? "+" : "-")}{Math.Abs(news.Change).ToIdleFormat(2, 1)}";
        _notificationContainerImage.Fill = news.Change > 0 ? _greenNotificationContainer : _greyNotificationContainer;
    }

    private void ShowStock(WarehousePanelQueue news, float share)
    {
        double stock = Math.Round(news.Before + news.Change * share);
        int capacity = WarehouseModel.GetResourceCapacity(news.Type);
        _resourceAmountText.Text = $"{stock.ToIdleFormat(2, 1)}/{capacity.ToIdleFormat(2, 1)}";
        _slider.Progress = (float)(stock / capacity);
        // The slider's sign follows this stock alone. The warning is only ever switched on here,
        // since another kind of goods may be full.
        _warning.IsActive |= _sliderFull.IsActive = stock >= capacity;
    }
}

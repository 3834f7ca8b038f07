/*
 * Shows the warehouse building at the headquarters and handles the way into its window. The view
 * keeps its size, signs and timer in step with the models by listening to their events. Clicks on
 * the building or its timer dispatch RedirectToWarehouseSignal, whose command moves the camera and
 * opens the window if the level allows it. A separate component answers clicks on locked cargo
 * buttons with the same level notification.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Clickable;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.OfflineProgress;

/// <summary>The warehouse at the headquarters: locked until there is cargo, and larger with every rank of any store.</summary>
public sealed class WarehouseView : Component, IFocusObject, IObserver<WarehouseResourcesModel>
{
    [Authored]
    private ObjectsEvolutionTweenedController _upgradeHelper;

    [Authored]
    private ComponentClickableListener _clickable;

    [Authored]
    private WarehousePlaceholder _timerPlaceholder;

    [Authored]
    private SceneObject _lockedSign,
        _full;

    /// <summary>Looked at from here, it stands clear above its window.</summary>
    [Authored]
    private Transform _cameraFocus;

    [Authored]
    private float _focusWidth = 15;

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public FocusObjectsModel FocusObjectsModel { get; set; }

    [Inject]
    public RedirectToWarehouseSignal RedirectToWarehouseSignal { get; set; }

    [Inject]
    public RecalculateOfflineTimersSignal RecalculateOfflineTimersSignal { get; set; }

    /// <summary>
    /// While cargo is locked no window opens over the building, so the camera goes to the building
    /// itself.
    /// </summary>
    public Vector3 ObjectFocusPoint => CargoModel.IsCargoUnlocked() ? _cameraFocus.Position : Transform.Position;
    public float ObjectFocusWidth => _focusWidth;

    protected override void OnStart()
    {
        var items = WarehouseModel.GetWarehouseItemsList();
        _upgradeHelper.Init(WarehouseModel.Level);
        _timerPlaceholder.Init(items, RedirectToWarehouseSignal.Dispatch);
        // Any store may start or finish a rank, and all of them share this one placeholder.
        foreach (var item in items)
            Hear(item.OnUpgradeStateChanged, (_, _) => _timerPlaceholder.Refresh());
        Hear(RecalculateOfflineTimersSignal, _timerPlaceholder.RefreshNextFrame);
        Hear(_clickable.OnClickedEvent, RedirectToWarehouseSignal.Dispatch);
        Hear(WarehouseModel.OnWarehouseLevelUpgraded, () => _upgradeHelper.UpdateLevel(WarehouseModel.Level));
        // More room can end the full state without any change in the stock, so the signs need this
        // event as well as the observer.
        Hear(WarehouseModel.OnWarehouseCapacityUpgraded, UpdateSigns);
        Hear(CargoModel.OnCargoUnlocked, UpdateSigns);
        this.Observe(WarehouseResourcesModel);
        // The first store stands for the whole building. RedirectToWarehouseCommand names the same
        // store as its target, so the two have to change together.
        FocusObjectsModel.Register(items[0], this);
        AtEnd(() => FocusObjectsModel.Unregister(items[0]));
    }

    public void OnObjectChanged(WarehouseResourcesModel model) => UpdateSigns();

    private void UpdateSigns()
    {
        _lockedSign.IsActive = !CargoModel.IsCargoUnlocked();
        // A locked warehouse shows only the lock, whatever its stocks say.
        _full.IsActive = CargoModel.IsCargoUnlocked() && WarehouseResourcesModel.HasAnyResourceFullCapacity();
    }
}

/// <summary>One sign for all stores; its button shows whose rank is ready.</summary>
public sealed class WarehousePlaceholder : ConstructionPlaceholder
{
    protected override Picture? IconOf(IBuilderUser work) => work.Icon;
}

/// <summary>Opens the warehouse, and at the headquarters looks at it.</summary>
public sealed class RedirectToWarehouseSignal : Signal;

public sealed class RedirectToWarehouseCommand : Command
{
    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public FocusObjectsModel FocusObjectsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    public override void Execute()
    {
        // Comes before the other checks, so the camera moves even when the window is already open
        // or cargo is still locked.
        if (ScenesModel.CurrentScene == eSceneType.HeadquarterAirport)
            FocusObjectsModel.FocusOnObject(new() { Target = WarehouseModel.GetWarehouseItemsList()[0] });
        // Has to stand before the closing below, which covers all layers and would take this
        // window with it.
        if (WindowsModel.IsWindowOpened(typeof(WarehouseWindow)))
            return;
        CloseWindowSignal.Dispatch(WindowLayers.All);
        // When the level is too low, this call shows the notification and returns false, and no
        // window follows. The other windows are closed by then in either case.
        if (CargoModel.TryUseCargoWithNotification())
            OpenWindowSignal.Dispatch(new() { Type = typeof(WarehouseWindow), QueueOptions = QueueOptions.Force });
    }
}

/// <summary>Beside a button that needs cargo: says at which level that comes.</summary>
public sealed class CargoLockedFeature : Component
{
    [Authored]
    private Button _button;

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override void OnEnable() => Hear(_button.Clicked, ShowWarning);

    private void ShowWarning()
    {
        // Only the notification matters here, so the result is dropped. With cargo open the call
        // does nothing, and during a tutorial it is not made.
        if (!TutorialsManager.IsRunning)
            CargoModel.TryUseCargoWithNotification();
    }
}

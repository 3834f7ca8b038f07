/*
 * Shows the safe in the scene and keeps it in step with its box. On start it sets the look from
 * the rank, prepares the construction timer and subscribes to clicks, upgrades and both models. A
 * change in either model leads to UpdateWarning, which updates the full marker and announces the
 * moment of filling. A click on the safe or its timer dispatches RedirectToDepositSignal, whose
 * command moves the camera and opens the window.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Clickable;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.OfflineProgress;

/// <summary>The player sees that no more cash fits in.</summary>
public sealed class SafeDepositOverflow : Signal;

/// <summary>The safe at the headquarters: grows with its rank, says when it is full, and opens its window.</summary>
public sealed class DepositView : Component, IFocusObject, IObserver<PlayerMoneyModel>, IObserver<DepositModel>
{
    [Authored]
    private ObjectsEvolutionTweenedController _looks;

    [Authored]
    private ComponentClickableListener _clickable;

    [Authored]
    private ConstructionPlaceholder _timerPlace;

    [Authored]
    private SceneObject _full;

    /// <summary>Looked at from here, it stands clear above its window.</summary>
    [Authored]
    private Transform _cameraFocus;

    [Authored]
    private float _focusWidth = 15;

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public FocusObjectsModel FocusObjectsModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public RedirectToDepositSignal RedirectToDepositSignal { get; set; }

    [Inject]
    public SafeDepositOverflow SafeDepositOverflow { get; set; }

    [Inject]
    public RecalculateOfflineTimersSignal RecalculateOfflineTimersSignal { get; set; }

    public Vector3 ObjectFocusPoint => _cameraFocus.Position;
    public float ObjectFocusWidth => _focusWidth;

    protected override void OnStart()
    {
        var box = DepositModel.GetDepositData();
        _looks.Init(box.CurrentRank);
        _timerPlace.Init([box], OnClick);
        Hear(_clickable.OnClickedEvent, OnClick);
        Hear(box.OnUpgradeStateChanged, (_, _) => OnUpgradeStateChanged(box));
        Hear(RecalculateOfflineTimersSignal, _timerPlace.RefreshNextFrame);
        this.Observe(PlayerMoneyModel);
        this.Observe(DepositModel);
        // The box is the key: RedirectToDepositCommand names the same box as its Target, and that
        // is how a focus request finds this view.
        FocusObjectsModel.Register(box, this);
        AtEnd(() => FocusObjectsModel.Unregister(box));
    }

    private void OnUpgradeStateChanged(DepositUpgradable box)
    {
        // The look follows the rank alone; progress in levels does not enter into it.
        _looks.UpdateLevel(box.CurrentRank);
        _timerPlace.Refresh();
    }

    public void OnObjectChanged(PlayerMoneyModel model) => UpdateWarning();

    public void OnObjectChanged(DepositModel model) => UpdateWarning();

    private void UpdateWarning()
    {
        // The marker itself remembers the last result, so it has to be read before it is
        // overwritten. Going from not full to full plays the sound and dispatches the signal once.
        // More changes while full stay silent, and dropping below full hides the marker, so that
        // the next filling is announced again.
        bool wasFull = _full.IsActive;
        _full.IsActive = DepositModel.IsSafeDepositFull();
        if (wasFull || !_full.IsActive)
            return;
        SoundServicesModel.PlaySound(Sounds.SafeDepositFull);
        SafeDepositOverflow.Dispatch();
    }

    private void OnClick()
    {
        // While tutorials run, clicks count only if SafeDepositFull is the active one. An open box
        // window also blocks them, since the command would close it and open it again.
        bool isFree = !TutorialsManager.IsRunning || TutorialsManager.IsTutorialActive(eTutorialType.SafeDepositFull);
        if (isFree && !WindowsModel.IsWindowOpened(typeof(DepositBoxWindow)))
            RedirectToDepositSignal.Dispatch();
    }
}

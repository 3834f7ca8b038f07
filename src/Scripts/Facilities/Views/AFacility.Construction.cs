namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.UI.Utils;

/// <summary>While a facility is built, a timer hangs over it, and then the button that finishes it.</summary>
public abstract partial class AFacility
{
    private Borrowed<ConstructionTimerView> _timer;
    private WorldUIButtonView? _doneButton;

    [Inject]
    public ConstructionTimerFactory ConstructionTimerFactory { get; set; }

    [Inject]
    public WorldUIButtonsFactory WorldUIButtonsFactory { get; set; }

    [Inject]
    public FinishConstructionSignal FinishConstructionSignal { get; set; }

    private bool IsBuilding => _previousState == ePurchaseType.Building;
    private bool IsBuilt => IsBuilding && FacilityData.UpgradeState == eUpgradeState.Ready;

    /// <summary>The shown airplane's constructions are counted down here; those of all others by the fleet.</summary>
    protected override void OnFrame()
    {
        if (!IsBuilding)
            return;
        FacilityData.BuildingTick(Time.Frame);
        ShowConstruction();
    }

    private void ShowConstruction()
    {
        var place = (Signs?.ConstructionTimerPlaceholder ?? Transform).Position;
        if (!IsBuilding)
            RemoveConstructionViews();
        else if (IsBuilt && _doneButton == null)
        {
            RemoveConstructionViews();
            _doneButton = WorldUIButtonsFactory.Create(new(ButtonType.ReleaseBuilderPlane, place));
            _doneButton.OnClick(OnClickDone);
        }
        else if (!IsBuilt && _timer.Value == null)
        {
            var timer = ConstructionTimerFactory.Create(new(TimerType.Plane, place));
            timer.InitConstructionTimer(FacilityData);
            timer.OnClick(OnClick);
            _timer = timer;
        }
    }

    private void RemoveConstructionViews()
    {
        _timer.Value?.ReturnToPool();
        _doneButton.Alive()?.ReturnToPool();
        _doneButton = null;
    }

    /// <summary>Through the button, which a tutorial may be listening to.</summary>
    private void PressDone()
    {
        if (_doneButton != null)
            _doneButton.SimulateClick();
        else
            OnClickDone();
    }

    private void OnClickDone() => FinishConstructionSignal.Dispatch(new() { BuilderUser = FacilityData });
}

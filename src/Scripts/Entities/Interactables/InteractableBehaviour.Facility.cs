namespace Quillmoor.Scripts;

using System.Numerics;
using Dunmere.Scripts.Factories;

public interface IFacilityContainer;

/// <summary>Stands on one stage of a device's model and names its moving parts.</summary>
public class BaseFacilityContainer : Component, IFacilityContainer;

/// <summary>A place as part of a facility: its stages, its progress view and its repair.</summary>
public abstract partial class InteractableBehaviour
{
    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    [Inject]
    public LoadingViewFactory LoadingViewFactory { get; set; }

    /// <summary>It was used, and may break of that.</summary>
    public GameEvent TryBreakFacilityEntity { get; } = new();
    public GameEvent RepairingFacilityEntity { get; } = new();
    public GameEvent RepairFacilityEntity { get; } = new();

    /// <summary>Of the stage that is shown.</summary>
    protected BaseFacilityContainer[] BaseFacilityContainers { get; private set; } = [];
    protected BaseFacilityContainer? BaseFacilityContainer => BaseFacilityContainers.FirstOrDefault();

    protected override void OnWake()
    {
        base.OnWake();
        if (Get<UpgradeHelper>() is { } helper)
            Hear(helper.OnUpgradeInitialization, InitFacilityContainers);
    }

    /// <summary>A stage without containers keeps those before.</summary>
    protected virtual void InitFacilityContainers(int level)
    {
        if (Get<UpgradeHelper>()!.GetUpgrade(level)?.Components.OfType<BaseFacilityContainer>().ToArray() is [_, ..] found)
            BaseFacilityContainers = found;
    }

    public void OnTryBreakFacilityEntity() => TryBreakFacilityEntity.Raise();

    public void OnRepairingFacilityEntity() => RepairingFacilityEntity.Raise();

    public void OnRepairFacilityEntity() => RepairFacilityEntity.Raise();

    public virtual IEnumerator<Wait> TechnicianInteract(CharacterInteractableContext context)
    {
        yield return Wait.For(context.AgentController.AlignToTransform(TechnicianPlaceholder));
        yield return Wait.Seconds(0.2f); // whoever is still walking does not kneel
        CreateLoadingView(context, TechnicianPlaceholder.Position, RepairSeconds, eFacilityType.EnergyGenerator, 0);
        context.Begin(CharacterAnimatorProperties.RepairTriggerHash, CharacterAnimatorProperties.RepairOutTriggerHash);
        OnRepairingFacilityEntity();
        yield return context.UntilProcessed();
        context.Animator.SetTrigger(CharacterAnimatorProperties.RepairOutTriggerHash);
        OnRepairFacilityEntity();
    }

    private float RepairSeconds =>
        AirplaneFlightFacilitiesModel
            .GetAllGenerators()
            .FirstOrDefault()
            ?.GetFacilityUpgradables(eUpgradeItem.Locker)
            .FirstOrDefault()
            ?.GetUpgradeAdvantage(eFacilityAdvantage.ProcessingTime)
        ?? 0;

    public virtual IEnumerator<Wait> TechnicianRelease(CharacterInteractableContext context)
    {
        yield return Wait.Frame;
    }

    /// <summary>In place of the character's view before. Its timer becomes the character's <see cref="CharacterState.InteractionTimer"/>.</summary>
    public LoadingView CreateLoadingView(
        CharacterInteractableContext? context,
        Vector3 position,
        float duration,
        eFacilityType facilityType,
        int facilityIndex,
        Vector3? incomeViewPosition = null,
        Action? incomeAction = null
    )
    {
        context?.CharacterState.LoadingView?.Hide();
        var view = LoadingViewFactory.Create(
            new(
                position,
                duration,
                AirplaneFlightFacilitiesModel.GetData(facilityType, facilityIndex),
                context,
                incomeViewPosition,
                incomeAction
            )
        );
        context?.CharacterState.LoadingView = view;
        return view;
    }
}

/// <summary>A device that can break down. It is never reserved: it serves whoever reaches it while it works.</summary>
public abstract class BreakableEntity : InteractableBehaviour
{
    [Authored]
    protected eFacilityType _facilityType;

    /// <summary>None outside an airplane: there it never breaks.</summary>
    protected FacilityData? _facilityData;

    /// <summary>The part of its facility that it is.</summary>
    public abstract eUpgradeItem UpgradeItem { get; }

    protected FacilityUpgradable? Part { get; private set; }

    public override bool IsBroken => Part != null && Part.FacilityState.facilityState != eFacilityState.Works;
    public override bool CanInteract
    {
        get => !IsBroken;
        set { }
    }

    protected override void OnStart()
    {
        base.OnStart();
        _facilityData = AirplaneFlightFacilitiesModel.GetData(_facilityType, FacilityIndex);
        Part = _facilityData?.GetFacilityUpgradables(UpgradeItem)[0];
        if (_facilityData != null)
            Get<BreakdownFacilityEntity>()?.Init(_facilityType, FacilityIndex);
    }
}

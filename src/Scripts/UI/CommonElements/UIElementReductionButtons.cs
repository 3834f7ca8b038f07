/*
 * Two buttons that offer a video to shorten a wait: one for a builder's work, one for an
 * airplane's boarding. Each keeps its target in a field and answers the base class about it, while
 * the base picks the state to show and reacts to clicks. Until a setter has given the target,
 * TimeLeft is null, so the base shows its idle state and does not reach the members that use the
 * field with an exclamation mark.
 */
namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.Models;

/// <summary>For something that is being built.</summary>
public sealed class UIElementReductionBuildingTimeButton : UIElementReductionTimeButton
{
    private IBuilderUser? _builderUser;

    /// <summary>
    /// A finished upgrade gives null even if CurrentTimeBuilding still holds a number, so the base
    /// takes it as nothing under way.
    /// </summary>
    protected override float? TimeLeft => _builderUser?.UpgradeState == eUpgradeState.Finished ? null : _builderUser?.CurrentTimeBuilding;

    protected override int ReductionTime => ReductionTimersModel.GetReductionTime(_builderUser!);

    protected override eAdsPlaceholderType Placement => ReductionTimersModel.GetADSType(_builderUser!);

    public void SetUserBuilder(IBuilderUser builderUser, Action? callback = null)
    {
        // The target goes in before Bind, which reads it at once when the button is on.
        _builderUser = builderUser;
        Bind(callback);
    }

    protected override ReductionTimer? FindTimer() => ReductionTimersModel.GetReductionTimerItem(_builderUser!);

    protected override void WatchVideo() => ReductionTimersModel.TryWatchVideo(_builderUser, ReductionTimer, ShowNoInternet, Object);
}

/// <summary>For airplanes that board.</summary>
public sealed class UIElementReductionBoardingTimeButton : UIElementReductionTimeButton
{
    private IOnBoardingTimeProvider? _boardingProvider;

    protected override float? TimeLeft => _boardingProvider?.LeftServiceTime;

    protected override int ReductionTime => ReductionTimersModel.GetReductionTime(_boardingProvider!);

    protected override eAdsPlaceholderType Placement => eAdsPlaceholderType.TimerReductionBoarding;

    protected override bool ReportsReady => false;

    /// <summary>
    /// With no boarding time left, it looks the same as when no video is ready.
    /// </summary>
    protected override SceneObject NothingUnderWay => AdNotAvailableState;

    public void SetBoardingReduction(IOnBoardingTimeProvider provider, Action? callback = null)
    {
        _boardingProvider = provider;
        Bind(callback);
    }

    protected override ReductionTimer? FindTimer() => ReductionTimersModel.GetReductionTimerItem(_boardingProvider!);

    /// <summary>AddBoarding raises an event, and on hearing it this button shows its new state.</summary>
    protected override void OnNoTimer() => ReductionTimersModel.AddBoarding(ReductionTimersModel.GetTargetId(_boardingProvider!));

    protected override void WatchVideo() => ReductionTimersModel.TryWatchVideo(_boardingProvider, ReductionTimer, ShowNoInternet, Object);
}

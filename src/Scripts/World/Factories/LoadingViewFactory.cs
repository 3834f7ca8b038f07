/*
 * Puts a progress view over a facility in use and drives it with a new timer. Create takes the
 * view from the pool, fits it to the facility, and gives the same timer to the view and to the
 * user's character state, so both follow one progress. The cap signal updates the listed views and
 * a flag, which Create reads so that later views match. A switch of airplane clears everything
 * through HideAllViews.
 */
namespace Dunmere.Scripts.Factories;

using System.Numerics;
using Quillmoor.Scripts;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.Core.Timer;

/// <param name="IncomeAction">Run once at the end, where the facility collects by itself.</param>
public sealed record LoadingCreationArgs(
    Vector3 Position,
    float Duration,
    FacilityData? FacilityData,
    CharacterInteractableContext? Context,
    Vector3? IncomeViewPosition = null,
    Action? IncomeAction = null
) : IComponentFactoryArgs;

/// <summary>Shows how far the use of a facility has come, and starts its timer.</summary>
public sealed class LoadingViewFactory : ComponentSingleFactory<LoadingCreationArgs, LoadingView>
{
    private readonly HashSet<LoadingView> _views = [];
    private bool _isCapClosed;

    [Inject]
    public OnAirplaneSwitched OnAirplaneSwitched { get; set; }

    [Inject]
    public AirplaneCapEnabledSignal AirplaneCapEnabledSignal { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public PressOnLoadingViewSignal PressOnLoadingViewSignal { get; set; }

    [Inject]
    public StewardOnServicePosition StewardOnServicePosition { get; set; }

    public override void PostInject()
    {
        base.PostInject();
        Hear(OnAirplaneSwitched, HideAllViews);
        Hear(AirplaneCapEnabledSignal, DisableLoadingButtonsByHideCap);
    }

    public override LoadingView Create(LoadingCreationArgs args)
    {
        var facility = args.FacilityData;
        // Without facility data both are false, so the view gets no income action and is placed by
        // Position.
        bool collects = facility?.AutomatedCollectionUnlocked ?? false,
            isToilet = facility?.FacilityType == eFacilityType.WC;
        var view = PoolManager.Take(Template);
        // For a toilet that collects by itself, an IncomeViewPosition of (2, 0, 5) puts the view
        // at (2, 3.3, 5); in other cases it stands 3 above Position.
        view.Transform.Position =
            collects && isToilet && args.IncomeViewPosition is { } income
                ? income + 3.3f * Vector3.UnitY
                : args.Position + 3 * Vector3.UnitY;
        view.Show();
        // The list is built before this view is added below, and OfType drops the views whose Sign
        // is null.
        view.Sign?.StandFor(args.Position, [.. _views.Select(other => other.Sign).OfType<StandsBeside>()]);
        view.SetFacilityImage(facility?.AdditionalFacilityIcon);
        view.SetFacilityAutocollect(collects, isToilet);
        view.SetIncomeAction(collects ? args.IncomeAction : null);
        view.DisableButtonByHideCap(_isCapClosed);
        if (facility != null)
            view.SetAnalyticsData(AnalyticsModel, facility.FacilityType, facility.Index, (int)facility.AirplaneOwner);
        var timer = Timer.Register(args.Duration, null);
        // Without a Context the timer goes to the view alone.
        if (args.Context is { } user)
        {
            view.SetTargetTransform(user.Transform);
            user.CharacterState.InteractionTimer = timer;
        }
        view.SetupTimer(timer);
        if (facility is { FacilityType: eFacilityType.FoodCart, Index: 0 })
            Teach(view);
        _views.Add(view);
        return view;
    }

    private void Teach(LoadingView view)
    {
        var lesson = TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.ProgressingBar);
        // Leaves before any signal is sent when tutorials are off or blocked, or this lesson is
        // complete. Otherwise the press handler is attached before the lesson starts, so that a
        // press during it can be reported.
        if (TutorialsManager.DisableTutorial || TutorialsManager.IsTutorialComplete(lesson) || TutorialsManager.TutorialBlocker)
            return;
        StewardOnServicePosition.Dispatch();
        view.SetTutorialComponent(PressOnLoadingViewSignal.Dispatch);
        TutorialsManager.TryStartTutorial(lesson);
    }

    public void DisableLoadingButtonsByHideCap(bool isHide)
    {
        _isCapClosed = isHide;
        foreach (var view in _views)
            view.DisableButtonByHideCap(isHide);
    }

    public void HideAllViews()
    {
        // Comes first, while the set is still full, so that the old views are told too, and views
        // created during the destroying start with the flag cleared.
        DisableLoadingButtonsByHideCap(false);
        var views = _views.ToArray(); // what they pay may show new ones
        _views.Clear();
        foreach (var view in views)
            view.Destroy();
    }
}

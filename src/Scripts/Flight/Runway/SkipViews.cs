namespace Quillmoor.Scripts;

/// <summary>A button that comes a while after its scene, and cuts it short.</summary>
public abstract class ASkipView : Component
{
    /// <summary>Seconds.</summary>
    [Authored]
    private float _waitToShow;

    [Authored]
    protected Button SkipButton { get; private set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    public abstract void OnSkipButtonHandler();

    protected override void OnStart()
    {
        Hear(SkipButton.Clicked, OnSkipButtonHandler);
        Run(Appear());
    }

    private IEnumerator<Wait> Appear()
    {
        SkipButton.Object.IsActive = false;
        yield return Wait.Seconds(_waitToShow);
        SkipButton.Object.IsActive = true;
    }
}

/// <summary>Leads to the flight's scene. The boarding goes on meanwhile.</summary>
public sealed class SkipTakeOffView : ASkipView
{
    [Inject]
    public LoadScene LoadSceneSignal { get; set; }

    public override void OnSkipButtonHandler()
    {
        SkipButton.Object.IsActive = false;
        if (FleetModel.IsSelectedAirplane()) // not on the way out of it
            LoadSceneSignal.Dispatch(eSceneType.FlightPhase);
    }
}

/// <summary>Ends the flight without waiting for the airplane to roll out.</summary>
public sealed class SkipLandingView : ASkipView
{
    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public override void OnSkipButtonHandler()
    {
        if (TutorialsManager.IsRunning || FleetModel.GetSelectedAirplane() is not { Phase: eAirplaneSchedulePhase.Landing } airplane)
            return;
        SkipButton.Object.IsActive = false;
        airplane.AirplaneSchedule.SetFlightEnd(skipLanding: true);
    }
}

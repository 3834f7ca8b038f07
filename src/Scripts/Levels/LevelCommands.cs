/*
 * Turns a gain of experience into levels, and new levels into what they open.
 * GlobalExperienceCommand adds the gain to the model and dispatches AccountLevelUpSignal if the
 * level rose. AccountLevelUpCommand answers that signal: it shows the celebration, at once or
 * after a wait, and brings gates, airports, cargo and a tutorial up to the new level.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>Adds experience, and tells when it has brought a level.</summary>
public sealed class GlobalExperienceCommand : Command
{
    [Inject]
    public eExperienceSourceType Source { get; set; }

    [Inject]
    public float Value { get; set; }

    [Inject]
    public GlobalExperienceModel GlobalExperienceModel { get; set; }

    [Inject]
    public AccountLevelUpSignal AccountLevelUpSignal { get; set; }

    public override void Execute()
    {
        // SetExperience answers once for the whole gain, so one that brings three levels still
        // dispatches a single signal.
        if (GlobalExperienceModel.SetExperience((long)((double)Value).RoundUp()))
            AccountLevelUpSignal.Dispatch(Source);
    }
}

/// <summary>Celebrates a new level and opens what it brings: gates, airports, cargo, the choice of destinations.</summary>
public sealed class AccountLevelUpCommand : Command
{
    /// <summary>Seconds for the player to see the airport that brought the level.</summary>
    private const float AirportDelay = 3;

    [Inject]
    public eExperienceSourceType Source { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public override void Execute()
    {
        // Only the popup waits. Gates, airports and cargo below are brought up to date at once in
        // either case.
        if (Source == eExperienceSourceType.Airport && ScenesModel.CurrentScene == eSceneType.GlobalMap)
            RetainFor(CoroutineModel.StartCoroutine(CelebrateLater()));
        else
            AccountLevelModel.ShowLevelUp();
        foreach (var gate in GatesModel.GetGatesList())
            gate.CheckNeedUpdatePurchaseType(AccountLevelModel.CurrentLevel, FleetModel.PurchasedAirplanesCount);
        MapModel.OpenAirportsOfLevel();
        CargoModel.CheckUnlockCargo();
        // A gain can jump over the exact level, for example from 4 to 7, so the test is "at least"
        // and not "equal".
        if (AccountLevelModel.CurrentLevel >= GatesModel.SelectDestinationLevel)
            TutorialsManager.TryStartTutorial(eTutorialType.DestinationSelection);
    }

    private IEnumerator<Wait> CelebrateLater()
    {
        yield return Wait.Seconds(AirportDelay);
        // A tutorial that outlasts the delay holds the popup back further.
        yield return Wait.Until(() => !TutorialsManager.IsRunning);
        AccountLevelModel.ShowLevelUp();
    }
}

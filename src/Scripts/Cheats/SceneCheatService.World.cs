/*
 * Changes what surrounds the player: experience, time of day, weather, visible interface, gates
 * and account level. Most methods pass a value to a model or send a signal. Where both happen, the
 * state is set before the signal goes out, except in SetWeather, which sends the signal first and
 * then marks the selected airplane.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;

// Levels, gates and what is seen. Groups stand on the page in the order of these files' names.
public sealed partial class SceneCheatService
{
    [
        CheatGroup("Experience", "Experience"),
        CheatMethod("Add Experience", "Add Experience", Operation),
        CheatColorScheme(CheatColorSchemes.GreenAndWhite)
    ]
    public void AddExperience(float amount = 500) => GlobalExperienceSignal.Dispatch(eExperienceSourceType.Undefined, amount);

    /// <summary>
    /// The slider's position is kept as it is for GetDayOffset, and only the controller gets hours:
    /// 0.25 is stored as 0.25 and shifts the day by 6 hours.
    /// </summary>
    [CheatGroup(Weather, Weather), CheatMethod("Time Of Day Offset", "Time Of Day Offset", Range), CheatDependencies("time_of_day_offset")]
    public void TimeOfDay(float value) => TimeOfDayController.HoursOffset = (_timeOfDayOffset = value) * 24;

    [CheatGroup(Weather, Weather), CheatMethod("time_of_day_offset", "Time Of Day Offset", DataGetter), HideCheatView]
    public float GetDayOffset() => _timeOfDayOffset;

    [CheatGroup(Weather, Weather), CheatMethod("Set Weather", "Sunny", Operation)]
    public void SetWeatherSunny() => SetWeather(eWeatherType.Sunny);

    [CheatGroup(Weather, Weather), CheatMethod("Set Weather", "Cloudy", Operation)]
    public void SetWeatherCloudy() => SetWeather(eWeatherType.Cloudy);

    [CheatGroup(Weather, Weather), CheatMethod("Set Weather", "Storm", Operation)]
    public void SetWeatherStorm() => SetWeather(eWeatherType.Storm);

    private void SetWeather(eWeatherType weather)
    {
        ChangeWeatherSignal.Dispatch(weather);
        // The selected airplane's header data keep a weather of their own, so they are set as
        // well. With no airplane selected, only the signal is sent.
        FleetModel.GetSelectedAirplane()?.AirplaneHeaderData.SetWeather(weather);
    }

    [CheatGroup(Ui, Ui), CheatMethod("UI Statement", "Show UI", Operation)]
    public void ShowUI() => SetUiShown(true);

    [CheatGroup(Ui, Ui), CheatMethod("UI Statement", "Hide UI", Operation)]
    public void HideUI() => SetUiShown(false);

    private void SetUiShown(bool isShown)
    {
        // The flag means hidden and the signal means shown, hence the negation. It is set first,
        // so that receivers of the signal find it up to date.
        ResourceHelper.IsProcessingUiHided = !isShown;
        UIHiderSignal.Dispatch(isShown);
    }

    [CheatGroup("Gates", "Gates"), CheatMethod("Unlock Gates", "Unlock All Gates", Operation)]
    public void UnlockGates() => GatesModel.UnlockAllGates();

    [CheatGroup("Gates", "Gates"), CheatMethod("Set Gate Rank", "Set Gate Rank", Operation)]
    public void SetGateRank(int gateId = 0, int rank = 1)
    {
        // The gate is reset and built up again, so a rank lower than the present one works too; a
        // rank beyond the last stops there. An unknown id that yields null is logged and changes
        // no gate, and the save below still runs.
        CheatRanks.SetUpgradableRank(GatesModel.GetGateByID(gateId), rank);
        GatesModel.SaveData();
    }

    /// <summary>Sets it, whatever its name says.</summary>
    [CheatGroup("Account Level", "Account Level"), CheatMethod("Add Account Level", "Add Account Level", Operation)]
    public void AddAccountLevel(int amount)
    {
        // Zero and negative numbers become level 1. The signal follows once, however many levels
        // lie between, and also when the level has gone down.
        AccountLevelModel.SetLevel(Math.Max(1, amount));
        AccountLevelUpSignal.Dispatch(eExperienceSourceType.Undefined);
    }

    [CheatGroup("Hider", "Hider"), CheatMethod("Show/Hide Coming Soon", "Show/Hide Coming Soon", Operation)]
    public void SetComingSoonState() => ComingSoonHiderSignal.Dispatch();
}

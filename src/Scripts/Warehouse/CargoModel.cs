/*
 * Decides from the account level whether cargo is open, and carries out the one-time steps when it
 * first is. InitSaves has to come before StartInitialize, because the check reads the saved flag
 * and the saved level. The live answer comes from IsCargoUnlocked(), while the saved flag only
 * remembers that the first stock was given.
 */
namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.UI.Notification;

public sealed class CargoSaveData
{
    public const string SaveKeyConst = "CargoSaveData";

    /// <summary>The warehouse has got its first stock.</summary>
    public bool IsCargoUnlocked;

    /// <summary>For players who were beyond the usual level when it was introduced.</summary>
    public int? CargoRequirementPlayerLevel;
}

/// <summary>Whether cargo is open to the player: its airplanes, the warehouse, what airports produce.</summary>
public sealed class CargoModel : ASavable<CargoSaveData>, IModel
{
    private const int UsualLevel = Constants.GlobalConstants.UNLOCK_CARGO_ACCOUNT_LEVEL;

    public readonly GameEvent OnCargoUnlocked = new();

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public ReachLevelNotificationFactory ReachLevelNotificationFactory { get; set; }

    public override string SaveKey => CargoSaveData.SaveKeyConst;

    /// <summary>
    /// Can still be false when IsCargoUnlocked() is true: the level may be reached before
    /// CheckUnlockCargo has run.
    /// </summary>
    public bool IsCargoUnlockedSaveData => SaveModel.IsCargoUnlocked;

    public int? CargoRequirementPlayerLevelSaveData
    {
        get => SaveModel.CargoRequirementPlayerLevel;
        // Changes the save model only; SaveData is not called here.
        set => SaveModel.CargoRequirementPlayerLevel = value;
    }

    /// <summary>
    /// A saved 12 replaces the usual level; null keeps it.
    /// </summary>
    public int RequiredLevel => SaveModel.CargoRequirementPlayerLevel ?? UsualLevel;

    public void InitSaves() => InitializeSaves();

    public void StartInitialize() => CheckUnlockCargo();

    public bool IsCargoUnlocked() => AccountLevelModel.CurrentLevel >= RequiredLevel;

    public void CheckUnlockCargo()
    {
        if (!IsCargoUnlocked())
            return;
        // Without this guard each later check would set up the stock and raise the event again.
        if (!SaveModel.IsCargoUnlocked)
        {
            SaveModel.IsCargoUnlocked = true;
            WarehouseResourcesModel.InitResourcesData();
            OnCargoUnlocked.Raise();
            SaveData();
        }
        // Outside the guard, so it is asked at every check that passes, not only the first.
        TutorialsManager.TryStartTutorial(eTutorialType.CargoFeatureIntro);
    }

    /// <summary>Says at which level it opens, when it is closed.</summary>
    public bool TryUseCargoWithNotification()
    {
        if (IsCargoUnlocked())
            return true;
        ReachLevelNotificationFactory.Create(
            new()
            {
                Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_UNLOCK_CARGO_FEATURE"),
                Target = $"{RequiredLevel}",
            }
        );
        return false;
    }
}

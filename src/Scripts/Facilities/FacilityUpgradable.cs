/*
 * Describes one visible part of a facility by joining three sources: authored fields, the tables
 * given to SetFacilityData and SetPlaneLevelUpMultipliers, and the save record given to
 * SetSaveData. The base class keeps the rank; this class adds the airplane level a rank needs, the
 * price multiplier that follows from that level, the energy need and the breakdown state. Tables
 * must be set before prices or levels are asked for, and the save record before a breakdown is
 * written.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Constants;
using Quillmoor.Scripts.Core.Extensions;

public enum eFacilityUpgradableType
{
    /// <summary>Each stage takes the place of the one before.</summary>
    MainPart = 0,

    /// <summary>Each stage is added to those before.</summary>
    AdditionalPart = 1,
}

/// <summary>One visible part of a facility: a seat, an oven. Its ranks come at once, and it can break.</summary>
public sealed class FacilityUpgradable : UpgradableData, IBuilderUser
{
    [Authored]
    private eUpgradeItem _upgradeItem;

    [Authored]
    private int _upgradeItemIndex;

    [Authored]
    private eFacilityUpgradableType _facilityUpgradableType;

    [Authored]
    private Sprite? _upgradeIcon;

    /// <summary>
    /// Null means that the part needs no energy.
    /// </summary>
    private Formula? _requiredEnergy;
    private int[] _planeLevelToUpgradeFacility = [];
    /// <summary>
    /// Indexed by the airplane level a rank requires, not by the rank.
    /// </summary>
    private double[] _planeLevelUpMultipliers = [];
    private int _number;
    private bool _hasAlternativeTexts;

    public FacilityUpgradable() => _upgradeType = eUpgradeType.Instant;

    public eUpgradeItem UpgradeItem => _upgradeItem;
    public int UpgradeItemIndex => _upgradeItemIndex;
    public eFacilityUpgradableType FacilityUpgradableType => _facilityUpgradableType;
    public Sprite? UpgradeIcon => _upgradeIcon;
    public Sprite? Icon => _upgradeIcon;
    /// <summary>
    /// Joins kind and authored index, as in Seat_2; this index is separate from the number shown in
    /// the name.
    /// </summary>
    public string UniqID => $"{_upgradeItem}_{_upgradeItemIndex}";
    public override string Name =>
        _hasAlternativeTexts ? _upgradeItem.GetLocale(Locales.IDX_ALT_NAME) : _upgradeItem.GetFacilityNameLocale(Locales.IDX_NAME, _number);
    public override string Description =>
        _upgradeItem.GetLocale(_hasAlternativeTexts ? Locales.IDX_ALT_DESCRIPTION : Locales.IDX_DESCRIPTION);

    // ---- tables and saves

    /// <param name="upgradableID">Its number among equal parts of the facility, from 1.</param>
    /// <param name="starsToUpgrade">Only its length counts: every rank is open from the airplane's first level on.</param>
    public void SetFacilityData(
        eFacilityType owner,
        int upgradableID,
        int levelsLimit,
        int[]? starsToUpgrade,
        bool isAvailableFromStart,
        Formula? requiredEnergy,
        UpgradePrice upgradePrice
    )
    {
        SetData($"{_upgradeItem}", levelsLimit, "", isAvailableFromStart, ePurchaseType.Purchased, 0, useLevelSystem: false);
        SetUpgradeData(new Formula(), upgradePrice, null);
        (_number, _requiredEnergy) = (upgradableID, requiredEnergy);
        // The or joins the two items inside the pattern, so both need a DrinksCart owner; a Galley
        // in a FoodCart keeps the usual texts.
        _hasAlternativeTexts = owner == eFacilityType.DrinksCart && _upgradeItem is eUpgradeItem.Fridge or eUpgradeItem.Galley;
        // Each entry becomes 1, whatever number it had: three entries give 1, 1, 1. A null table
        // becomes an empty one, and then no level is required.
        _planeLevelToUpgradeFacility = Array.ConvertAll(starsToUpgrade ?? [], _ => 1);
    }

    public void SetPlaneLevelUpMultipliers(double[] multipliers) => _planeLevelUpMultipliers = multipliers;

    public void SetSaveData(FacilityUpgradableSaveData saveData) => SetUpgradableSaveData(saveData);

    public override void SetDefaultValues()
    {
        base.SetDefaultValues();
        // A fresh state means that the part works and has no times noted.
        Record.facilityState = new();
    }

    /// <summary>
    /// Without a save record this gives a new object on each call, so a state written to it is lost
    /// at once.
    /// </summary>
    private FacilityUpgradableSaveData Record => SaveData as FacilityUpgradableSaveData ?? new();

    // ---- the airplane's level

    public int PlaneLevelRequiredForUpgrade(int rank) =>
        (Ranks != 0 && rank >= Ranks) || _planeLevelToUpgradeFacility.Length == 0
            ? 0
            : _planeLevelToUpgradeFacility[Math.Clamp(rank, 0, _planeLevelToUpgradeFacility.Length - 1)];

    /// <summary>
    /// At the highest rank this is 0, which any airplane level meets; CanUpgrade in FacilityOrders
    /// therefore tests IsMaxRank as well.
    /// </summary>
    public int PlaneLevelRequiredForNextUpgrade() => PlaneLevelRequiredForUpgrade(CurrentRank);

    /// <summary>
    /// With multipliers 1 and 1.5, a rank that requires level 1 gets 1.5, and a base price of 15
    /// becomes 22.5, cut to 22. An index past the end takes the last multiplier, and an empty table
    /// leaves prices as they are.
    /// </summary>
    public double PlaneUpgradeMultiplierForUpgrade(int rank) =>
        _planeLevelUpMultipliers.Length == 0
            ? 1
            : _planeLevelUpMultipliers[Math.Min(PlaneLevelRequiredForUpgrade(rank), _planeLevelUpMultipliers.Length - 1)];

    /// <summary>The ranks that an airplane of that level may buy.</summary>
    public int GetCurrentUpgradesForLevel(int level) =>
        level == 0 || IsMaxRank ? 0
        : level >= _planeLevelToUpgradeFacility.LastOrDefault() ? Ranks
        : Math.Max(0, _planeLevelToUpgradeFacility.TakeWhile(needed => needed <= level).Count() - CurrentRank);

    // ---- prices, experience, energy

    public override double GetPriceByRank(CurrencyType currency, int rank) =>
        Math.Truncate(base.GetPriceByRank(currency, rank) * PlaneUpgradeMultiplierForUpgrade(rank));

    public override UpgradePriceValues GetPriceByRank(int rank, bool canSkipResources)
    {
        // The base gives the set of currencies and the resources; each amount is then worked out
        // anew by the overload above, so that the multiplier and the cut apply here too.
        var price = base.GetPriceByRank(rank, canSkipResources);
        return new(
            price.Currencies?.Keys.ToDictionary(currency => currency, currency => GetPriceByRank(currency, rank)),
            canSkipResources && WaiveResources() ? null : price.Resources
        );
    }

    /// <summary>
    /// Follows the soft price after the multiplier, so a change to prices also moves experience.
    /// </summary>
    public override int GetExperienceForRank(float xpRatio, int rank) =>
        ((float)(GetPriceByRank(CurrencyType.Soft, rank) * xpRatio)).ToInt();

    /// <summary>
    /// Reads the formula at the current rank, while GetCurrentEnergy reads one rank lower but not
    /// below 0. At rank 0 both read the same value, and their difference is 0.
    /// </summary>
    public float RequiredEnergy => _requiredEnergy?.GetValueFloat(CurrentRank) ?? 0;

    /// <summary>Of the rank before, to compare with.</summary>
    public float GetCurrentEnergy() => _requiredEnergy?.GetValueFloat(Math.Max(0, CurrentRank - 1)) ?? 0;

    // ---- breakdowns

    public FacilityFunctionality FacilityState => Record.facilityState;

    public void FacilityBreakage(TimeSpan breakdownTime) =>
        (FacilityState.facilityState, FacilityState.BreakdownTime) = (eFacilityState.Broken, breakdownTime);

    public void FacilityWaitingTechnician(TimeSpan waitingTechnicianTime) =>
        (FacilityState.facilityState, FacilityState.WaitingTechnicianTime) = (eFacilityState.WaitingTechnician, waitingTechnicianTime);

    public void FacilityRepairing(TimeSpan startRepairingTime) =>
        (FacilityState.facilityState, FacilityState.StartRepairingTime) = (eFacilityState.Repairing, startRepairingTime);

    /// <summary>
    /// Only the state changes; the noted times stay until they are overwritten.
    /// </summary>
    public void FacilityRepairingDone() => FacilityState.facilityState = eFacilityState.Works;
}

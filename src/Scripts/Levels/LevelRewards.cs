/*
 * Gathers what a range of levels brings and draws each piece as a tile. LevelRewards.Of takes
 * trophies, gates and airports from the models and yields them as finished texts, and
 * NewLevelRewardItem.Show puts one such text and its picture on a tile. The texts are made only
 * while the sequence is walked, so it has to be walked anew after a change of language.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;

public enum LevelRewardKind
{
    Currency,
    Gate,
    Airport,
}

/// <summary>One thing that a level brings, in the player's language.</summary>
public readonly record struct LevelReward(LevelRewardKind Kind, string Text, CurrencyType Currency = CurrencyType.Null);

/// <summary>What levels bring: money first, then gates, then airports.</summary>
public sealed class LevelRewards
{
    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    /// <summary>Of all levels from the first to the last, with one sum for each currency.</summary>
    public IEnumerable<LevelReward> Of(int first, int last)
    {
        // Both ends count: 5 to 7 gives 7 - 5 + 1 = 3 levels. A last level one below the first
        // gives nothing, and a lower one makes Range throw.
        var levels = Enumerable.Range(first, last - first + 1);
        // Trophies of 100 and 250 in one currency become a single entry of 350.
        foreach (var sum in levels.SelectMany(AccountLevelModel.GetTrophyByLevel).GroupBy(trophy => trophy.CurrencyType))
            yield return new(LevelRewardKind.Currency, sum.Sum(trophy => (double)trophy.RewardValue).ToIdleFormat(2, 1), sum.Key);
        foreach (var gate in GatesModel.GetGatesList().Where(gate => levels.Contains(gate.RequiredAccountLevel)))
            yield return new(LevelRewardKind.Gate, LocalizationModel.GetLocale("Gates/UIKEY_GATE_CONSTRUCTION_NAME", gate.Name));
        // OfType passes over the levels for which the lookup gives null.
        foreach (var airport in levels.Select(MapModel.TryGetAirportUnlockedOnCurrentLevel).OfType<AirportUpgradable>())
            yield return new(LevelRewardKind.Airport, airport.Name);
    }
}

/// <summary>A tile that shows one of them.</summary>
public class NewLevelRewardItem : Component
{
    [Authored]
    private Image _rewardImage;

    [Authored]
    private Label _rewardDescriptionText,
        _currencyValueText;

    [Authored]
    private Sprite _gateSprite,
        _airportSprite;

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    public void Show(LevelReward reward)
    {
        // The last arm serves money, the only kind that Of yields with a currency to find the icon
        // by.
        _rewardImage.Picture = reward.Kind switch
        {
            LevelRewardKind.Gate => _gateSprite,
            LevelRewardKind.Airport => _airportSprite,
            _ => ConfigsHolderModel.GetCurrencyConfig()[reward.Currency].Icon,
        };
        var label = reward.Kind == LevelRewardKind.Currency ? _currencyValueText : _rewardDescriptionText;
        (label.Text, label.Object.IsActive) = (reward.Text, true);
    }
}

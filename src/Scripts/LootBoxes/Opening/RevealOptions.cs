namespace Quillmoor.Scripts;

/// <summary>What has been given and is now to be shown, and how far the show has come.</summary>
public abstract class RevealOptions : WindowOptions
{
    /// <summary>In the order in which it was drawn.</summary>
    public List<CalculatedSlot> CalculatedReward { get; init; } = [];
    public HoldingsBeforeOpen BeforeOpen { get; init; } = new([], [], []);

    /// <summary>Called once when the window has gone, however it was closed.</summary>
    public Action? OnCompleted { get; init; }

    /// <summary>Slots that have been turned up: a window that had to make room does not show them again.</summary>
    public int Revealed { get; set; }
    public bool WasSeenToTheEnd { get; set; }

    /// <summary>One entry for each airplane, the rarest first, then one for each currency.</summary>
    public List<CalculatedSlot> Summary()
    {
        var gains = CalculatedReward.ConvertAll(slot => slot.AsTokens ?? slot);
        var cards = gains
            .Select(slot => slot.Card)
            .OfType<CalculatedCard>()
            .GroupBy(card => card.PlaneCardID)
            .Select(same => same.First() with { Count = same.Sum(card => card.Count) })
            .OrderByDescending(card => card.PlaneRarity);
        var money = gains
            .Select(slot => slot.Resource)
            .OfType<CalculatedResource>()
            .GroupBy(resource => resource.CurrencyType)
            .OrderByDescending(same => same.Key)
            .Select(same => CalculatedSlot.Of(same.Key, same.Sum(resource => resource.Count)));
        return [.. cards.Select(card => new CalculatedSlot(card, null)), .. money];
    }
}

public sealed class LootBoxOpenWindowOptions : RevealOptions
{
    public int LootBoxID { get; init; }
}

public sealed class CardRewardsWindowOptions : RevealOptions;

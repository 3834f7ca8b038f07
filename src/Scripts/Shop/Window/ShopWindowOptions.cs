namespace Quillmoor.Scripts;

/// <summary>The one item that the shop is opened for.</summary>
/// <param name="AutoUseID">Of a suitcase whose preview opens at once.</param>
/// <param name="ItemId">The tile that is scrolled to.</param>
public sealed record ShopAutouseData(SectionType AutoUseSection, int AutoUseID = -1, string ItemId = "");

/// <summary>What the shop is opened with.</summary>
public sealed class ShopWindowOptions : WindowOptions
{
    /// <summary>Where it scrolls to.</summary>
    [Authored]
    public SectionType? Section;

    /// <summary>What the player lacks: the shop says so.</summary>
    [Authored]
    public CurrencyType? Currency;

    public ShopAutouseData? AutoUse { get; set; }

    public static SectionType GetSectionByCurrency(CurrencyType currency) =>
        currency switch
        {
            CurrencyType.Soft => SectionType.Cash,
            CurrencyType.Hard => SectionType.Gems,
            CurrencyType.Keys => SectionType.Suitcase,
            CurrencyType.Token => SectionType.Tokens,
            _ => SectionType.None,
        };
}

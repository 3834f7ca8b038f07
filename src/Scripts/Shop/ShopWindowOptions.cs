namespace Quillmoor.Scripts;

/// <summary>The sections of the shop, called as the catalogue calls them.</summary>
public enum SectionType
{
    None,
    Gems,
    Builders,
    Suitcase,
    Offers,
    Tokens,
    Cash,
    TLO,
    Materials,
    Managers,
}

/// <summary>What the shop is opened with.</summary>
public sealed class ShopWindowOptions : WindowOptions
{
    /// <summary>Where it scrolls to.</summary>
    [Authored]
    public SectionType? Section;
}

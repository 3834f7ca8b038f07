namespace Quillmoor.Scripts;

/// <summary>What is being bought and unpacked. There is no shop yet, so nothing is.</summary>
public sealed class ShopManager
{
    public bool PurchaseInProgress => false;

    /// <summary>The player is opening a loot box.</summary>
    public bool LootBoxOpenWindowIsActive => false;
}

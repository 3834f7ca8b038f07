/*
 * Turns the store's purchase history into percentages. StartInitialize walks the configured
 * offers, keeps those whose ID is in the history and passes each reward to Take, which writes the
 * property that fits the reward's type. BonusesChanged is raised only when the five values differ
 * afterwards. Screens use GetManagers for the products to list and IsContainsInHistory to learn
 * whether one was bought.
 */
namespace Quillmoor.Scripts.Models;

/// <summary>What the managers that the player has hired add to times and limits, in percent. It follows from what was bought.</summary>
public sealed class ManagersModelIAP : IModel
{
    public static readonly string[] Managers = ["Manager1", "Manager2"];

    public readonly GameEvent OnTutorialChanged = new();

    /// <summary>For those who have worked out times or limits ahead.</summary>
    public readonly GameEvent BonusesChanged = new();

    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public int ConstructionTime { get; set; }
    public int BoardingTime { get; set; }
    public int RankUpTime { get; set; }
    public int DepositCapacity { get; set; }
    public int Offline { get; set; }

    /// <summary>
    /// Tuples compare by value, so a single comparison tells whether one of the five has changed.
    /// </summary>
    private (int, int, int, int, int) Bonuses => (ConstructionTime, BoardingTime, RankUpTime, DepositCapacity, Offline);

    public void StartInitialize()
    {
        // Read ahead of the loop, because Take overwrites the properties in place.
        var before = Bonuses;
        foreach (var reward in StoreModel.Config.Offers.Where(offer => IsContainsInHistory(offer.ID)).SelectMany(offer => offer.Rewards))
            Take(reward.ResourceType, reward.Amount ?? 0);
        if (Bonuses != before)
            BonusesChanged.Raise();
    }

    private void Take(eStoreResourceType? kind, int percent)
    {
        // Assigns instead of adding, so a second run does not double a bonus. If two bought offers
        // carry the same type, the later one in the config wins: 10 and then 25 leaves 25. Null
        // and other types change nothing.
        switch (kind)
        {
            case eStoreResourceType.ConstructionTime:
                ConstructionTime = percent;
                break;
            case eStoreResourceType.BoardingTime:
                BoardingTime = percent;
                break;
            case eStoreResourceType.RankUpTime:
                RankUpTime = percent;
                break;
            case eStoreResourceType.DepositCapacity:
                DepositCapacity = percent;
                break;
            case eStoreResourceType.Offline:
                Offline = percent;
                break;
        }
    }

    public APurchaseIAP[] GetManagers() =>
        [.. StoreModel.Config.GetAllPurchase().Where(product => Managers.Contains(product.ID)).OrderBy(product => product.Sibling)];

    public bool IsContainsInHistory(string id) => StoreModel.ContainsInHistory(id);

    public bool IsFloatingButtonAviable() => TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap);

    public void FinishTutorial() => OnTutorialChanged.Raise();
}

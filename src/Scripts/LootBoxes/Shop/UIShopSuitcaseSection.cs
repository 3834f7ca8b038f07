/*
 * Offers the shop's suitcases and lets the video chest stand in for the timer's chest while that
 * one is not ready. Products picks which of the two is listed and notes the choice in
 * _showsVideoChest. FollowTimer compares that note with the present state at intervals and
 * refreshes when they differ; a change of the LootBoxModel refreshes at once. Selection, by tap or
 * by AutoUse, goes through OnItemSelected.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Observer;

/// <summary>The suitcases of the shop. While the free one takes its time, the one for a video stands in its place.</summary>
public sealed class UIShopSuitcaseSection : AShopSection, IObserver<LootBoxModel>
{
    [Authored]
    private UIShopSlotView _videoTemplate;

    private bool _showsVideoChest;

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public override SectionType Type => SectionType.Suitcase;
    protected override Type Preview => typeof(SuitcasePreviewPopUp);
    private bool IsVideoChestDue => !LootBoxModel.IsTimerChestReady && LootBoxModel.IsVideoChestWaiting;

    protected override void OnEnable()
    {
        this.Observe(LootBoxModel);
        Run(FollowTimer());
    }

    public void OnObjectChanged(LootBoxModel model) => Refresh();

    /// <summary>
    /// Readiness can change by the mere passing of time, so it is polled. Comparing first spares a
    /// rebuild at each tick.
    /// </summary>
    private IEnumerator<Wait> FollowTimer()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SuitcaseButton.Rest);
            if (_showsVideoChest != IsVideoChestDue)
                Refresh();
        }
    }

    private static LootBoxChest ChestOf(APurchase product) => ((SuitcasePurchase)product).ChestInfo.Chest;

    private static bool IsVideo(APurchase product) => ChestOf(product).Source == eLootBoxSources.RewardVideo;

    protected override List<APurchase> Products()
    {
        var all = base.Products();
        var others = all.FindAll(product => !IsVideo(product));
        // Noted even if no video product is found; otherwise FollowTimer would see a difference at
        // each tick. With timer, video and key chests, the list is video and key while the video
        // is due, else timer and key.
        _showsVideoChest = IsVideoChestDue;
        return _showsVideoChest && all.Find(IsVideo) is { } video
            ? [video, .. others.Where(product => ChestOf(product).Source != eLootBoxSources.Timer)]
            : others;
    }

    protected override UIShopSlotView TemplateOf(APurchase product) => IsVideo(product) ? _videoTemplate : base.TemplateOf(product);

    public override void AutoUse(ShopAutouseData item)
    {
        if (GetItemTransform($"{item.AutoUseID}")?.Get<UIShopSlotView>() is { } slot)
            OnItemSelected(slot);
    }

    /// <summary>The first keys are kept for the lesson that explains them.</summary>
    protected override void OnItemSelected(UIShopSlotView slot)
    {
        // While the lesson is neither complete nor running, a key chest stays shut if the player
        // holds at least one key. With 0 keys the selection goes on as usual.
        bool awaitsLesson = !TutorialsManager.IsTutorialComplete(eTutorialType.BasicLootBox) && !TutorialsManager.IsRunning;
        if (
            !awaitsLesson
            || ChestOf(slot.PurchaseData).CurrencyType != CurrencyType.Keys
            || PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Keys) <= 0
        )
            base.OnItemSelected(slot);
    }
}

namespace Quillmoor.Scripts;

/// <summary>The pass in the shop, with the best that it brings.</summary>
public sealed class UIShopBattlepassSlot : UIShopSlotView
{
    [Authored]
    private List<BattlePassRewardView> _rewardViewTemplate;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    protected override void SetStaticData()
    {
        BattlePassRewardView.ShowPreview(_rewardViewTemplate, BattlePassModel.RewardPremiumPreview);
        BattlePassModel.SetPremiumShopViewed();
    }
}

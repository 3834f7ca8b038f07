/*
 * Draws rewards as a picture with an amount: the cells of the roadmap, the stacks of the premium
 * preview, and plain items whose content is supplied ready-made. Cells and stacks share one method
 * that picks text and icon by resource type; for cards of one airplane it leaves both icons empty,
 * and the airplane's own picture is drawn instead. A cell decides nothing about claiming: it is
 * built from a step's info, is told its state from outside, and passes taps on through an event.
 */
namespace Quillmoor.Scripts;

using static eStoreResourceType;

/// <summary>Shows a reward of the festival as an icon with its amount.</summary>
public abstract class BattlePassRewardBase : Component
{
    [Authored]
    private Image _rewardIconCurrency,
        _rewardIconLootbox;

    [Authored]
    private Label _rewardCount;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public InstantCashModel InstantCashModel { get; set; }

    /// <param name="amount">Of a builder: hours. Of instant cash: minutes.</param>
    protected void Show(StepReward reward, int amount)
    {
        // The amount comes separately from the reward because a stack shows the sum of many
        // rewards, while its Reward is just the first of them.
        var (text, icon) = GetVisual(reward, amount);
        bool isLarge = reward.RewardRemoteData.ResourceType is Suitcase or Cards or CardsCargo;
        // At most one of the two images gets a picture. Setting the other to null clears what an
        // earlier call left, which matters for preview views that are filled again.
        _rewardIconLootbox.Picture = isLarge && !reward.IsSpecificCard ? icon : null;
        _rewardIconCurrency.Picture = isLarge ? null : icon;
        _rewardCount.Text = text;
    }

    private (string Text, Picture? Icon) GetVisual(StepReward reward, int amount)
    {
        var (data, config) = (reward.RewardRemoteData, BattlePassModel.Config);
        // A suitcase shows its number only above one: 1 gives no text, 3 gives "3". Materials
        // without a type fall through to the last case, like unlisted types, and show neither text
        // nor icon.
        return data.ResourceType switch
        {
            eStoreResourceType.Currency => ($"{amount}", config.GetRewardCurrencyIcon(data.CurrencyType ?? default)),
            Suitcase => (amount > 1 ? $"{amount}" : "", config.GetRewardLootboxIcon(data.LootBoxType ?? default)),
            eStoreResourceType.Builder => ($"{amount}{LocalizationModel.GetLocale("Shop/UIKEY_SHOP_HOURS")}", config.BuilderSourceIcon),
            Cards or CardsCargo => ($"{amount}", config.GetRewardRarityIcon(reward.CardsData.RarityType)),
            Materials when data.MaterialsType is { } goods => (
                $"x{amount} {goods.GetLocale()}",
                WarehouseModel.GetResourceIconNoShadow(goods)
            ),
            InstantCash => (InstantCashModel.GetLocalizedTime(amount), config.GetInstantCashIconByTime(amount)),
            _ => ("", null),
        };
    }
}

/// <summary>The reward of one step on one track: waiting, to claim, taken, or behind the pass. It can be tapped in every state.</summary>
public class TleBattlePassStepReward : BattlePassRewardBase
{
    /// <summary>
    /// Raised on each tap, also when the reward is locked or taken, so listeners have to check
    /// CanCollect themselves.
    /// </summary>
    public readonly GameEvent<TleBattlePassStepReward> OnRewardTryCollect = new();

    [Authored]
    private Box _rewardFrame;

    [Authored]
    private Blend _premiumFill;

    [Authored]
    private SceneObject _isRewardChecked,
        _isRewardLocked,
        _claimHolder;

    [Authored]
    private Button _button;

    [Authored("origin")]
    public RectTransform RewardOrigin { get; private set; }
    /// <summary>
    /// Null until Init has run; Create calls it before handing the cell out.
    /// </summary>
    public StepRewardInfo Info { get; private set; } = null!;
    /// <summary>
    /// Reads the visible claim mark rather than a state of its own, so it is only as fresh as the
    /// last UpdateDynamicData.
    /// </summary>
    public bool CanCollect => _claimHolder.IsActive;

    /// <summary>The holder must be active, or the cell does not wake.</summary>
    public static TleBattlePassStepReward Create(StepRewardInfo info, Transform holder)
    {
        // The airplane template carries a subclass of the requested type, so the Init call below
        // reaches its override.
        var template = Game.Current.Resources.Get<TleBattlePassStepReward>(
            info.Reward.IsSpecificCard ? "Rows/TleBattlePassStepPlaneCard" : "Rows/TleBattlePassStepReward"
        )!;
        var cell = template.Copy(holder);
        cell.Init(info);
        return cell;
    }

    protected virtual void Init(StepRewardInfo info)
    {
        (Info, Object.Name) = (info, $"{info.Type}");
        // Cells of the free track keep the fill of their template.
        if (info.Type == BattlePassType.Premium)
            _rewardFrame.Fill = _premiumFill;
        Show(info.Reward, info.Reward.Value);
    }

    protected override void OnWake() => Hear(_button.Clicked, () => OnRewardTryCollect.Raise(this));

    /// <summary>
    /// The three marks are set independently; the caller must see to it that they don't contradict
    /// each other.
    /// </summary>
    public void UpdateDynamicData(bool locked, bool collected, bool cancollect) =>
        (_isRewardLocked.IsActive, _isRewardChecked.IsActive, _claimHolder.IsActive) = (locked, collected, cancollect);
}

/// <summary>The same for cards of one airplane, which shows itself.</summary>
public sealed class TleBattlePassStepPlaneCard : TleBattlePassStepReward
{
    [Authored]
    private AirplanePicture _rewardPlaneCard;

    [Authored]
    private PlaneClassView _rewardPlaneClass;

    protected override void Init(StepRewardInfo info)
    {
        // The base call sets the amount and leaves both icons empty, as Create picks this template
        // only for cards of one airplane.
        base.Init(info);
        var airplane = info.Reward.CardsData.PlaneID;
        _rewardPlaneCard.Show(airplane);
        _rewardPlaneClass.UpdateClassIcon(airplane.GetPlaneClass());
    }
}

/// <summary>A reward that somebody else has put into a picture and words.</summary>
public sealed class PostRewardItem : Component
{
    [Authored]
    private Image _rewardIcon;

    [Authored]
    private Label _rewardCount;

    public void SetData(Picture? icon, string count) => (_rewardIcon.Picture, _rewardCount.Text) = (icon, count);
}

/// <summary>One kind of reward that the pass brings, with the sum of the whole track.</summary>
public sealed class BattlePassRewardView : BattlePassRewardBase
{
    [Authored]
    private AirplanePicture _rewardFrame;

    [Authored]
    private PlaneClassView _rewardPlaneClass;

    public static void ShowPreview(List<BattlePassRewardView> views, List<StackRewards> preview)
    {
        // Views without a stack are hidden, and stacks without a view are dropped: 3 views with 2
        // stacks leave the third hidden.
        foreach (var (i, view) in views.Index())
        {
            view.Object.IsActive = i < preview.Count;
            if (i < preview.Count)
                view.SetVisuals(preview[i]);
        }
    }

    public void SetVisuals(StackRewards data)
    {
        // The sum is a double and can exceed an int, so it is capped before the cast: two rewards
        // of 1,500,000,000 show as 2147483647.
        Show(data.Reward, (int)Math.Min(data.Amount, int.MaxValue));
        // Set both ways, so that a view which showed an airplane before hides it for another kind.
        // The return below keeps PlaneID from being read for such rewards.
        _rewardFrame.Object.IsActive = data.Reward.IsSpecificCard;
        if (!data.Reward.IsSpecificCard)
            return;
        var airplane = data.Reward.CardsData.PlaneID;
        _rewardFrame.Show(airplane);
        _rewardPlaneClass.UpdateClassIcon(airplane.GetPlaneClass());
    }
}

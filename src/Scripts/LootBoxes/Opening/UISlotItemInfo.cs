/*
 * Draws one opened slot, either cards of an airplane or an amount of a resource, as a large card
 * and supplies the tweens that animate it. Init must come first: it stores the slot and the
 * earlier holdings that the other methods read, and hides the card. FlyIn makes the card visible
 * as its picture arrives, ShowInfoPart unfolds name, status and bar, and DrawProgress puts the bar
 * at the count from which its own CountUp runs. The base class owns the motion, while the two
 * sealed classes write the texts and choose the bar. Cards exchanged for tokens flip over, through
 * TurnInto, to a second instance.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>One slot of an opening as a large card: its picture flies in, then the rest unfolds around it.</summary>
public abstract class UISlotItemInfo : Component
{
    /// <summary>How far its parts slide, in interface units.</summary>
    private const float Aside = 90;

    [Authored]
    protected Label ItemName;

    [Authored]
    protected Label StatusLabel;

    [Authored]
    private UICardIcon _itemIcon;

    [Authored]
    private CanvasGroup _group;

    [Authored]
    private CanvasGroup _infoHolder;

    [Authored]
    private Box _infoHolderBg;

    [Authored]
    private RectTransform _count;

    /// <summary>Light behind the card, in the colour of its edge.</summary>
    [Authored]
    private Box _vfxGlow;

    [Authored]
    private RectTransform _infoGroup;

    [Authored]
    private Particles _vfxSparcles;

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    /// <summary>
    /// Empty until Init. The subclasses read Card or Resource from it without a null check, so the
    /// kind of slot must match the class.
    /// </summary>
    public CalculatedSlot SlotData { get; private set; } = new(null, null);
    public abstract UISlotProgress ProgressBar { get; }

    /// <summary>What the player had before this very slot.</summary>
    protected HoldingsBeforeOpen Before { get; private set; } = new([], [], []);
    private RectTransform Icon => (RectTransform)_itemIcon.Transform;

    /// <summary>It stays unseen until it flies in.</summary>
    public virtual void Init(CalculatedSlot slot, HoldingsBeforeOpen before)
    {
        (SlotData, Before) = (slot, before);
        _itemIcon.Init(slot);
        var colors = ConfigsHolderModel.GetLootboxConfig().GetColors(slot);
        (_infoHolderBg.Fill, _infoHolderBg.Stroke, ItemName.Lip) = (colors.Card, new(8, colors.Edge), colors.Lip);
        // Only the colour is replaced; the shadow keeps its other settings.
        _vfxGlow.Shadow = _vfxGlow.Shadow with { Color = colors.Edge };
        (_group.Alpha, _infoHolder.Alpha, _count.LocalScale) = (0, 0, Vector3.Zero);
    }

    /// <summary>Sets the bar to its start.</summary>
    public abstract void DrawProgress();

    /// <summary>
    /// The offset is measured from the picture's resting place, because the flight ends at a shift
    /// of zero. The starting pose is set as soon as this is called, but the card turns visible only
    /// when the sequence plays.
    /// </summary>
    public Tween FlyIn(Vector2 from)
    {
        // Control point of a quadratic curve that ends at zero. From (-300, 500) it lies at (-130,
        // 200), and halfway, at t = 0.5, the picture is at (-140, 225), while a straight path
        // would have it at (-150, 250).
        var bend = new Vector2(from.X + 170, from.Y * 0.4f);
        (Icon.Shift, Icon.LocalScale, Icon.LocalAngles) = (from, Vector3.Zero, new(0, 0, -30));
        return new Sequence(this)
            .Call(() => _group.Alpha = 1)
            .Append(
                Tween
                    .To(this, () => 0f, t => Icon.Shift = Vector2.Lerp(Vector2.Lerp(from, bend, t), bend * (1 - t), t), 1, 0.3f)
                    .With(Ease.OutQuad)
            )
            .Join(Icon.ScaleTo(1, 0.25f).With(Ease.OutQuad))
            .Join(Icon.RotateLocalTo(Vector3.Zero, 0.3f).With(Ease.OutSine));
    }

    /// <summary>
    /// The slides start 0.05 s apart and take 0.2 s each, so the bar settles last, 0.3 s after the
    /// start.
    /// </summary>
    public Tween ShowInfoPart()
    {
        _infoHolder.Transform.LocalScale = new(0.9f);
        return new Sequence(this)
            .Append(_infoHolder.FadeTo(1, 0.12f))
            .Join(_infoHolder.Transform.ScaleTo(1, 0.2f).With(Ease.OutBack))
            .Join(_count.ScaleTo(1, 0.2f).With(Ease.OutBack))
            .Insert(0, SlideIn(ItemName.RectTransform, -Aside))
            .Insert(0.05f, SlideIn(StatusLabel.RectTransform, Aside))
            .Insert(0.1f, SlideIn((RectTransform)ProgressBar.Transform, -Aside));
    }

    /// <summary>
    /// Puts the part aside at once and returns the tween that brings it back to a shift of zero.
    /// The sign of the offset picks the side it comes from.
    /// </summary>
    private static Tween SlideIn(RectTransform part, float from)
    {
        part.Shift = new(from, 0);
        return part.ShiftTo(Vector2.Zero, 0.2f).With(Ease.OutCubic);
    }

    /// <summary>Turns over, and on its back are the tokens.</summary>
    public Tween TurnInto(UISlotItemInfo tokens)
    {
        // Reads the slot and the holdings of the other card, so that one must have been through
        // Init already.
        tokens.DrawProgress();
        // Written after DrawProgress, which in the card class sets the status too. The other card
        // skips FlyIn and ShowInfoPart, so its information and count are put straight into their
        // final state below, at zero width.
        tokens.StatusLabel.Text = LocalizationModel.GetLocale("LootBox/EXCHANGED");
        (tokens._infoHolder.Alpha, tokens._count.LocalScale, tokens.Transform.LocalScale) = (1, Vector3.One, new(0, 1, 1));
        // The two cards swap while the first has no width, so the change isn't seen. The whole
        // turn takes 0.3 + 0.25 + 0.2 + 0.2 = 0.95 s.
        return new Sequence(this)
            .Append(ProgressBar.PunchCardsProgress(0.3f))
            .Wait(0.25f)
            .Append(Transform.ScaleTo(new Vector3(0, 1.06f, 1), 0.2f).With(Ease.InSine))
            .Call(() => (_group.Alpha, tokens._group.Alpha) = (0, 1))
            .Append(tokens.Transform.ScaleTo(1, 0.2f).With(Ease.OutSine));
    }

    public void EmitCardParticles() => _vfxSparcles.Play();

    /// <summary>Its picture and its words part to the two sides.</summary>
    public void DestroySlotItem(float seconds) =>
        new Sequence(this)
            .Append(_group.FadeTo(0, seconds).With(Ease.InQuad))
            .Join(_infoHolderBg.FadeTo(0, seconds / 2))
            .Join(_vfxGlow.FadeTo(0, seconds / 2))
            .Join(Icon.ShiftTo(new(-Aside, 0), seconds))
            .Join(_infoGroup.ShiftTo(new(Aside, 0), seconds))
            .OnComplete(() => Object.Destroy())
            .Unscaled();
}

/// <summary>Cards of one airplane, and how far they take it.</summary>
public sealed class UISlotItemInfoCard : UISlotItemInfo
{
    [Authored]
    private UISlotProgressCard _progress;

    [Authored]
    private Transform _bubbleHolder;

    /// <summary>
    /// Init indexes it directly, so each rarity that a slot can bring needs an entry.
    /// </summary>
    [Authored]
    private Dictionary<eRarityType, SceneObject> _rarityBubbles = [];

    [Authored]
    private Color _unlockedPlaneStatusColor;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    public override UISlotProgress ProgressBar => _progress;
    private eAirplaneType Airplane => SlotData.Card!.PlaneCardID;

    public override void Init(CalculatedSlot slot, HoldingsBeforeOpen before)
    {
        base.Init(slot, before);
        ItemName.Text = Airplane.GetLocale();
        _rarityBubbles[slot.Card!.PlaneRarity].Copy(_bubbleHolder);
    }

    /// <summary>
    /// Chooses between a locked airplane, one at its highest level and one that can still rise.
    /// With 8 cards held, 10 needed and 5 added, the bar starts at 8/10, calls back when the count
    /// reaches 10 and ends at 13/10.
    /// </summary>
    public override void DrawProgress()
    {
        var (held, added) = (Before.PlaneCards[Airplane], SlotData.Card!.Count);
        int level = AirplaneStarsModel.GetAirplaneLevel(Airplane);
        // Taken from the holdings before the opening, so an airplane that was locked then is drawn
        // as locked even if its purchase type has changed since.
        if (Before.PlanePurchaseType[Airplane] == ePurchaseType.Locked)
        {
            DrawStatus("2_UNLOCK");
            _progress.SetLevel(level, CardsState.Locked);
            // Must come after the status and level are drawn: it shows the starting count at once
            // and, if the cards held already suffice, runs the callback right there. Drawn later,
            // the plain status would overwrite the good news. The same holds for the upgrade
            // below.
            _progress.SetCardsProgress(held, FleetModel.GetNeededUnlockCards(Airplane), added, () => OnUnlocked(level));
            return;
        }
        bool isMax = AirplaneStarsModel.IsMaxLevel(Airplane);
        _progress.SetLevel(level, isMax ? CardsState.Max : CardsState.NotEnough);
        if (isMax)
        {
            DrawStatus("MAX_LEVEL");
            // No counts are set in this case, so on a fresh bar the added amount stays 0 and
            // CountUp leaves the blank text alone.
            _progress.SetMaxProgress();
            return;
        }
        DrawStatus("2_UPGRADE");
        _progress.SetCardsProgress(held, AirplaneStarsModel.GetCardsValueForAirplaneUpgrade(Airplane), added, OnEnoughCards);
    }

    private void OnUnlocked(int level)
    {
        DrawStatus("R_UNLOCK", isGoodNews: true);
        _progress.SetLevel(level, CardsState.Enough);
    }

    /// <summary>
    /// Enough cards are only half of the condition. If the player can't pay the tokens as well, the
    /// label keeps the plain upgrade status and no arrow appears.
    /// </summary>
    private void OnEnoughCards()
    {
        if (!PlayerMoneyModel.CanSpend(CurrencyType.Token, AirplaneStarsModel.GetTokensValueForAirplaneUpgrade(Airplane)))
            return;
        DrawStatus("R_UPGRADE", isGoodNews: true);
        _progress.SetLevel(AirplaneStarsModel.GetAirplaneLevel(Airplane), CardsState.Enough);
        _progress.ShowArrow();
    }

    /// <summary>
    /// The colour is set on each call, so a plain status turns the label white again after a good
    /// one.
    /// </summary>
    private void DrawStatus(string status, bool isGoodNews = false)
    {
        StatusLabel.Text = LocalizationModel.GetLocale($"Lootboxes/UIKEY_LOOTBOX_SLOT_STATUS_{status}");
        StatusLabel.Color = isGoodNews ? _unlockedPlaneStatusColor : Color.White;
    }
}

/// <summary>Gems, tokens, keys or cash, and how much of them the player has now.</summary>
public sealed class UISlotItemInfoResource : UISlotItemInfo
{
    private static readonly MarkerTag Marker = new("Lootbox_Resource_Reward_Item");

    [Authored]
    private UISlotProgress _progress;

    [Authored]
    private Image _currencyIcon;

    [Inject]
    public DepositModel DepositModel { get; set; }

    public override UISlotProgress ProgressBar => _progress;
    private CurrencyType Currency => SlotData.Resource!.CurrencyType;

    public override void Init(CalculatedSlot slot, HoldingsBeforeOpen before)
    {
        base.Init(slot, before);
        Object.Mark(Marker);
        string name = Currency.GetLocale(); // as within a sentence
        // Needs a name of at least one character; "gems" becomes "Gems".
        ItemName.Text = char.ToUpperInvariant(name[0]) + name[1..];
        // The key is built from the enum member's name, so Soft gives "SOFT" and renaming a member
        // changes the key. Token is the exception, with a plural key.
        string status = Currency == CurrencyType.Token ? "TOKENS" : $"{Currency}".ToUpperInvariant();
        StatusLabel.Text = LocalizationModel.GetLocale($"Lootboxes/UIKEY_LOOTBOX_CURRENCY_STATUS_{status}");
        _currencyIcon.Picture = ConfigsHolderModel.GetLootboxConfig().GetCurrencyImage(Currency);
    }

    /// <summary>
    /// Only soft currency has a limit to fill towards: 600 held and 200 added with a limit of 1000
    /// move the bar from 0.6 to 0.8. For the others 0 keeps the bar full while the number counts
    /// up.
    /// </summary>
    public override void DrawProgress() =>
        _progress.SetResourcesProgress(
            Before.Currency[Currency],
            SlotData.Resource!.Count,
            Currency == CurrencyType.Soft ? DepositModel.GetSoftCurrencyLimit() : 0
        );
}

/*
 * Shows the greeting windows and the rewards in them. On enabling, WelcomeBackBase fills its
 * fields from the options; Confirm then claims the rewards, lets the subclass act in OnConfirmed
 * and hides the window, and OnDisable reports the answer and saves the choice not to be shown
 * again. The subclasses differ in what confirming marks or opens. RewardView draws one reward, and
 * WelcomeBackSample builds the options of a popup directly, without the queue.
 */
namespace Quillmoor.Scripts;

using global::Core.Api.RemoteConfig.IAP;
using global::Core.Api.RemoteConfig.IAP.Data;
using global::Core.Api.WelcomeBackService;
using global::Core.Api.WelcomeBackService.Data;
using Quillmoor.Scripts.UI.WindowAnimations;
using Quillmoor.Scripts.UI.WindowManager;
using static AnalyticsHelper;

public sealed class WelcomeBackViewOptions : WindowOptions
{
    public WelcomeBackPopupData Data = new();
    public List<RewardRemoteData> RewardRemoteDatas = [];
    public string CustomPropertyAnalytic = "";
    public CustomDataPopup CustomDataPopup = new();
}

/// <summary>Greets a player who has come back, with what its definition says and gives.</summary>
public abstract class WelcomeBackBase : BaseAnimatedOptionsWindow<WelcomeBackViewOptions>
{
    /// <summary>
    /// Further rewards do not widen the grid.
    /// </summary>
    private const int MostColumns = 3;

    [Authored]
    private Label _titleText,
        _descriptionText,
        _uniqueButtonText;

    [Authored]
    private SceneObject _artPanel,
        _rewardPanel;

    [Authored]
    private Button _buttonConfirm;

    [Authored]
    private Grid _container;

    [Authored]
    private RewardView _rewardViewTemplate;

    /// <summary>
    /// Null from the opening until Confirm has run; OnDisable takes null for a window closed
    /// without an answer.
    /// </summary>
    private PopupResultEvent? _answer;
    /// <summary>
    /// The report begun by OpenPopup, kept so that OnDisable can close it with the answer.
    /// </summary>
    private ReportedPopup? _reported;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public WelcomeBackModel WelcomeBackModel { get; set; }

    [Inject]
    public IWelcomeBackSaveService WelcomeBackSaveService { get; set; }

    [Inject]
    public ClaimRewardSignal ClaimRewardSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        // The window must have been opened with options; without them this throws.
        var (data, rewards) = (TypedOptions!.Data, TypedOptions.RewardRemoteDatas);
        // Clears the answer of an earlier opening, which would otherwise make Confirm return at
        // once.
        _answer = null;
        _reported = AnalyticsModel.OpenPopup(
            ScreenType.welcome_back_popup,
            PopupTrigerEvent.welcome_back,
            TypedOptions.CustomPropertyAnalytic,
            data.Id
        );
        (_titleText.Text, _descriptionText.Text, _uniqueButtonText.Text) = (
            Say(data.Texts?.Title),
            Say(data.Texts?.Text),
            Say(data.Texts?.Button)
        );
        _artPanel.IsActive = !string.IsNullOrEmpty(TypedOptions.CustomDataPopup.IconArt);
        _rewardPanel.IsActive = rewards.Count > 0;
        // Kept at 1 or more even without rewards: 0 rewards give 1 column, 2 give 2, and 5 give 3.
        _container.Columns = Math.Clamp(rewards.Count, 1, MostColumns);
        _rewardViewTemplate.Fill((RectTransform)_container.Transform, rewards);
        // The close button and IsClosable both follow the one flag of the definition, so they
        // agree.
        CloseButton!.Object.IsActive = IsClosable = data.ShowDiscardButton;
        Hear(_buttonConfirm.Clicked, Confirm);
    }

    /// <summary>A backend may send words in place of terms.</summary>
    private static string Say(string? term) => string.IsNullOrEmpty(term) ? "" : Game.Current.Texts.Find(term) ?? term;

    protected override void OnDisable()
    {
        // Without options there is no popup id to save under; the base method still runs.
        if (TypedOptions?.Data is { } data)
        {
            // Must run after Confirm has set the answer, or a claim would be reported as a close.
            _reported?.Close(_answer ?? PopupResultEvent.close);
            WelcomeBackSaveService.UpdateSave(data.Id, new() { NotShowAgainToday = data.NotShowAgain });
        }
        base.OnDisable();
    }

    /// <summary>Counts once in each opening.</summary>
    public void Confirm()
    {
        // A second tap before the window is gone finds the answer set and returns, so the rewards
        // are not claimed twice.
        if (_answer != null || TypedOptions is not { } options)
            return;
        // The rewards that could be read decide: one or more make it a claim, none make it a go.
        _answer = options.RewardRemoteDatas.Count > 0 ? PopupResultEvent.claim : PopupResultEvent.go;
        if (_answer == PopupResultEvent.claim)
            Claim(options);
        OnConfirmed();
        // Comes last, because disabling the window reports the answer and needs it to be set.
        Hide();
    }

    /// <summary>In the frame in which the rewards are given, so that its mark is saved with them.</summary>
    protected abstract void OnConfirmed();

    /// <summary>
    /// Marks each reward with the greeting as its source, under the popup's id. CheckNextPopup goes
    /// along as the callback, which is how the next greeting in the queue gets its turn after a
    /// claim.
    /// </summary>
    private void Claim(WelcomeBackViewOptions options) =>
        ClaimRewardSignal.Dispatch(
            new(
                options.RewardRemoteDatas.ConvertAll(reward => new RewardInfo(reward)
                {
                    SourceCurrency = EventName.welcome_back,
                    SourceLootbox = OpenLootBoxCommand.OpenSource.WelcomeBack,
                    SourceCard = PlaneCardsOpenSource.WelcomeBack,
                    SourceID = options.Data.Id,
                }),
                WelcomeBackModel.CheckNextPopup
            )
        );
}

/// <summary>The gift that comes with each new version.</summary>
[AnalyticsScreen(ScreenType.welcome_back_popup)]
public sealed class WelcomeBackMigrationView : WelcomeBackBase
{
    /// <summary>
    /// Makes the saved version equal to the running one, so NewVersion finds nothing due until
    /// AppVersion changes.
    /// </summary>
    protected override void OnConfirmed() => WelcomeBackModel.SetLastVersionShowed();
}

/// <summary>The gift for players who were away for days.</summary>
[AnalyticsScreen(ScreenType.welcome_back_popup)]
public sealed class WelcomeBackLastOpenView : WelcomeBackBase
{
    /// <summary>
    /// Absence counts from now on, so the gift needs the full number of days again.
    /// </summary>
    protected override void OnConfirmed() => WelcomeBackModel.SetLastOpenTimeShowed();
}

/// <summary>Says that a festival is on, and leads there.</summary>
[AnalyticsScreen(ScreenType.welcome_back_popup)]
public sealed class WelcomeBackTLEReminderView : WelcomeBackBase
{
    [Authored]
    private Image _artIcon;

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public LiteAddressablesModel LiteAddressablesModel { get; set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Asked again here, as the festival may have ended while the popup waited in the queue.
        if (BattlePassModel.TleActive)
            LiteAddressablesModel.LoadTLEArt(_artIcon, null, eAssetType.Popup);
    }

    protected override void OnConfirmed()
    {
        // The festival can also end while this window is open; then no festival window follows. No
        // mark is set, because it was saved when the popup was queued.
        if (BattlePassModel.TleActive)
            OpenWindowSignal.Dispatch(TleBattlePassWindow.Request());
    }
}

/// <summary>One gift: its icon and how much of it, or the cards of an airplane.</summary>
public sealed class RewardView : UIShopRewardBaseCell
{
    [Authored]
    private SceneObject _viewCurrency,
        _viewCard;

    [Authored]
    private AirplanePicture _airplane;

    [Authored]
    private Label _countPlaneText;

    public override void Initialize(RewardRemoteData reward)
    {
        base.Initialize(reward);
        // True only for cards of one specific airplane. A reward without PlaneCard, or with cards
        // of another CardType, fails the pattern and is shown as currency.
        _viewCard.IsActive =
            reward
                is {
                    ResourceType: eStoreResourceType.Cards or eStoreResourceType.CardsCargo,
                    PlaneCard.CardType: CardRewardsTypes.SpecificID
                };
        _viewCurrency.IsActive = !_viewCard.IsActive;
        if (!_viewCard.IsActive)
            return;
        // PlaneCard cannot be null here, since the pattern above has matched.
        _airplane.Show(reward.PlaneCard!.ID);
        _countPlaneText.Text = AmountOf(reward);
    }

    protected override string TextOf(RewardRemoteData reward) => reward.ResourceType == eStoreResourceType.Suitcase ? "" : AmountOf(reward);
}

/// <summary>The built-in popup of a kind.</summary>
public sealed class WelcomeBackSample : StagedSample
{
    public WelcomeBackType Kind;

    /// <summary>Further rewards, by their ids in the catalogue, with their amounts.</summary>
    public Dictionary<string, int> More = [];

    public override WindowOptions Stage()
    {
        // Needs a readable definition of Kind; without one, RequestOf gets null and throws. The
        // cast holds because RequestOf puts WelcomeBackViewOptions there.
        var options = (WelcomeBackViewOptions)WelcomeBackModel.RequestOf(Get<WelcomeBackModel>().GetRemoteDataByType(Kind)!).WindowOptions;
        // The additions take the same way through GetRewards as the popup's own rewards, so ids
        // whose data cannot be read are logged and left out.
        options.RewardRemoteDatas.AddRange(
            WelcomeBackModel.GetRewards([
                .. More.Select(more => new ProductContent
                {
                    Id = more.Key,
                    Amount = more.Value,
                    EntityData = Get<IRemoteIAPService>().GetEntity(more.Key),
                }),
            ])
        );
        return options;
    }
}

/*
 * Draws the rows of the builders' list and animates their coming and going. The base class holds
 * the animations; the empty row adds nothing to it, while UIBuilderItem follows one job. Init
 * gives that row its job and starts a countdown, which refreshes the progress and skip price until
 * the time runs out and then shows the done button. Finishing and skipping both go out as signals
 * or popups that carry the same two callbacks, so the owner of the list learns the result and
 * decides what becomes of the row.
 */
namespace Quillmoor.Scripts.UI.Builders;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.LevelProgress;
using Quillmoor.Scripts.UI.Utils;
using static LocalizationModel;

/// <summary>A row of the builders' list, and how it comes and goes.</summary>
public abstract class ABuilderListEntry : Component
{
    /// <summary>
    /// ITEM_SPACING is added to the row's height when it collapses: a row 100 high ends with a
    /// margin of -116, so that the rows after it move up over the gap as well.
    /// </summary>
    private const float ITEM_SPACING = 16,
        LeaveTime = 0.367f,
        ComeTime = 0.467f;

    [Authored]
    private CanvasGroup _canvasGroup;

    public virtual IBuilderUser? BuildTarger => null;
    private RectTransform Rect => (RectTransform)Transform;

    /// <summary>
    /// Only fades the row: it keeps its place and still exists afterwards, so onComplete has to
    /// replace or destroy it.
    /// </summary>
    public void HideSmooth(Action onComplete)
    {
        // Set before the fade, so that a row on its way out cannot be pressed again.
        _canvasGroup.BlocksTouches = false;
        _canvasGroup.FadeTo(0, LeaveTime).With(Ease.OutCubic).Unscaled().OnComplete(onComplete);
    }

    /// <summary>Slides into the place of a row that has faded.</summary>
    public void ShowSmooth(ABuilderListEntry replaced)
    {
        // Place and width are read from the old row, so it is destroyed only at the end. With an
        // old row 600 wide, the new one starts shifted by 700 and slides to zero.
        Transform.SiblingIndex = replaced.Transform.SiblingIndex;
        Rect.Shift = new(replaced.Rect.Size.X + 100, 0);
        Rect.ShiftTo(Vector2.Zero, ComeTime).With(Ease.OutCubic).Unscaled();
        replaced.Object.Destroy();
    }

    /// <summary>The gap beside it closes too.</summary>
    public void DestroyWithScale() =>
        Tween
            .To(this, () => 0f, share => Rect.Margin = new(0, -share * (Rect.Size.Y + ITEM_SPACING), 0, 0), 1, LeaveTime)
            .With(Ease.OutQuad)
            .Unscaled()
            .OnComplete(Object.Destroy);
}

/// <summary>Stands in the list when nobody is busy.</summary>
public sealed class UIBuilderEmptyItem : ABuilderListEntry;

/// <summary>What one builder works on: how far it is and what the rest costs, or that it is done.</summary>
public sealed class UIBuilderItem : ABuilderListEntry
{
    private static readonly MarkerTag ElementMarker = new("Builders_List_Element"),
        ButtonMarker = new("Builders_List_Done_Button");

    [Authored]
    private SceneObject _elementsBlock;

    [Authored]
    private Label _itemTitle,
        _statusText,
        _progressTime;

    [Authored]
    private Caption _statusIcon;

    [Authored]
    private UIProgressBar _progressSlider;

    [Authored]
    private UIElementButtonPrice _skipButton;

    [Authored]
    private Button _doneButton;

    [Authored]
    private Edge _doneStroke;

    [Authored]
    private Blend _doneFill;
    private IBuilderUser _builderUser = null!;
    /// <summary>
    /// Init wraps the list's callbacks so that they already know this row. The done button and the
    /// skip popups all pass on this same pair.
    /// </summary>
    private Action? _onBuildFinish,
        _onBuildFail;

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public BuilderDataResolver Resolver { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public FinishConstructionSignal FinishConstructionSignal { get; set; }

    public override IBuilderUser BuildTarger => _builderUser;

    protected override void OnWake() => Hear(_doneButton.Clicked, Finish);

    /// <summary>
    /// Has to be called before the row is of use: until then there is no job, and the done button
    /// would send off a request without one.
    /// </summary>
    public void Init(IBuilderUser builderUser, Action<UIBuilderItem> onBuildFinish, Action<UIBuilderItem> onBuildFail)
    {
        (_builderUser, _onBuildFinish, _onBuildFail) = (builderUser, () => onBuildFinish(this), () => onBuildFail(this));
        (_itemTitle.Text, _statusIcon.Icon) = (Resolver.Name(builderUser), Resolver.Icon(builderUser));
        _statusText.Text = GetLocale(
            builderUser.PurchaseType == ePurchaseType.Purchased ? "TopBar/KEY_TOPBAR_RANKING_UP_TEXT" : "TopBar/KEY_TOPBAR_BUILDING_TEXT"
        );
        _skipButton.SetCallback(AskToSkip);
        // Comes last, since a job with no time left goes straight to the done state, whose status
        // text could otherwise be overwritten by the one above.
        Run(CountDown());
    }

    private IEnumerator<Wait> CountDown()
    {
        // Starting from -1 makes the first pass write the texts even when less than a second is
        // left. After that they change only with the whole second: 12.9 writes, 12.1 does not,
        // 11.9 does. The bar moves in every frame.
        for (int written = -1; _builderUser.CurrentTimeBuilding is > 0 and var left; written = (int)left)
        {
            _progressSlider.Progress = _builderUser.TimeSlider();
            if ((int)left != written)
            {
                _progressTime.Text = left.ToHumanTimeFormat();
                _skipButton.SetPrice(CurrencyType.Hard, BuildersModel.CalcBuildSkipPrice(left));
            }
            yield return Wait.Frame;
        }
        if (_builderUser.UpgradeState != eUpgradeState.Finished) // else it was skipped, and the row is on its way out
            SetupDoneState();
    }

    private void SetupDoneState()
    {
        (_skipButton.Object.IsActive, _doneButton.Object.IsActive) = (false, true);
        (_progressSlider.Progress, _progressSlider.Fill, Get<Box>()!.Stroke) = (1, _doneFill, _doneStroke);
        _statusText.Text = GetLocale("TopBar/KEY_TOPBAR_GENERIC_COMPLETATION_TEXT");
        // Ranks count from zero, so a CurrentRank of 2 is shown as 3. A first construction, or a
        // rank below zero, leaves the text empty.
        _progressTime.Text = _builderUser is { PurchaseType: ePurchaseType.Purchased, CurrentRank: >= 0 }
            ? GetLocale("Builders/UIKEY_BUILDERS_LIST_RANK", _builderUser.CurrentRank + 1)
            : "";
        // The marks are set only while some tutorial runs and the one about the build menu is not
        // yet complete.
        if (!TutorialsManager.IsRunning || TutorialsManager.IsTutorialComplete(eTutorialType.BuildMenu))
            return;
        _elementsBlock.Mark(ElementMarker);
        _doneButton.Object.Mark(ButtonMarker);
    }

    /// <summary>
    /// The row does not change here; it waits for one of the callbacks to tell the list how the
    /// request ended.
    /// </summary>
    private void Finish() =>
        FinishConstructionSignal.Dispatch(
            new()
            {
                BuilderUser = _builderUser,
                OnSuccess = _onBuildFinish,
                OnFail = _onBuildFail,
                ButtonTransform = _doneButton.Transform,
            }
        );

    private void AskToSkip()
    {
        // The order decides the popup: a facility gets the construction window, a gate not yet
        // bought gets the unlocking one. A gate that is already purchased falls through to the
        // ranking window, like the remaining kinds of job.
        if (_builderUser is FacilityData facility)
            Open<ConstructionPopup>(
                new ConstructionOptions
                {
                    FacilityData = facility,
                    OpenedFromBuildersList = true,
                    OnSkipSuccessCallback = _onBuildFinish,
                    OnSkipFailCallback = _onBuildFail,
                }
            );
        else if (_builderUser is GateUpgradable { IsGatePurchased: false } gate)
            Open<GateUnlockPopup>(new GateUnlockPopup.Options(gate, true, false, _onBuildFinish, _onBuildFail));
        else
            Open<RankingUpPopup>(
                new RankingUpPopupOptions
                {
                    IsFromBuildersList = true,
                    TargetUpgradable = _builderUser,
                    OnSkipSuccessCallback = _onBuildFinish,
                    OnSkipFailCallback = _onBuildFail,
                }
            );
    }

    /// <summary>One of the same kind that is open below the list gives way without moving.</summary>
    private void Open<T>(WindowOptions options)
        where T : BaseWindow
    {
        // Stays None unless the open popup is a T that has its options. In that case both windows
        // get Instant, the old one through its own options, so that neither is animated while they
        // change places.
        var animation = AnimationOptions.None;
        if (WindowsModel.GetOpenWindows(WindowLayers.Popup) is T { OpenOptions: { } below })
            below.AnimationOptions = animation = AnimationOptions.Instant;
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(T),
                WindowOptions = options,
                QueueOptions = QueueOptions.Force,
                IsShadingEnabled = false,
                AnimationOptions = animation,
            }
        );
    }
}

/*
 * Shows one airplane as a card, filled by SetItem from the airplane's data, its config and the
 * models. Nothing here listens for changes, so SetItem has to be called again before they show.
 * State sums up purchase and rank, and SetUnlockCards turns it into the badge, lock, arrow and
 * progress bar. A tap clears the mark of a new airplane, if it has one, and then asks for the
 * details popup.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.UI.Utils;

/// <summary>An airplane's card in the collection. A tap opens its details.</summary>
public sealed class PlaneModelItem : Component
{
    [Authored]
    private AirplanePicture _airplaneFrameImage;

    [Authored]
    private PlaneClassView _classView;

    [Authored]
    private PlaneItemStars _starsPanel;

    [Authored]
    private UIProgressBar _progressFill;

    [Authored]
    private Box _levelContainerImage;

    [Authored]
    private Label _airplaneName,
        _levelText,
        _cardsProgressText;

    [Authored]
    private SceneObject _lockIcon,
        _canUpgradeArrow,
        _cardsProgressBar,
        _maxLevelProgressBar,
        _autocollectEnabled,
        _newPlaneMarker;

    [Authored]
    private Transform _content;

    [Authored]
    private Button _infoButton;

    private Tween? _highlight;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    /// <summary>
    /// Null until the first SetItem, so PlaneId and State can be read only after it.
    /// </summary>
    public AirplaneData Airplane { get; private set; } = null!;
    public int PlaneId => Airplane.AirplaneId;

    /// <summary>
    /// Worked out anew at each read. The order matters: an airplane not yet bought is Locked before
    /// its rank is looked at, and one at the top level is Max without asking whether it can rank
    /// up.
    /// </summary>
    public CardsState State =>
        !Airplane.IsPurchased ? CardsState.Locked
        : AirplaneStarsModel.IsMaxLevel(Airplane.AirplaneType) ? CardsState.Max
        : FleetModel.CanRankUpAirplane(Airplane.AirplaneType) ? CardsState.Enough
        : CardsState.NotEnough;

    protected override void OnEnable() => Hear(_infoButton.Clicked, OnInfoButtonClickHandler);

    /// <summary>
    /// Stops a throb that is still running and restores the scale, so the card does not come back
    /// enlarged.
    /// </summary>
    protected override void OnDisable() => EndHighlight();

    public void SetItem(AirplaneData airplane)
    {
        Airplane = airplane;
        var config = FleetModel.GetAirplaneConfig(airplane.AirplaneType)!;
        (Object.Name, _airplaneName.Text) = ($"{airplane.AirplaneType}", config.AirplaneName);
        _airplaneFrameImage.Show(airplane.AirplaneType, config.AirplaneRarity, airplane.IsPurchased, airplane.Stars);
        // The class is worth showing only when the fleet has cargo airplanes to tell apart from
        // passenger ones.
        _classView.Object.IsActive = FleetModel.HasAnyPlaneOfClass(eAirplaneClass.Cargo);
        _classView.UpdateClassIcon(airplane.AirplaneClass);
        _starsPanel.Object.IsActive = airplane is { IsPurchased: true, IsCargo: false };
        _starsPanel.InitStars(airplane.Stars);
        (_autocollectEnabled.IsActive, _newPlaneMarker.IsActive) = (
            airplane is { IsPurchased: true, IsPlaneAutocollect: true },
            airplane.IsNewPurchased
        );
        SetUnlockCards(State);
    }

    private void SetUnlockCards(CardsState state)
    {
        bool isLocked = state == CardsState.Locked;
        state.PaintBadge(_levelContainerImage, _levelText);
        (_levelText.Text, _levelText.Object.IsActive, _lockIcon.IsActive) = ($"{Airplane.Level}", !isLocked, isLocked);
        (_canUpgradeArrow.IsActive, _cardsProgressBar.IsActive, _maxLevelProgressBar.IsActive) = (
            state == CardsState.Enough,
            state != CardsState.Max,
            state == CardsState.Max
        );

        // The same cards count towards two goals: the unlocking while the airplane is locked, and
        // its next upgrade after that. With 12 cards and 20 needed the text reads 12/20.
        int cards = Airplane.GetUnlockCards(),
            needed = isLocked
                ? FleetModel.GetNeededUnlockCards(Airplane.AirplaneType)
                : AirplaneStarsModel.GetCardsValueForAirplaneUpgrade(Airplane.AirplaneType);
        (_progressFill.Progress, _cardsProgressText.Text) = (AirplaneLooks.Share(cards, needed), $"{cards}/{needed}");
        AirplaneLooks.PaintBar(_progressFill, _cardsProgressText, state == CardsState.Enough);
    }

    /// <summary>After one beat it throbs for so many.</summary>
    public void Highlight(int loops, float seconds)
    {
        EndHighlight();
        // Two loops in 1.5 seconds make beats of 0.75: one beat of waiting, then two throbs, 2.25
        // seconds in all.
        _highlight = _content.PunchScale(new(0.1f), seconds / loops, 1, 1).Delay(seconds / loops).Repeat(loops).Unscaled();
    }

    private void EndHighlight()
    {
        _highlight?.Kill();
        // A killed tween can leave the content at any scale between beats, so it is set back by
        // hand.
        _content.LocalScale = Vector3.One;
    }

    private void OnInfoButtonClickHandler()
    {
        if (Airplane.IsNewPurchased)
        {
            // The inner assignment hides the marker and passes the same false on to the airplane;
            // SaveData follows so that the new state is what gets saved.
            Airplane.SetNewPurchasedState(_newPlaneMarker.IsActive = false);
            Airplane.SaveData();
        }
        OpenWindowSignal.Dispatch(AirplaneDetailsPopUp.Request(PlaneId));
    }
}

/*
 * Draws the closing page of an opening. RevealSummary.Prepare makes a UICardIcon for each entry
 * and shrinks everything to nothing, Show returns the tween that lets them grow one after another,
 * and OnDisable removes them. Prepare has to come before Show, which animates the icons it finds
 * in _slotIcons. UICardIcon fills itself from one slot and switches its parts between airplane and
 * currency.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;

/// <summary>"All yours!": a small icon for each airplane and each currency, and the button that ends the opening.</summary>
public sealed class RevealSummary : Component
{
    /// <summary>
    /// Seconds: how long one thing grows, and how far apart the icons start.
    /// </summary>
    private const float Pop = 0.2f,
        Step = 0.075f;

    [Authored]
    private Transform _youGotText;

    [Authored]
    private Grid _iconSlotsContainer;

    [Authored]
    private Transform _done;

    [Authored]
    private UICardIcon _slotIcon;

    private readonly List<UICardIcon> _slotIcons = [];

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    /// <summary>Nothing is seen yet. Many icons stand closer and smaller, to leave the suitcase its room.</summary>
    public void Prepare(List<CalculatedSlot> entries)
    {
        // Fills rows evenly where it can: 4 entries stand two by two, 6 in two rows of three. With
        // no entries there is still one column.
        int columns = entries.Count switch
        {
            <= 3 => Math.Max(1, entries.Count),
            4 => 2,
            <= 6 => 3,
            <= 12 => 4,
            _ => 5,
        };
        _iconSlotsContainer.Columns = columns;
        // Up to three columns keep full size; four shrink to about 0.76 and five to 0.61, so the
        // row stays about as wide as three full icons.
        _iconSlotsContainer.Transform.LocalScale = new(Math.Min(1, 3.05f / columns));
        _youGotText.LocalScale = _done.LocalScale = Vector3.Zero;
        // Inactive and not just shrunk, until Show switches it on.
        _done.Object.IsActive = false;
        foreach (var entry in entries)
        {
            var icon = _slotIcon.Copy(_iconSlotsContainer.Transform);
            icon.Init(entry);
            icon.Transform.LocalScale = Vector3.Zero;
            _slotIcons.Add(icon);
        }
    }

    public Tween Show()
    {
        _done.Object.IsActive = true;
        // The text starts together with the first icon, and the button with the last. With 4 icons
        // the starts run from 0.075 to 0.3 seconds, and all is done at 0.5.
        var show = new Sequence(this).Insert(Step, Grow(_youGotText));
        foreach (var (i, icon) in _slotIcons.Index())
            show.Insert((i + 1) * Step, () => SoundServicesModel.PlaySound(Sounds.GachaCardsIntro))
                .Insert((i + 1) * Step, Grow(icon.Transform));
        return show.Insert(_slotIcons.Count * Step, Grow(_done));
    }

    private static Tween Grow(Transform thing) => thing.ScaleTo(1, Pop).With(Ease.OutBack);

    protected override void OnDisable()
    {
        // The list is emptied too, or the next Show would animate destroyed icons.
        _slotIcons.ForEach(icon => icon.Object.Destroy());
        _slotIcons.Clear();
    }
}

/// <summary>The picture of a slot and its amount: an airplane on the ground of its rarity, or a currency.</summary>
public sealed class UICardIcon : Component
{
    [Authored]
    private Box _itemFrame;

    [Authored]
    private Portrait _itemAirplaneImage;

    [Authored]
    private Image _itemResourceImage;

    [Authored]
    private Label _itemCount;

    /// <summary>With the stripes of its rarity, where no word tells it.</summary>
    [Authored]
    private AirplanePicture? _planeFrame;

    [Authored]
    private PlaneClassView _planeClass;

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    public CalculatedSlot? SlotInfo { get; private set; }

    public void Init(CalculatedSlot slot)
    {
        var config = ConfigsHolderModel.GetLootboxConfig();
        (SlotInfo, _itemFrame.Fill) = (slot, config.GetColors(slot).Frame);
        // Both kinds of picture are set either way, so an icon filled again keeps nothing of the
        // other kind.
        _itemResourceImage.Object.IsActive = slot.Card == null;
        _itemAirplaneImage.Object.IsActive = slot.Card != null;
        _planeFrame?.Object.IsActive = slot.Card != null;
        _planeClass.Object.IsActive = slot.Card != null;
        // A card goes before a resource. Money is rounded down before it is formatted, so 12.9
        // counts as 12.
        if (slot.Card is { } card)
        {
            _planeFrame?.ShowRarity(card.PlaneRarity);
            _planeClass.UpdateClassIcon(card.AirplaneClass);
            (_itemAirplaneImage.Model, _itemCount.Text) = (AirplanePicture.ModelOf(card.PlaneCardID), $"x{card.Count}");
        }
        else if (slot.Resource is { } money)
            (_itemResourceImage.Picture, _itemCount.Text) = (
                config.GetCurrencyImage(money.CurrencyType),
                $"x{Math.Floor(money.Count).ToIdleFormat(2, 1)}"
            );
    }
}

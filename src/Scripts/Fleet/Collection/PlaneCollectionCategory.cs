/*
 * Holds one card for each airplane of a category and keeps the cards in the chosen order.
 * InitCategory brings them in line with the airplanes it is given, and SmoothSortCards only
 * reorders them and animates the difference. Both end up in Arrange, which sorts the list and then
 * makes the order of the transforms follow it.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>One part of the collection: its name, and its cards in their order.</summary>
public sealed class PlaneCollectionCategory : Component
{
    private const float SortTime = 0.5f;

    private static readonly MarkerTag Marker = new("Basic_Airplane_Item");

    private List<PlaneModelItem> _cards = [];

    [Authored]
    private PlaneModelItem _planeModelPrefab;

    [Authored]
    private Label _categoryTitleText,
        _count;

    [Authored]
    private Transform _categoryContentArea;

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Authored]
    public AircraftCollectionCategory Category { get; private set; }

    public IReadOnlyList<PlaneModelItem> Cards => _cards;

    /// <summary>Each airplane keeps its card for as long as it belongs here. Without any, the category is hidden.</summary>
    /// <param name="total">Of all categories.</param>
    public void InitCategory(IEnumerable<AirplaneData> airplanes, int total, ePlaneSortingType sorting)
    {
        // Copied once, because the sequence may be a lazy filter and is gone through several times
        // below.
        var members = airplanes.ToList();
        Object.IsActive = members.Count > 0;
        _categoryTitleText.Text = Category.GetLocale();
        _count.Text = Category == AircraftCollectionCategory.Unlocked ? $"{members.Count}/{total}" : "";

        // FindAll returns a list of its own, so taking cards out of _cards inside the loop does
        // not disturb the iteration.
        foreach (var card in _cards.FindAll(card => !members.Contains(card.Airplane)))
        {
            _cards.Remove(card);
            card.Object.DestroyNow();
        }
        // Kept cards are filled again as well, which is how changed levels and card counts reach
        // the screen.
        foreach (var airplane in members)
            (_cards.Find(card => card.Airplane == airplane) ?? AddCard()).SetItem(airplane);
        Arrange(sorting);
    }

    private PlaneModelItem AddCard()
    {
        _cards.Add(_planeModelPrefab.Copy(_categoryContentArea));
        return _cards[^1];
    }

    /// <summary>The cards glide to their new places.</summary>
    public void SmoothSortCards(ePlaneSortingType sorting)
    {
        // Measured before the running glides are killed, so a card caught halfway sets off from
        // where it is seen and does not jump.
        var before = _cards.Select(card => (RectTransform)card.Transform).ToDictionary(card => card, card => card.LocalPosition);
        foreach (var card in before.Keys)
        {
            Game.Current.Tweens.Kill(card);
            card.Shift = Vector2.Zero;
        }
        Arrange(sorting);
        foreach (var (card, place) in before)
        {
            // A card seen at x = 100 whose new place is 300 gets a shift of -200, which looks
            // unmoved, and then glides to 0.
            card.Shift = (place - card.LocalPosition).AsVector2();
            card.ShiftTo(Vector2.Zero, SortTime).Unscaled();
        }
    }

    private void Arrange(ePlaneSortingType sorting)
    {
        // Tuples compare from left to right and true ranks above false, so descending order by
        // type puts the chosen class first, then the higher rarity. The other class stays in the
        // list, behind it.
        _cards = [.. ApplySort(sorting)];
        // Moving each card to the end in turn leaves the transforms in the order of the list.
        _cards.ForEach(card => card.Transform.MoveToLast());
        if (
            TutorialsManager.IsTutorialActive(eTutorialType.RankUpAirplane)
            && _cards.Find(card => card.Airplane.AirplaneType == TutorialsManager.ActiveTutorialAirplane) is { } taught
        )
        {
            taught.Object.Mark(Marker);
            // Only the transform moves to the front; the card's index in _cards stays as sorted.
            taught.Transform.MoveToFirst();
        }
    }

    /// <summary>Cards that are equal in it keep the order that they had.</summary>
    private IEnumerable<PlaneModelItem> ApplySort(ePlaneSortingType sorting) =>
        sorting switch
        {
            ePlaneSortingType.ByLevel => _cards.OrderByDescending(card =>
                (card.Airplane.Level, card.Airplane.GetUnlockCards(), RarityOf(card))
            ),
            ePlaneSortingType.ByRarity => _cards.OrderByDescending(card =>
                (RarityOf(card), card.Airplane.IsPurchased ? card.Airplane.Level : card.Airplane.GetUnlockCards())
            ),
            _ => _cards
                .OrderByDescending(card => (card.Airplane.IsCargo == (sorting == ePlaneSortingType.ByTypeCargo), RarityOf(card)))
                .ThenBy(card => card.Airplane.AirplaneType.GetLocale(), StringComparer.InvariantCulture),
        };

    private eRarityType RarityOf(PlaneModelItem card) => AirplaneStarsModel.GetPlaneRarity(card.Airplane.AirplaneType);
}

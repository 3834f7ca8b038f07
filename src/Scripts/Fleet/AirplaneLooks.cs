/*
 * Gives levels, cards, rarities, classes and stars the same look wherever they are shown. The
 * static painters colour controls that a caller hands in and keep no state. The small components
 * hold their own authored parts and are told what to show, except that a RarityLabel with an
 * authored rarity paints itself on waking.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.Utils;

/// <summary>How far an airplane's cards have brought it.</summary>
public enum CardsState
{
    Locked,
    NotEnough,
    Enough,
    Max,
}

/// <summary>The colours that all screens give to levels and cards.</summary>
public static class AirplaneLooks
{
    /// <summary>
    /// NotEnough has no arm of its own and takes the last one. Only Max gets dark text.
    /// </summary>
    public static void PaintBadge(this CardsState state, Box badge, Label level)
    {
        badge.Fill = Blend.Parse(
            state switch
            {
                CardsState.Locked => "#E1EAF3",
                CardsState.Enough => "mint",
                CardsState.Max => "sun",
                _ => "#3B618F > #1F3A5F",
            }
        );
        level.Color = Color.Parse(state == CardsState.Max ? "navy" : "white");
    }

    /// <summary>
    /// Sets colours alone; the bar's length and the count's text are up to the caller.
    /// </summary>
    public static void PaintBar(UIProgressBar bar, Label count, bool isEnough) =>
        (bar.Fill, count.Color) = (
            Blend.Parse(isEnough ? "#47D79C > #22BF82" : "#4DBBF6 > #2A9BE6"),
            Color.Parse(isEnough ? "mintText" : "slate")
        );

    /// <summary>From 0 to 1.</summary>
    public static float Share(int cards, int needed) => Math.Clamp((float)cards / Math.Max(1, needed), 0, 1);
}

/// <summary>A rarity's stripes and its name, on its colour.</summary>
public sealed class RarityLabel : Component
{
    /// <summary>None: code says which.</summary>
    [Authored]
    private eRarityType? _rarity;

    [Authored]
    private Box _ground;

    [Authored]
    private Label _text;

    [Authored]
    private SceneObject _two,
        _three;

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    protected override void OnWake()
    {
        if (_rarity is { } rarity)
            Show(rarity);
    }

    /// <summary>
    /// The comparisons rely on the order of eRarityType: Rare switches on the second stripe, Epic
    /// the second and third. The name's key is put in capitals by invariant rules, so it is the
    /// same under any device language.
    /// </summary>
    public void Show(eRarityType rarity)
    {
        (_ground.Fill, _text.Text) = (
            ConfigsHolderModel.GetAirplanesRarityConfig().GetAirplaneRarityDarlerColor(rarity),
            $"@Common/UIKEY_COMMON_{rarity.ToString().ToUpperInvariant()}"
        );
        (_two.IsActive, _three.IsActive) = (rarity >= eRarityType.Rare, rarity >= eRarityType.Epic);
    }
}

/// <summary>Whether an airplane carries people or goods.</summary>
public sealed class PlaneClassView : Component
{
    [Authored]
    private Image _classIconImage;

    [Authored]
    private Dictionary<eAirplaneClass, Sprite> _planeClasses = [];

    /// <summary>
    /// A class without an entry clears the picture instead of throwing.
    /// </summary>
    public void UpdateClassIcon(eAirplaneClass planeClass) => _classIconImage.Picture = _planeClasses.GetValueOrDefault(planeClass);
}

/// <summary>The stars that an airplane has earned.</summary>
public sealed class PlaneItemStars : Component
{
    [Authored]
    private SceneObject[] _stars = [];

    /// <summary>
    /// A count of 3 lights the stars 0, 1 and 2. A count of 0 or less lights none, and one beyond
    /// the array lights them all.
    /// </summary>
    public void InitStars(int count)
    {
        foreach (var (index, star) in _stars.Index())
            star.IsActive = index < count;
    }
}

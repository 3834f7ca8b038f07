namespace Core.TutorialSystem;

using System.Numerics;

/// <summary>A ring that follows a part of the interface, moved and grown by so many units.</summary>
public readonly record struct HighlighterOptions(RectTransform Target, Vector2 Offset, Vector2 OverlapSize);

/// <summary>What the hand and its ring show without asking for it: a place in window pixels, and units and degrees by which they are moved.</summary>
/// <param name="Order">Of the canvas that they stand on; none: the lesson's own.</param>
public readonly record struct Pointing(Rect Window, Vector2 PointerOffset, Vector2 PulseOffset, float Rotation, bool Flip, int? Order);

/// <summary>All that a tutorial shows: darkness with a lit place, the ring and the hand at it, and the guide, who keeps clear of them.</summary>
public sealed class TutorialOverlay : Component
{
    private const float FadeSeconds = 0.2f,
        LongestGlide = 0.6f,
        RingWidth = 10,
        OuterLine = 16, // from the ring
        Rounding = 34,
        TapDepth = 12;

    /// <summary>Units that stay free above a target for the speech's tip, and below it for the hand.</summary>
    private const float Above = 72,
        Below = 130,
        NavigationBar = 150;

    /// <summary>Degrees by which the finger is turned when it comes from below, and from the side.</summary>
    private const float Upright = 16,
        Sideways = 118;

    [Authored]
    private SceneObject _content;

    [Authored]
    private Spotlight _dark;

    [Authored]
    private RectTransform _highlighter,
        _ring,
        _hand,
        _finger;

    [Authored]
    private Color _darkness;

    private readonly List<LitPlace> _places = [];
    private Vector2? _awaited;
    private double _latestSpeech;
    private Color? _mask;
    private Color _shade;

    [Authored]
    public TutorialGuide Guide { get; private set; } = null!;

    /// <summary>What a step has brought along to point with.</summary>
    [Authored]
    public StepPointer StepPointer { get; private set; } = null!;

    /// <summary>In window pixels.</summary>
    public Rect? Lit { get; private set; }

    /// <summary>What is lit is to be tapped.</summary>
    public bool IsInteractable { get; private set; }

    /// <summary>A tap anywhere leads on.</summary>
    public bool AsksForAnyTap { get; set; }

    /// <summary>Of the screen while nothing is masked.</summary>
    public Color? Shading { get; set; }
    public HighlighterOptions? Highlighted { get; set; }
    public Pointing? Pointing { get; set; }

    /// <summary>Something that is not the game's own lies over it, such as a video or the store's question.</summary>
    public bool IsCovered =>
        Game.Current.Interface.Pointers.HitsAt(Game.Current.Screen.Size / 2) is [var top, ..]
        && top.Object.GetAbove<Canvas>()?.Top is { Space: CanvasSpace.Screen } canvas
        && canvas.Order > Get<Canvas>()!.Order;

    private RectTransform Area => (RectTransform)_content.Transform;

    public void Open()
    {
        (_content.IsActive, _shade, Shading, Highlighted, Pointing) = (true, _darkness with { A = 0 }, null, null, null);
        Unmask();
        Guide.Open();
    }

    public void Close()
    {
        Guide.Close();
        _content.IsActive = false;
    }

    /// <summary>Something is about to be lit; the guide waits for it.</summary>
    /// <param name="color">None: the usual darkness.</param>
    public void Mask(Color? color, bool isInteractable, bool letsThrough) =>
        (_mask, IsInteractable, _dark.LetsThrough) = (color ?? _darkness, isInteractable, letsThrough);

    public void Unmask()
    {
        (_mask, IsInteractable) = (null, false);
        Light(null, []);
    }

    /// <summary>In window pixels. The ring around the target stays on the screen.</summary>
    public void Light(Rect? target, IEnumerable<Rect> others)
    {
        var screen = new Rect(Vector2.Zero, Game.Current.Screen.Size);
        Lit = target?.Shared(screen.Grown(-RingWidth * Canvas.Scale(screen.Size)));
        _places.Clear();
        if (Lit is { } lit)
            _places.Add(new(lit, Rounding));
        foreach (var other in others.Where(other => !_places.Exists(place => place.Window.Overlaps(other))))
            _places.Add(new(other, Rounding, IsOnlySeen: true));
    }

    protected override void OnSettle()
    {
        if (!_content.IsActive)
            return;
        Fade();
        _dark.Light([.. _places]);
        Rect? place =
            Lit is { } lit ? Local(lit)
            : Pointing is { } shown ? Local(shown.Window)
            : null;
        Follow(Pointing);
        Surround(
            _ring,
            StepPointer.HasPulse ? null
                : place is { } ringed && Lit == null ? new Rect(ringed.Min + Pointing!.Value.PulseOffset, ringed.Size)
                : place
        );
        Surround(_highlighter, HighlightedPlace());
        if (Guide.HasWords && (place != null || _mask == null) && (Guide.Object.IsActive || IsAtRest(place)))
            PlaceGuide(place);
        bool points = Lit == null && place != null;
        _hand.Object.IsActive =
            !StepPointer.HasPointer
            && (IsInteractable || points ? place != null : AsksForAnyTap && Guide.Object.IsActive && Guide.IsPrinted);
        SetOrder(_hand.Object, points ? Pointing?.Order : null);
        SetOrder(_ring.Object, points ? Pointing?.Order : null);
        if (points && Pointing is { } pointing)
            MoveHand(place!.Value.Center + pointing.PointerOffset, pointing.Flip ? -1 : 1, Upright + pointing.Rotation);
        else if (IsInteractable && place != null)
            PointAt(place.Value);
        else
            MoveHand(Guide.Corner, 1, Upright, size: 0.62f);
    }

    /// <summary>While the camera still brings the target into place, nobody knows where the guide has room.</summary>
    private bool IsAtRest(Rect? place)
    {
        if (_awaited == null)
            _latestSpeech = Time.UnscaledNow + LongestGlide;
        bool isAtRest =
            place is not { Center: var center }
            || Time.UnscaledNow >= _latestSpeech
            || _awaited is { } before && Vector2.Distance(before, center) < 1;
        _awaited = isAtRest ? null : place?.Center;
        return isAtRest;
    }

    private void Follow(Pointing? pointing)
    {
        StepPointer.Object.IsActive = pointing != null;
        if (pointing is not { } shown)
            return;
        ((RectTransform)StepPointer.Transform).AnchoredPosition = Local(shown.Window).Center;
        SetOrder(StepPointer.Object, shown.Order);
    }

    /// <param name="order">Among all canvases; none: with the rest of the lesson.</param>
    internal static void SetOrder(SceneObject part, int? order)
    {
        if ((part.Get<Canvas>() ?? (order == null ? null : part.Add<Canvas>())) is { } canvas)
            (canvas.OverridesOrder, canvas.Order) = (order != null, order ?? 0);
    }

    private void Fade()
    {
        var goal = _mask ?? Shading ?? Color.Clear;
        float step = Time.UnscaledFrame / FadeSeconds;
        _dark.Color = _shade = (goal.A > 0 ? goal : _shade) with { A = Math.Clamp(goal.A, _shade.A - step, _shade.A + step) };
    }

    private Rect Local(Rect window) => Rect.Between(Local(window.Min), Local(window.Max));

    private Vector2 Local(Vector2 window) => Game.Current.Interface.ToLocal(Area, window)!.Value - Area.Rect.Center;

    private Rect? HighlightedPlace()
    {
        if (Highlighted is not var (target, offset, overlap) || target.Alive() is not { Object.IsActiveInScene: true })
            return null;
        var area = Local(Game.Current.Interface.AreaOf(target));
        return new(area.Min + offset - overlap / 2, area.Size + overlap);
    }

    /// <summary>The ring's outer line gives way to the edge of the screen.</summary>
    private void Surround(RectTransform ring, Rect? place)
    {
        ring.Object.IsActive = place != null;
        if (place is not { } inside)
            return;
        var outside = inside.Grown(RingWidth + OuterLine).Shared(Local(new Rect(Vector2.Zero, Game.Current.Screen.Size)));
        var outerLine = (RectTransform)ring.Children[0];
        ring.AnchoredPosition = inside.Center;
        ring.SetSize(inside.Width + 2 * RingWidth, inside.Height + 2 * RingWidth);
        outerLine.AnchoredPosition = outside.Center - inside.Center;
        outerLine.SetSize(outside.Width, outside.Height);
    }

    /// <summary>The hand comes from the side that has room for it; from below, unless the screen ends there.</summary>
    private void PointAt(Rect place)
    {
        float length = _finger.Rect.Height,
            side = place.Center.X + length > Area.Rect.Width / 2 ? -1 : 1,
            inwards = MathF.Min(place.Width / 4, 110);
        if (IsAtLowerEdge(place))
            MoveHand(place.Center + new Vector2(side * inwards, place.Height / 4), side, Sideways);
        else
            MoveHand(place.Center + new Vector2(side * inwards, -place.Height / 4), side, Upright);
    }

    private bool IsAtLowerEdge(Rect place) => place.Y + place.Height / 4 - _finger.Rect.Height < -Area.Rect.Height / 2;

    /// <param name="tip">Where the finger touches.</param>
    private void MoveHand(Vector2 tip, float side, float degrees, float size = 1)
    {
        float back = TapDepth * (0.5f + 0.5f * MathF.Cos((float)(Time.UnscaledNow % 1) * MathF.Tau));
        var (sin, cos) = MathF.SinCos(degrees * Angles.ToRadians);
        _hand.AnchoredPosition = tip + back * new Vector2(side * sin, -cos);
        _hand.LocalScale = new(side * size, size, 1);
        _finger.LocalAngles = new(0, 0, degrees);
    }

    /// <summary>Above the target if she fits there, else below it; where she fits nowhere, her words alone stand above.</summary>
    private void PlaceGuide(Rect? target)
    {
        if (Guide.Place is var (anchors, position))
        {
            Guide.Speak((anchors - new Vector2(0.5f)) * Area.Rect.Size + position, tip: null, hasRoom: true);
            return;
        }
        float edge = Area.Rect.Height / 2,
            lowest = -edge + 60;
        if (target is not { } place)
        {
            Guide.Speak(new(0, lowest + NavigationBar), tip: null, hasRoom: true);
            return;
        }
        float above = place.Top + (IsAtLowerEdge(place) ? Below : Above),
            below = place.Y - Below - Guide.Height;
        bool fitsAbove = above + Guide.Height <= edge;
        if (fitsAbove || below < lowest - Below && above + Guide.SpeechHeight <= edge)
            Guide.Speak(new(Towards(place), above), place.Center.X, fitsAbove);
        else
            Guide.Speak(new(Towards(place), MathF.Max(below, lowest)), tip: null, hasRoom: true);
    }

    /// <summary>In a wide window she goes to a target that stands far out, as far as the window lets her.</summary>
    private float Towards(Rect place)
    {
        float room = MathF.Max(0, Local(Game.Current.Screen.Size).X - Area.Rect.Width / 2),
            beyond = place.Center.X - Math.Clamp(place.Center.X, -TutorialGuide.TipReach, TutorialGuide.TipReach);
        return Math.Clamp(beyond, -room, room);
    }
}

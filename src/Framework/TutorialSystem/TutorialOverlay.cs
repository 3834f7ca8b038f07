namespace Core.TutorialSystem;

using System.Numerics;

/// <summary>All that a tutorial shows: darkness with one lit place, the ring and the hand at it, and the guide, who keeps clear of them.</summary>
public sealed class TutorialOverlay : Component
{
    private const float LettersPerSecond = 100,
        FadeSeconds = 0.2f,
        RingWidth = 10,
        TapDepth = 12;

    /// <summary>Units that stay free above a target for the speech's tip, and below it for the hand.</summary>
    private const float Above = 72,
        Below = 130,
        NavigationBar = 100;

    [Authored]
    private SceneObject _content;

    [Authored]
    private Spotlight _dark;

    [Authored]
    private RectTransform _highlighter,
        _hand,
        _guide,
        _speech,
        _tip;

    [Authored]
    private SceneObject _character;

    [Authored]
    private Label _dialogueText;

    [Authored]
    private Color _darkness;

    private float _shade,
        _letters;
    private bool _isGuidePlaced;

    /// <summary>In window pixels.</summary>
    public Rect? Lit { get; private set; }

    /// <summary>Touches pass where it is lit.</summary>
    public bool LetsThrough
    {
        set => _dark.LetsThrough = value;
    }

    /// <summary>What is lit is to be tapped.</summary>
    public bool IsInteractable { get; private set; }
    public bool IsDark { get; set; }
    public bool IsPrinted => _letters >= _dialogueText.CharacterCount;
    public bool IsAwaitingTarget { get; set; }
    private RectTransform Area => (RectTransform)_content.Transform;

    public void Open()
    {
        (_content.IsActive, IsDark, _shade) = (true, false, 0);
        Say(null);
        Light(null, false);
    }

    public void Close() => _content.IsActive = false;

    public void Say(string? text)
    {
        (_dialogueText.Text, _letters, _isGuidePlaced) = (text ?? "", 0, false);
        _guide.Object.IsActive = false;
    }

    public void Light(Rect? window, bool isInteractable) => (Lit, IsInteractable) = (window, isInteractable);

    protected override void OnSettle()
    {
        if (!_content.IsActive)
            return;
        _shade = Math.Clamp(_shade + (IsDark ? 1 : -1) * Time.UnscaledFrame / FadeSeconds, 0, 1);
        _dark.Color = _darkness with { A = _darkness.A * _shade };
        _highlighter.Object.IsActive = Lit != null;
        _hand.Object.IsActive = Lit != null && IsInteractable;
        Rect? place = null;
        if (Lit is { } lit)
        {
            _dark.Light(new LitPlace(lit, 34));
            place = Rect.Between(Local(lit.Min), Local(lit.Max));
            PointAt(place.Value);
        }
        else
            _dark.Light();
        if (_dialogueText.Text != "" && (place != null || !IsAwaitingTarget))
            Speak(place);
    }

    private Vector2 Local(Vector2 window) => Game.Current.Interface.ToLocal(Area, window)!.Value - Area.Rect.Center;

    private void PointAt(Rect place)
    {
        _highlighter.AnchoredPosition = place.Center;
        _highlighter.SetSize(place.Width + 2 * RingWidth, place.Height + 2 * RingWidth);

        // The hand comes from the side that has room for it, and from above at the lower edge.
        var size = _hand.Rect.Size;
        var side = new Vector2(
            place.Center.X + size.X > Area.Rect.Width / 2 ? -1 : 1,
            place.Y - size.Y / 2 < -Area.Rect.Height / 2 ? 1 : -1
        );
        float tap = TapDepth * (0.5f + 0.5f * MathF.Cos((float)(Time.UnscaledNow % 1) * MathF.Tau));
        var reach = new Vector2(MathF.Min(place.Width / 4, 110) + 44, MathF.Min(place.Height / 5, 40) + 62 + tap);
        _hand.AnchoredPosition = place.Center + side * reach;
        _hand.LocalScale = new(side.X, -side.Y, 1);
    }

    private void Speak(Rect? place)
    {
        if (!_guide.Object.IsActive)
        {
            _guide.Object.IsActive = true;
            _speech.LocalScale = new(1, 0, 1);
            _speech.ScaleTo(1, 0.3f).With(Ease.OutBack).Unscaled();
        }
        _letters += LettersPerSecond * Time.UnscaledFrame;
        _dialogueText.VisibleCharacters = (int)MathF.Min(_letters, 10_000);
        var goal = new Vector2(0, PlaceGuide(place) + _guide.Rect.Height / 2);
        _guide.AnchoredPosition = _isGuidePlaced
            ? Vector2.Lerp(_guide.AnchoredPosition, goal, MathF.Min(1, 12 * Time.UnscaledFrame))
            : goal;
        _isGuidePlaced = true;
    }

    /// <returns>The height of the speech's lower edge: above the target if she fits there, else below it.</returns>
    private float PlaceGuide(Rect? target)
    {
        float edge = Area.Rect.Height / 2,
            height = _guide.Rect.Height,
            lowest = -edge + 60;
        (_tip.Object.IsActive, _character.IsActive) = (false, true);
        if (target is not { } place)
            return lowest + NavigationBar;
        float above = MathF.Max(place.Top + Above, -edge + 330),
            below = place.Y - Below - height;
        if (above + height > edge + 20 && below > lowest - 120)
            return MathF.Max(below, lowest);
        _tip.Object.IsActive = true;
        _tip.AnchoredPosition = _tip.AnchoredPosition with { X = Math.Clamp(place.Center.X, -270, 270) };
        _character.IsActive = above + height <= edge + 20;
        return above;
    }
}

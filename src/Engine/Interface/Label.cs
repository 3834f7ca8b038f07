using System.Numerics;

namespace Engine;

/// <summary>Text. Too wide for its rectangle, it first gets smaller down to <see cref="MinFontSize"/>, then breaks into lines.</summary>
public sealed class Label : Graphic, IMeasured
{
    private readonly TextLayout _layout = new();
    private string _text = "";
    private float _width = -1; // for which the text is arranged now
    private float _natural; // width in one line at full size
    private bool _isRead;

    public Label() => (TakesTouches, Color) = (false, Color.Parse("navy"));

    /// <summary>"@Gates/NAME" shows that term in the player's language and follows it.</summary>
    [Authored]
    public string Text
    {
        get => _text;
        set
        {
            if (_text == value)
                return;
            _text = value ?? "";
            _isRead = false;
            Changed();
        }
    }

    [Authored]
    public float FontSize
    {
        get;
        set => Set(ref field, value);
    } = 26;

    /// <summary>0: nine tenths of the font size.</summary>
    [Authored]
    public float MinFontSize
    {
        get;
        set => Set(ref field, value);
    }

    [Authored]
    public FontWeight Weight
    {
        get;
        set => Set(ref field, value);
    } = FontWeight.SemiBold;

    [Authored]
    public Anchor Align
    {
        get;
        set => Set(ref field, value);
    } = Anchor.Left;

    /// <summary>Off: one line, however long.</summary>
    [Authored]
    public bool Wraps
    {
        get;
        set => Set(ref field, value);
    } = true;

    /// <summary>Tags change the look of parts.</summary>
    [Authored("rich")]
    public bool IsRich
    {
        get;
        set => Set(ref field, value);
    } = true;

    /// <summary>All digits equally wide, for numbers that count.</summary>
    [Authored("tabular")]
    public bool IsTabular
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Between letters, as a share of the size; none: as the size asks for.</summary>
    [Authored]
    public float? Spacing
    {
        get;
        set => Set(ref field, value);
    }

    [Authored]
    public float LineHeight
    {
        get;
        set => Set(ref field, value);
    } = 1;

    /// <summary>A copy in this colour a little lower, as the lip of the button that the text stands on.</summary>
    [Authored]
    public Color? Lip
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Only so many characters show; the others keep their room. Below 0: all.</summary>
    public int VisibleCharacters
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = -1;

    /// <summary>Without tags.</summary>
    public int CharacterCount
    {
        get
        {
            Read();
            return _layout.Letters.Length;
        }
    }

    /// <summary>In one line at full size.</summary>
    public float PreferredWidth
    {
        get
        {
            Read();
            return _natural;
        }
    }

    /// <summary>The lines' height at the present width.</summary>
    public float PreferredHeight
    {
        get
        {
            Arrange(RectTransform.Size.X);
            return _layout.Size.Y;
        }
    }

    public Wish MeasureWidth() => new(Wraps ? 0 : PreferredWidth * LeastShrink, PreferredWidth);

    /// <summary>How small the text gets before it breaks.</summary>
    private float LeastShrink => MinFontSize > 0 ? MathF.Min(MinFontSize / FontSize, 1) : 0.9f;

    public float MeasureHeight(float width)
    {
        Arrange(width);
        return _layout.Size.Y;
    }

    protected override bool IsTinted => false;

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _isRead = false;
        Changed();
    }

    /// <summary>The language has changed.</summary>
    internal void Translate()
    {
        if (!_text.StartsWith('@'))
            return;
        _isRead = false;
        Changed();
    }

    private void Changed()
    {
        _width = -1;
        Redraw();
        (Owner?.Transform as RectTransform)?.WishChanged();
    }

    private TextLook Look(float shrink) => new(Weight, FontSize, Spacing, LineHeight, IsTabular, shrink);

    private void Read()
    {
        if (_isRead)
            return;
        _isRead = true;
        _layout.Read(Game.Current.Texts.Show(_text), IsRich);
        _layout.Arrange(Look(1), float.PositiveInfinity);
        (_natural, _width) = (_layout.Size.X, float.PositiveInfinity);
    }

    /// <summary>Brings the text into a width: smaller if that suffices, else in several lines.</summary>
    private void Arrange(float width)
    {
        Read();
        if (width == _width || (width >= _natural && _width >= _natural))
            return;
        _width = width;
        float shrink = _natural <= width ? 1 : MathF.Max(LeastShrink, width / _natural);
        _layout.Arrange(Look(shrink), Wraps ? width : float.PositiveInfinity);
        if (Wraps && _layout.Size.X > width + 0.5f && width > 0) // a single word too long for any line
            _layout.Arrange(Look(shrink * MathF.Max(0.5f, width / _layout.Size.X)), width);
    }

    /// <summary>The link under a window point; none when there is no such text.</summary>
    public string? LinkAt(Vector2 windowPoint) =>
        Game.Current.Interface.ToLocal(RectTransform, windowPoint) is { } point ? LinkAtLocal(point) : null;

    private string? LinkAtLocal(Vector2 point)
    {
        var rect = RectTransform.Rect;
        Arrange(rect.Width);
        foreach (ref readonly var letter in _layout.Letters)
            if (_layout.Style(letter.Style).Link is { } link)
            {
                var at = Origin(rect, letter);
                var room = new Rect(at.X, at.Y - 0.3f * letter.Size, letter.Width, 1.3f * letter.Size);
                if (room.Contains(point))
                    return link;
            }
        return null;
    }

    /// <summary>Where a letter begins, from the pivot: the place for a caret.</summary>
    internal Vector2 PlaceOf(int character)
    {
        var rect = RectTransform.Rect;
        Arrange(rect.Width);
        if (_layout.Letters.Length == 0)
            return new(rect.X + rect.Width * (Align.AcrossWidth() ?? 0.5f), rect.Center.Y - 0.36f * FontSize);
        ref readonly var letter = ref _layout.Letters[Math.Min(character, _layout.Letters.Length - 1)];
        return Origin(rect, letter) + new Vector2(character < _layout.Letters.Length ? 0 : letter.Width, 0);
    }

    /// <summary>Where the letter stands on its base line, from the pivot.</summary>
    private Vector2 Origin(Rect rect, in PlacedLetter letter)
    {
        float room = rect.Width - _layout.WidthOf(letter.Line),
            height = rect.Height - _layout.Size.Y;
        float left = room * (Align.AcrossWidth() ?? 0.5f),
            top = height * (1 - (Align.AcrossHeight() ?? 0.5f));
        return new(rect.X + left + letter.X, rect.Top - top - letter.Y);
    }

    protected override void Build(DrawList mesh, Rect rect)
    {
        Arrange(rect.Width);
        if (Lip is { } lip && !IsOff)
            Write(mesh, rect, new(0, -MathF.Max(3, MathF.Round(0.07f * FontSize))), lip);
        Write(mesh, rect, Vector2.Zero, null);
    }

    private void Write(DrawList mesh, Rect rect, Vector2 shift, Color? only)
    {
        int count = VisibleCharacters < 0 ? _layout.Letters.Length : Math.Min(VisibleCharacters, _layout.Letters.Length);
        for (int i = 0; i < count; i++)
        {
            ref readonly var letter = ref _layout.Letters[i];
            var style = _layout.Style(letter.Style);
            var color = only ?? style.Color ?? (IsOff ? Color.Parse("offText") : Color.WithAlpha(1));
            var at = Origin(rect, letter) + shift;
            if (style.IsUnderlined)
                Line(mesh, at, letter, -0.12f, color);
            if (style.IsStruck)
                Line(mesh, at, letter, 0.26f, color);
            if (letter.Character is ' ' or '\n' or '\t')
                continue;
            ref var step = ref mesh.Add(DrawKind.Glyph);
            step.Glyph = new(letter.Weight, letter.Size, letter.Glyph);
            step.A = new(at, default, color);
            step.B = new(at + new Vector2(letter.Size, 0), default, color);
            step.D = new(at + new Vector2(style.IsLeaning ? 0.2f * letter.Size : 0, letter.Size), default, color);
        }
    }

    private static void Line(DrawList mesh, Vector2 at, in PlacedLetter letter, float height, Color color) =>
        mesh.AddQuad(null, new(at.X, at.Y + height * letter.Size, letter.Width, 0.07f * letter.Size), default, color, color);
}

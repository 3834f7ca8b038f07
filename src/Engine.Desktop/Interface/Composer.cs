using System.Numerics;

namespace Engine.Desktop;

/// <summary>Turns the steps of a draw list into orders to the graphics card.</summary>
/// <param name="told">Faults that the log has already.</param>
internal sealed class Composer(Atlas atlas, Pictures pictures, Letters letters, FlatOrders orders, HashSet<string> told)
{
    private readonly Stack<(Rect Clip, Rect Limit)> _clips = new();
    private readonly float _texel = 1f / atlas.Side;
    private Rect _clip,
        _limit; // the inside of the mask, which no clip may leave
    private byte _target,
        _masks;
    private FlatMode _mode;
    private float _growth;

    /// <summary>A letter found no room in the atlas.</summary>
    public bool IsFull { get; private set; }

    /// <param name="scale">Pixels for an interface unit that pictures are made for; the window may be changing its size.</param>
    public void Compose(DrawList list, Vector2 window, float scale)
    {
        orders.Clear();
        _clips.Clear();
        _clip = _limit = new(Vector2.Zero, window);
        (_target, _masks, _mode) = (0, 0, FlatMode.Over);
        _growth = scale / list.PixelsPerUnit;
        var steps = list.Steps;
        for (int i = 0; i < steps.Length; i++)
            try
            {
                Compose(steps[i..], scale);
            }
            catch (Exception e) // without this piece there is still a picture, and it would fail again in the next one
            {
                if (told.Add(e.ToString()))
                    Log.Exception(e, "A piece of the interface");
            }
    }

    /// <summary>The first of these steps.</summary>
    private void Compose(ReadOnlySpan<DrawStep> steps, float scale)
    {
        ref readonly var step = ref steps[0];
        switch (step.Kind)
        {
            case DrawKind.Quad:
                Quad(step, scale);
                break;
            case DrawKind.Glyph:
                Glyph(step);
                break;
            case DrawKind.Clip:
                _clips.Push((_clip, _limit));
                _clip = _limit.Shared(Rounded(step.Clip)); // whatever clips hold around it
                break;
            case DrawKind.Mask:
                BeginMask(steps[1..]);
                break;
            case DrawKind.MaskedContent:
                (_target, _mode) = (0, FlatMode.Over);
                _masks++;
                break;
            case DrawKind.Unmask:
                _masks--;
                (_clip, _limit) = _clips.Pop();
                break;
            default:
                (_clip, _limit) = _clips.Pop();
                break;
        }
    }

    private static Rect Rounded(Rect area) => Rect.Between(Round(area.Min), Round(area.Max));

    private static Vector2 Round(Vector2 v) => new(MathF.Round(v.X), MathF.Round(v.Y));

    // ---- masks: the stencil is drawn into a picture of its own, through the masks around it

    private void BeginMask(ReadOnlySpan<DrawStep> rest)
    {
        int content = 0;
        Vector2 min = new(float.MaxValue),
            max = new(float.MinValue);
        for (; rest[content].Kind != DrawKind.MaskedContent; content++)
        {
            var (low, high) = Around(rest[content].A.At, rest[content].B.At, rest[content].C.At, rest[content].D.At);
            (min, max) = (Vector2.Min(min, low), Vector2.Max(max, high));
        }
        bool isInverted = rest[content].IsInverted;
        _clips.Push((_clip, _limit));
        if (!isInverted)
            _clip = _clip.Shared(Rounded(Rect.Between(min - Vector2.One, Vector2.Max(min, max) + Vector2.One)));
        _limit = _clip;
        _target = (byte)(_masks + 1);
        orders.ClearMask(_target, _clip);
        if (!isInverted)
            return;
        Plain(_clip, Color.White);
        _mode = FlatMode.Erase;
    }

    private void Plain(Rect area, Color color)
    {
        uint c = Pack(color);
        var white = Middle(atlas.White);
        Add(
            atlas.Texture,
            false,
            new(area.Min, white, c),
            new(new(area.Right, area.Y), white, c),
            new(area.Max, white, c),
            new(new(area.X, area.Top), white, c)
        );
    }

    // ---- pictures

    private void Quad(in DrawStep step, float scale)
    {
        var (a, b, c, d) = step.IsStill ? (Whole(step.A), Whole(step.B), Whole(step.C), Whole(step.D)) : (step.A, step.B, step.C, step.D);
        if (a.Color.A <= 0 && b.Color.A <= 0 && c.Color.A <= 0 && d.Color.A <= 0)
            return;
        uint texture = atlas.Texture;
        Vector2 origin,
            size;
        switch (step.Picture)
        {
            case null:
                (origin, size) = (Middle(atlas.White), Vector2.Zero);
                break;
            case CameraPicture seen:
                if ((seen.Slot ?? seen.Before?.Slot) is not Surface surface)
                    return;
                (texture, origin, size) = (surface.Texture, Vector2.Zero, Vector2.One);
                break;
            default:
                var picture = step.Picture;
                Vector2 atRest = picture.Size * scale,
                    shown = picture.Border == default ? Shown(a, b, d) * _growth : atRest;
                if (MathF.Min(shown.X, shown.Y) < 0.5f || pictures.Find(picture, shown, atRest) is not { } spot)
                    return;
                origin = new Vector2(spot.X, spot.Y + spot.Height) * _texel;
                size = new Vector2(spot.Width, -spot.Height) * _texel;
                break;
        }
        uint lower = Pack(a.Color),
            upper = c.Color == a.Color ? lower : Pack(c.Color);
        Add(
            texture,
            step.IsGrey,
            new(a.At, origin + a.In * size, lower),
            new(b.At, origin + b.In * size, b.Color == a.Color ? lower : Pack(b.Color)),
            new(c.At, origin + c.In * size, upper),
            new(d.At, origin + d.In * size, d.Color == c.Color ? upper : Pack(d.Color))
        );
    }

    /// <summary>On a whole pixel. Neighbours that differ by a breath, as their places were worked out in different ways, meet
    /// on the same one: few edges lie just below a half.</summary>
    private static DrawCorner Whole(in DrawCorner c)
    {
        const float breath = 0.002f;
        return c with { At = new(MathF.Floor(c.At.X + 0.5f + breath), MathF.Floor(c.At.Y + 0.5f + breath)) };
    }

    /// <summary>The size in pixels of a whole picture of which these corners show a part, turned or not.</summary>
    private static Vector2 Shown(in DrawCorner a, in DrawCorner b, in DrawCorner d)
    {
        Vector2 right = b.At - a.At,
            up = d.At - a.At,
            r = b.In - a.In,
            u = d.In - a.In;
        float area = r.X * u.Y - r.Y * u.X;
        if (MathF.Abs(area) < 1e-9f)
            return Vector2.One;
        return new((right * u.Y - up * r.Y).Length() / MathF.Abs(area), (up * r.X - right * u.X).Length() / MathF.Abs(area));
    }

    // ---- letters

    private void Glyph(in DrawStep step)
    {
        Vector2 right = step.B.At - step.A.At,
            up = step.D.At - step.A.At,
            at = step.A.At;
        float pixels = MathF.Min(step.Glyph.Pixels * _growth, atlas.Side / 4f); // beyond that it is stretched
        // At rest a letter keeps to the pixels: its base line to a whole one, its left edge to a quarter.
        bool isAtRest =
            right.Y == 0 && up.X == 0 && MathF.Abs(right.X - pixels) < 0.01f * pixels && MathF.Abs(up.Y - pixels) < 0.01f * pixels;
        int place = 0;
        if (isAtRest)
        {
            int quarters = (int)MathF.Round(at.X * Letters.Places);
            place = quarters & (Letters.Places - 1);
            at = new((quarters - place) / Letters.Places, MathF.Round(at.Y));
            (right, up) = (Vector2.UnitX, Vector2.UnitY);
        }
        else
            (right, up) = (right / pixels, up / pixels);
        if (letters.Find(step.Glyph, pixels, place) is not { } letter)
        {
            IsFull = true;
            return;
        }
        if (letter.IsBlank)
            return;
        var (spot, left, low) = letter;
        Vector2 a = at + right * left + up * low,
            wide = right * spot.Width,
            high = up * spot.Height,
            from = new Vector2(spot.X, spot.Y) * _texel,
            to = new Vector2(spot.X + spot.Width, spot.Y + spot.Height) * _texel;
        uint lower = Pack(step.A.Color),
            upper = lower;
        if (step.A.Color != step.D.Color)
        {
            lower = Pack(Color.Mix(step.A.Color, step.D.Color, Math.Clamp(low / pixels, 0, 1)));
            upper = Pack(Color.Mix(step.A.Color, step.D.Color, Math.Clamp((low + spot.Height) / pixels, 0, 1)));
        }
        Add(
            atlas.Texture,
            false,
            new(a, new(from.X, to.Y), lower),
            new(a + wide, to, lower),
            new(a + wide + high, new(to.X, from.Y), upper),
            new(a + high, from, upper)
        );
    }

    // ---- all of them

    private void Add(uint texture, bool isGrey, Corner a, Corner b, Corner c, Corner d)
    {
        var (min, max) = Around(a.At, b.At, c.At, d.At);
        if (min.X >= _clip.Right || min.Y >= _clip.Top || max.X <= _clip.X || max.Y <= _clip.Y)
            return;
        bool sticksOut = _clips.Count > 0 && (min.X < _clip.X || min.Y < _clip.Y || max.X > _clip.Right || max.Y > _clip.Top);
        // What stands upright is cut to size here; only the rest needs an order of its own.
        if (sticksOut && a.At == min && b.At == new Vector2(max.X, min.Y) && c.At == max)
        {
            Cut(ref a, ref b, ref d, ref c, (_clip.X - min.X) / (max.X - min.X), (_clip.Right - min.X) / (max.X - min.X));
            Cut(ref a, ref d, ref b, ref c, (_clip.Y - min.Y) / (max.Y - min.Y), (_clip.Top - min.Y) / (max.Y - min.Y));
            sticksOut = false;
        }
        orders.Add(new(texture, isGrey, _target, _masks, _mode, sticksOut ? _clip : null), a, b, c, d);
    }

    /// <summary>Shortens two opposite sides to what lies between two shares of their length.</summary>
    private static void Cut(ref Corner from, ref Corner to, ref Corner otherFrom, ref Corner otherTo, float first, float last)
    {
        var (a, b, c, d) = (from, to, otherFrom, otherTo);
        if (first > 0)
            (from, otherFrom) = (Corner.Between(a, b, first), Corner.Between(c, d, first));
        if (last < 1)
            (to, otherTo) = (Corner.Between(a, b, last), Corner.Between(c, d, last));
    }

    private static (Vector2 Min, Vector2 Max) Around(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
        (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));

    private Vector2 Middle(Spot spot) => new Vector2(spot.X + spot.Width / 2f, spot.Y + spot.Height / 2f) * _texel;

    /// <summary>Colour times opacity, a byte for each part.</summary>
    private static uint Pack(Color c)
    {
        float a = Math.Clamp(c.A, 0, 1) * 255;
        return Part(c.R, a) | (Part(c.G, a) << 8) | (Part(c.B, a) << 16) | ((uint)(a + 0.5f) << 24);
        static uint Part(float v, float a) => (uint)(Math.Clamp(v, 0, 1) * a + 0.5f);
    }
}

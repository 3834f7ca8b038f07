namespace Engine;

[Flags]
public enum Corners
{
    None = 0,
    LowerLeft = 1,
    LowerRight = 2,
    UpperRight = 4,
    UpperLeft = 8,
    Lower = LowerLeft | LowerRight,
    Upper = UpperLeft | UpperRight,
    Left = LowerLeft | UpperLeft,
    Right = LowerRight | UpperRight,
    All = Lower | Upper,
}

/// <summary>Builds round boxes from the corners of a <see cref="BoxPicture"/>. Colours run over the height of the whole.</summary>
internal readonly struct BoxMesh(DrawList mesh, Rect whole, Blend fill)
{
    /// <summary>A filled box, a part of the whole or beyond it.</summary>
    internal void Fill(Rect box, float radius, Corners round = Corners.All)
    {
        if (box.IsEmpty)
            return;
        if (radius <= 0 || round == Corners.None)
        {
            Plain(box);
            return;
        }
        // Where only one end is round, its corners may be as high as the box.
        bool hasBothEnds = (round & Corners.Lower) != 0 && (round & Corners.Upper) != 0;
        float r = MathF.Min(radius, MathF.Min(box.Width / 2, hasBothEnds ? box.Height / 2 : box.Height));
        var picture = BoxPicture.Of(new(radius));
        float part = radius / picture.Size.X;
        Plain(new(box.X + r, box.Y, box.Width - 2 * r, box.Height));
        Plain(Between(box.X, (round & Corners.LowerLeft) != 0, (round & Corners.UpperLeft) != 0));
        Plain(Between(box.Right - r, (round & Corners.LowerRight) != 0, (round & Corners.UpperRight) != 0));
        for (int corner = 0; corner < 4; corner++)
            if (((int)round & (1 << corner)) != 0)
                Piece(picture, CornerOf(box, r, corner), CornerOf(new(0, 0, 1, 1), part, corner));

        // A strip as wide as the corners, less those that are round.
        Rect Between(float x, bool below, bool above) => new(x, box.Y + (below ? r : 0), r, box.Height - (below ? r : 0) - (above ? r : 0));
    }

    /// <summary>A ring inside the edge, or the soft edge of a shadow around the box, which stays empty in the middle if asked.</summary>
    /// <param name="gapFrom">Between here and there the upper and lower side are left out.</param>
    internal void Frame(Rect box, BoxShape shape, bool isHollow, float gapFrom = 0, float gapTo = 0)
    {
        var picture = BoxPicture.Of(shape);
        var outer = box.Grown(picture.Margin);
        float half = MathF.Min(outer.Width, outer.Height) / 2,
            arc = shape.Radius + picture.Margin,
            r = MathF.Min(picture.Corner, half),
            part = (half < arc ? arc : r) / picture.Size.X; // too small for its corners: they shrink
        if (outer.IsEmpty)
            return;
        for (int corner = 0; corner < 4; corner++)
            Piece(picture, CornerOf(outer, r, corner), CornerOf(new(0, 0, 1, 1), part, corner));
        Side(picture, new(outer.X, outer.Y + r, r, outer.Height - 2 * r), new(0, 0.5f, part, 0));
        Side(picture, new(outer.Right - r, outer.Y + r, r, outer.Height - 2 * r), new(1 - part, 0.5f, part, 0));
        if (!isHollow)
            Side(picture, new(outer.X + r, outer.Y + r, outer.Width - 2 * r, outer.Height - 2 * r), new(0.5f, 0.5f, 0, 0));
        float left = outer.X + r,
            right = outer.Right - r;
        Along(picture, outer, r, part, left, gapTo > gapFrom ? gapFrom : right);
        if (gapTo > gapFrom)
            Along(picture, outer, r, part, gapTo, right);
    }

    /// <summary>A stretch of the upper and lower side.</summary>
    private void Along(Picture picture, Rect outer, float r, float part, float from, float to)
    {
        Side(picture, new(from, outer.Y, to - from, r), new(0.5f, 0, 0, part));
        Side(picture, new(from, outer.Top - r, to - from, r), new(0.5f, 1 - part, 0, part));
    }

    /// <summary>What a round hole leaves of the square around it: one corner, whose tip points away from the hole.</summary>
    /// <param name="height">Only so much of it, from the edge of the box.</param>
    internal void Bite(Rect square, int corner, float height)
    {
        var picture = BoxPicture.Of(new(square.Width, IsHole: true));
        float share = height / square.Height,
            from = corner < 2 ? 1 - share : 0; // the lower corners of a hole lie at the upper edge of a box
        var part = CornerOf(new(0, 0, 1, 1), square.Width / picture.Size.X, corner);
        Piece(picture, Slice(square), Slice(part));

        Rect Slice(Rect r) => new(r.X, r.Y + from * r.Height, r.Width, share * r.Height);
    }

    /// <summary>The four corners that a round hole leaves of its rectangle.</summary>
    internal void Around(Rect hole, float radius)
    {
        for (int corner = 0; corner < 4; corner++)
            Bite(CornerOf(hole, radius, corner), corner, radius);
    }

    internal void Plain(Rect at) => Side(null, at, default);

    private void Side(Picture? picture, Rect at, Rect part)
    {
        if (!at.IsEmpty)
            Piece(picture, at, part);
    }

    private void Piece(Picture? picture, Rect at, Rect part) =>
        mesh.AddQuad(picture, at, part, fill.At((at.Y - whole.Y) / whole.Height), fill.At((at.Top - whole.Y) / whole.Height));

    /// <summary>Counted as the bits of <see cref="Corners"/>: lower left, lower right, upper right, upper left.</summary>
    private static Rect CornerOf(Rect box, float size, int corner) =>
        new(corner is 1 or 2 ? box.Right - size : box.X, corner >= 2 ? box.Top - size : box.Y, size, size);
}

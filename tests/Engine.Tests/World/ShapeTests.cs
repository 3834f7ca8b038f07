using System.Numerics;

namespace Engine.Tests;

public sealed class ShapeTests
{
    private static readonly Sculptor Sculptor = new();

    public static TheoryData<string, Shape> Solids =>
        new()
        {
            { "box", Sculptor.Box(2, 1, 3, "coral").Move(0, -0.5f, 0) },
            { "lathe", Sculptor.Lathe("coral", 12, (0, -1), (1, -1), (0.6f, 1), (0, 1)) },
            { "ball", Sculptor.Blob(1, 0.6f, 1.2f, "coral") },
            { "bar", Sculptor.Tube("coral", 0.3f, 8, new(0, -1, 0), new(0, 1, 0)) },
            { "mirrored", Sculptor.Box(2, 1, 3, "coral").Move(0, -0.5f, 0).Mirror() },
            { "cut", Sculptor.Blob(1, 1, 1, "coral").Cover("sun", p => p.X - 0.2f, p => 0.5f - p.Y) },
            { "turned over", Sculptor.Lathe("coral", 12, (0, 1), (0.6f, 1), (1, -1), (0, -1)).TurnX(180) },
        };

    /// <summary>Whoever stands outside a solid sees the front of its triangles and light that comes from there.</summary>
    [Theory]
    [MemberData(nameof(Solids))]
    public void Solids_face_outward(string form, Shape shape)
    {
        var corners = shape.Corners;
        for (int i = 0; i < corners.Length; i += 3)
        {
            var (a, b, c) = (corners[i].At, corners[i + 1].At, corners[i + 2].At);
            var face = Vector3.Cross(b - a, c - a);
            Assert.True(Vector3.Dot(face, a + b + c) > 0, $"{form}: triangle {i / 3} looks inward");
            Assert.True(Vector3.Dot(face, corners[i].Normal) > 0, $"{form}: triangle {i / 3} is lit from behind");
        }
    }

    [Fact]
    public void Paint_ends_exactly_at_its_border()
    {
        var box = Sculptor.Box(2, 2, 2, "white", 0).Cover("black", p => p.Y - 0.5f, p => 1.5f - p.Y);
        float painted = 0,
            left = 0;
        for (int i = 0; i < box.Corners.Length; i += 3)
        {
            var (a, b, c) = (box.Corners[i], box.Corners[i + 1], box.Corners[i + 2]);
            float area = Vector3.Cross(b.At - a.At, c.At - a.At).Length() / 2;
            if (a.Light == Vector3.Zero)
                painted += area;
            else
                left += area;
        }
        Assert.Equal(8, painted, 1); // a belt 1 high around four sides 2 wide
        Assert.Equal(16, left, 1);
    }

    [Theory]
    [InlineData("y > 0.5", 0, 0.6f, 0, true)]
    [InlineData("y > 0.5", 0, 0.4f, 0, false)]
    [InlineData("0.3 > y > 0.1, |x| > 1", -2, 0.2f, 0, true)]
    [InlineData("0.3 > y > 0.1, |x| > 1", -2, 0.4f, 0, false)]
    [InlineData("0.4*(y - 1) > max(x, -x)", 0.3f, 2, 0, true)]
    [InlineData("0.4*(y - 1) > max(x, -x)", 0.5f, 2, 0, false)]
    [InlineData("5 > r, sin(a) > 0.9", 0, 9, 4, true)]
    [InlineData("5 > r, sin(a) > 0.9", 4, 9, 0, false)]
    public void A_region_holds_what_its_comparisons_say(string text, float x, float y, float z, bool isInside) =>
        Assert.Equal(isInside, Region.Parse(text).Borders.All(b => b(new(x, y, z)) > 0));

    [Theory]
    [InlineData("y")]
    [InlineData("y > ")]
    [InlineData("y > (1 + x")]
    [InlineData("y > width")]
    [InlineData("y > tan(x)")]
    public void A_region_that_cannot_be_read_is_a_fault(string text) => Assert.Throws<FormatException>(() => Region.Parse(text));

    [Fact]
    public void Paints_are_read_with_their_finish()
    {
        Assert.Equal(0.4f, Paint.Parse("coral shine 0.4").Shine);
        Assert.Equal(-0.5f, Paint.Parse("#FFF1B8 glow 0.5").Shine);
        Assert.Equal((1, new Vector3(0.5f)), (Paint.Parse("A shade 0.5").Slot, Paint.Parse("A shade 0.5").Light));
        Assert.Throws<FormatException>(() => Paint.Parse("corall"));
        Assert.Throws<FormatException>(() => Paint.Parse("coral shiny 0.4"));
    }
}

/*
 * Checks that canvases are drawn and touched in the same places, whether they stand on the screen,
 * before a camera or in the world, and that order, spotlights and masks apply as set. The tests
 * build small trees with Add and then ask two sides of the interface: Pointers.HitsAt lists the
 * graphics under a point, topmost first, and Draw returns the steps that would be drawn. The
 * window measures 750 by 1334, so (375, 667) is its middle, where a box from Add stands unless it
 * is moved.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class InterfaceCanvasTests : IDisposable
{
    private readonly TestGame _test = new();

    public void Dispose() => _test.Dispose();

    private Interface Interface => _test.Game.Interface;

    private static Box Add(Canvas canvas, float size = 100)
    {
        var box = new SceneObject("Box", canvas.Transform).Add<Box>();
        box.RectTransform.SizeDelta = new(size);
        return box;
    }

    /// <summary>
    /// Fills a new list on each call, so the steps show the tree as it is now.
    /// </summary>
    private DrawStep[] Draw()
    {
        var list = new DrawList();
        Interface.Draw(list);
        return list.Steps.ToArray();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_canvas_in_the_world_is_seen_and_touched_where_it_stands(bool isOrthographic)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.IsOrthographic = isOrthographic;
        camera.Transform.Position = new(0, 0, -20);
        var canvas = Canvas.Create("Label");
        canvas.Space = CanvasSpace.World;
        canvas.Transform.LocalScale = new(0.01f);
        canvas.Transform.Position = new(3, 4, 5);
        canvas.Transform.EulerAngles = new(20, 30, 0);
        var box = Add(canvas);
        _test.Frames();

        // The box stands in the middle of its canvas, so the canvas position projected by the
        // camera has to be the centre of the box on the screen, and the same point led back into
        // the box has to be near its origin.
        var seen = camera.ToScreen(new(3, 4, 5));
        var at = new Vector2(seen.X, seen.Y);
        Assert.True(Vector2.Distance(at, Interface.AreaOf(box.RectTransform).Center) < 1);
        Assert.Equal(box, Interface.Pointers.HitsAt(at)[0].Graphic);
        Assert.True(Interface.ToLocal(box.RectTransform, at)!.Value.Length() < 0.1f);
        Assert.NotEmpty(Draw());

        canvas.Object.Layer = 28;
        // Takes only layer 28 out of the camera's view; the canvas must then vanish for touches as
        // well as for the eye.
        camera.Mask = ~(1 << 28);
        Assert.Empty(Interface.Pointers.HitsAt(at));
        Assert.Empty(Draw());
        // Shows all layers again, so that the next empty list can come only from the camera's new
        // place beyond the canvas.
        camera.Mask = ~0;
        camera.Transform.Position = new(0, 0, 20); // looks the other way
        Assert.Empty(Draw());
    }

    [Fact]
    public void A_canvas_before_a_camera_fills_the_window_like_one_on_the_screen()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new(7, 8, 9);
        camera.Transform.EulerAngles = new(40, 50, 0);
        var canvas = Canvas.Create("Chest");
        canvas.Space = CanvasSpace.Camera;
        var box = Add(canvas);
        box.RectTransform.AnchoredPosition = new(100, 200);
        _test.Frames();
        var area = Interface.AreaOf(box.RectTransform);
        // The camera is moved and turned, yet the box keeps its offset of (100, 200) from the
        // middle of the window and its size in pixels.
        Assert.Equal(375 + 100, area.Center.X, 0.1);
        Assert.Equal(667 + 200, area.Center.Y, 0.1);
        Assert.Equal(100, area.Width, 0.1);
    }

    [Fact]
    public void Canvases_cover_each_other_by_their_order_wherever_they_stand_in_the_tree()
    {
        Box low = Add(Canvas.Create("Low", 5)),
            high = Add(Canvas.Create("High", 9));
        // A canvas nested in the low box. Until it overrides the order it goes with its parent
        // canvas: above low, but below high although it was made last.
        var lifted = new SceneObject("Lifted", low.Transform).Add<Canvas>();
        var target = Add(lifted);
        Assert.Equal([high, target, low], Interface.Pointers.HitsAt(new(375, 667)).Select(h => h.Graphic));
        (lifted.OverridesOrder, lifted.Order) = (true, 10);
        Assert.Equal([target, high, low], Interface.Pointers.HitsAt(new(375, 667)).Select(h => h.Graphic));
        // A canvas that is off takes its graphics out of the hits, while the box around it stays.
        lifted.Enabled = false;
        Assert.Equal([high, low], Interface.Pointers.HitsAt(new(375, 667)).Select(h => h.Graphic));
    }

    [Fact]
    public void A_spotlight_is_dark_and_takes_touches_but_for_the_places_it_leaves_open()
    {
        var canvas = Canvas.Create("Canvas");
        var below = Add(canvas, 600);
        var dark = new SceneObject("Dark", canvas.Transform).Add<Spotlight>();
        dark.RectTransform.Anchor = Anchor.Stretch;
        dark.Light(new LitPlace(new(100, 100, 200, 100), 20), new LitPlace(new(400, 600, 100, 100), 0));
        // Both points lie on the large box, which spans x 75 to 675 and y 367 to 967. Only the
        // second is inside an open place, x 400 to 500 and y 600 to 700, and so reaches the box.
        Assert.Equal(dark, Interface.Pointers.HitsAt(new(350, 650))[0].Graphic);
        Assert.Equal(below, Interface.Pointers.HitsAt(new(450, 650))[0].Graphic);

        // A and C are opposite corners of a quad, so their difference gives its area. Steps with a
        // picture are left out of the sum.
        double area = Draw().Where(s => s.A.Color == Color.White && s.Picture == null).Sum(s => (s.C.At - s.A.At).X * (s.C.At - s.A.At).Y);
        // The window less the two open places, plus the box below: 1,000,500 - 20,000 - 10,000 +
        // 360,000 = 1,330,500.
        Assert.Equal(750 * 1334 - 200 * 100 - 100 * 100 + 600 * 600, area, 1.0);
    }

    [Fact]
    public void What_stands_below_a_mask_is_drawn_between_its_marks()
    {
        var mask = Add(Canvas.Create("Canvas"), 200);
        mask.Object.Add<Mask>();
        var inside = new SceneObject("Inside", mask.Transform).Add<Box>();
        inside.Fill = Color.Black;
        // Quads appear as their colour and other steps as their kind; Distinct folds repeats, so
        // what remains is the order of first appearance.
        var kinds = Draw().Select(s => s.Kind == DrawKind.Quad ? $"{s.A.Color}" : $"{s.Kind}").Distinct();
        Assert.Equal(["Mask", "#FFFFFF", "MaskedContent", "#000000", "Unmask"], kinds);
    }
}

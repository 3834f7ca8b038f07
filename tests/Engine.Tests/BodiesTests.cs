/*
 * Checks which colliders are told of touching one another and what a ray hits. Make builds a
 * collider whose listeners write into _told, with + for entering, = for staying and - for leaving;
 * Frame empties that list, runs one frame and returns what was told in it. xUnit creates the class
 * anew for each test, so the game and the list are not shared, and Dispose ends the game.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class BodiesTests : IDisposable
{
    private readonly TestGame _test = new();
    private readonly List<string> _told = [];

    public void Dispose() => _test.Dispose();

    private Collider Make(string name, Vector3 at, bool sphere = false, bool moves = false, bool trigger = false)
    {
        var thing = new SceneObject(name);
        thing.Transform.Position = at;
        Collider body = sphere ? thing.Add<SphereCollider>() : thing.Add<BoxCollider>();
        (body.Moves, body.IsTrigger) = (moves, trigger);
        body.Entered.Add(c => _told.Add($"{c.Own.Name}+{c.Other.Name}"));
        body.Stayed.Add(c => _told.Add($"{c.Own.Name}={c.Other.Name}"));
        body.Left.Add(c => _told.Add($"{c.Own.Name}-{c.Other.Name}"));
        return body;
    }

    private string Frame()
    {
        _told.Clear();
        _test.Frames();
        return string.Join(" ", _told);
    }

    [Fact]
    public void Who_comes_stays_and_leaves_is_told_to_both()
    {
        var door = Make("door", default, trigger: true);
        Make("wall", default); // stands still, too
        var ada = Make("ada", new(5, 0, 0), moves: true, sphere: true);
        Assert.Equal("", Frame());
        ada.Transform.Position = new(0.9f, 0, 0);
        // At 0.9 the sphere overlaps both boxes, as the two halves of 0.5 reach 1. Door and wall
        // lie in the same place but are not told of each other, because neither moves. Entering
        // and staying are not told in the same frame.
        Assert.Equal("door+ada ada+door wall+ada ada+wall", Frame());
        Assert.Equal("door=ada ada=door wall=ada ada=wall", Frame());
        ada.Transform.Position = new(0, 0, 99);
        Assert.Equal("door-ada ada-door wall-ada ada-wall", Frame());
        Assert.Equal("", Frame());
    }

    [Theory]
    [InlineData("off")]
    [InlineData("inactive")]
    [InlineData("destroyed")]
    [InlineData("door off")]
    public void Whoever_vanishes_inside_has_left(string how)
    {
        var door = Make("door", default, trigger: true);
        var ada = Make("ada", default, moves: true);
        int inside = 0;
        door.Entered.Add(_ => inside++);
        door.Left.Add(_ => inside--);
        Frame();
        Assert.Equal(1, inside);

        if (how == "off")
            ada.Enabled = false;
        else if (how == "inactive")
            ada.Object.IsActive = false;
        else if (how == "destroyed")
            ada.Object.Destroy();
        else
            door.Enabled = false;
        _test.Frames(2);
        Assert.Equal(0, inside);
        // The loop of frames above bypasses Frame, so _told has kept both of them. A destroyed
        // collider is not told that it left, though the door is; in the other cases both sides
        // hear it.
        Assert.Equal(how == "destroyed", !_told.Contains("ada-door"));
    }

    /// <summary>A unit box at the origin, turned by 45 degrees about the vertical: its corner reaches 0.707.</summary>
    [Theory]
    [InlineData(false, 1.2f, 0, 0, true)]
    [InlineData(false, 1.22f, 0, 0, false)]
    [InlineData(false, 0.9f, 0, 0.9f, false)]
    [InlineData(false, 0, 0.99f, 0, true)]
    [InlineData(true, 1.2f, 0, 0, true)]
    [InlineData(true, 1.22f, 0, 0, false)]
    [InlineData(true, 0.7f, 0, 0.7f, true)]
    [InlineData(true, 0.72f, 0, 0.72f, false)]
    public void Shapes_touch_where_they_are(bool sphere, float x, float y, float z, bool touch)
    {
        Make("box", default).Transform.EulerAngles = new(0, 45, 0);
        Make("other", new(x, y, z), sphere, moves: true);
        // Along x the limit is 0.707 + 0.5 = 1.207, so 1.2 touches and 1.22 does not. The box at
        // (0.9, 0, 0.9) has its nearest corner at (0.4, 0.4), 0.566 from the centre and outside
        // the turned face at 0.5. The sphere at 0.7 on both axes is 0.99 away, within 0.5 + 0.5.
        Assert.Equal(touch, Frame() != "");
    }

    [Fact]
    public void A_ray_hits_the_nearest_that_its_mask_lets_it_see()
    {
        var near = Make("near", new(0, 0, 5));
        var far = Make("far", new(0, 0, 9), sphere: true);
        near.Object.Layer = 3;
        near.Transform.LocalScale = new(1, 1, 2);
        var around = Make("around", default);
        var ray = new Ray(new(0.2f, 0, 0), Vector3.UnitZ);
        var bodies = _test.Game.Bodies;

        // Scaled to a depth of 2, the box at 5 begins at 4. The ray starts inside "around" and
        // does not hit it; the last cast, from outside, does.
        Assert.Equal(new RayHit(near, new(0.2f, 0, 4), 4), bodies.Cast(ray));
        Assert.Null(bodies.Cast(ray, far: 3.9f));
        Assert.Same(far, bodies.Cast(ray, mask: ~(1 << 3))?.Collider);
        near.Enabled = false;
        Assert.Same(far, bodies.Cast(ray)?.Collider);
        Assert.Null(bodies.Cast(new(new(0, 2, 0), Vector3.UnitZ)));
        Assert.Same(around, bodies.Cast(new(new(-3, 0, 0), Vector3.UnitX))?.Collider);
    }

    [Fact]
    public void A_crowd_is_found_as_each_pair_would_be()
    {
        var chance = new Chance(7);
        var all = Enumerable
            .Range(0, 60)
            .Select(i => Make($"{i}", new(chance.Next(9f), chance.Next(2f), chance.Next(5f)), i % 2 == 0, moves: i % 3 == 0))
            .ToList();
        for (int frame = 0; frame < 5; frame++)
        {
            // Ordered pairs, since both sides are told. The query runs when it is compared below,
            // so that has to come before the bodies are shifted.
            var expected =
                from a in all
                from b in all
                where a != b && (a.Moves || b.Moves) && Collider.Touch(a, b)
                select $"{a.Name}{b.Name}";
            Frame();
            Assert.Equal(expected.Order(), _told.Where(t => !t.Contains('-')).Select(t => t.Replace("+", "").Replace("=", "")).Order());
            // Shifts those that do not count as moving too, so their new places must be noticed as
            // well.
            foreach (var body in all)
                body.Transform.Position += new Vector3(chance.Next(-1f, 1f), 0, chance.Next(-1f, 1f));
        }
    }
}

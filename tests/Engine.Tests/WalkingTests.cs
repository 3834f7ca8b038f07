using System.Numerics;

namespace Engine.Tests;

public sealed class WalkingTests : IDisposable
{
    private readonly TestGame _test = new();
    private readonly List<Vector3> _corners = [];

    public void Dispose() => _test.Dispose();

    private WalkMesh Mesh => _test.Game.WalkMesh;

    private static WalkArea Floor(float x, float y, float z, float width, float depth, Vector3 angles = default)
    {
        var area = new SceneObject("floor").Add<WalkArea>();
        area.Transform.Position = new(x, y, z);
        area.Transform.EulerAngles = angles;
        area.Size = new(width, depth);
        return area;
    }

    private string Path(Vector3 from, Vector3 to)
    {
        var status = Mesh.FindPath(from, to, _corners);
        return $"{status} {string.Join(" ", _corners.Select(c => $"{c.X:0.#},{c.Y:0.#},{c.Z:0.#}"))}".Replace("-0,", "0,").TrimEnd();
    }

    [Fact]
    public void A_way_turns_only_where_it_must()
    {
        // A U: two halls, joined by a corridor at their far ends, side by side without overlap.
        Floor(0, 0, 5, 2, 10);
        Floor(6, 0, 5, 2, 10);
        Floor(3, 0, 9, 4, 2);
        Assert.Equal("Complete 0,0,1 0.5,0,9.5", Path(new(0, 0, 1), new(0.5f, 0, 9.5f)));
        Assert.Equal("Complete 0,0,1 1,0,8 5,0,8 6,0,1", Path(new(0, 0, 1), new(6, 0, 1)));
        Assert.Equal("Complete 0,0,9 6,0,9", Path(new(0, 0, 9), new(6, 0, 9)));
    }

    [Fact]
    public void Stairs_join_floors_of_different_height()
    {
        Floor(0, 0, 0, 4, 4);
        Floor(0, 3, 8, 4, 4);
        Floor(0, 3, 0, 4, 4); // a floor above the first, out of reach
        Assert.Equal("Partial 0,0,0 0,0,2", Path(default, new(0, 3, 8)));

        Floor(0, 1.5f, 4, 1, 5, new(-MathF.Atan2(3, 4) * Angles.ToDegrees, 0, 0));
        Assert.Equal("Complete 0,0,0 0,0,2 0,3,6 0,3,8", Path(default, new(0, 3, 8)));
    }

    [Fact]
    public void Whoever_stands_nowhere_has_no_way_and_far_goals_are_approached()
    {
        Assert.Equal("Invalid", Path(default, new(1, 0, 0)));
        Assert.False(Mesh.TryNearest(default, 100, out _));
        var floor = Floor(0, 0, 0, 10, 10);
        Assert.Equal("Invalid", Path(new(9, 0, 0), default));
        Assert.Equal("Partial 0,0,0 5,0,0", Path(default, new(30, 0, 0)));
        Assert.True(Mesh.TryNearest(new(9, 2, 0), 100, out var near) && near == new Vector3(5, 0, 0));
        Assert.False(Mesh.TryNearest(new(9, 2, 0), 4, out _));

        floor.Transform.Position = new(100, 0, 0);
        Assert.Equal("Invalid", Path(default, new(1, 0, 0)));
        floor.Enabled = false;
        Assert.False(Mesh.TryNearest(new(100, 0, 0), 1, out _));
    }

    [Fact]
    public void The_shortest_of_several_ways_is_taken()
    {
        Floor(0, 0, 0, 20, 2); // a square ring
        Floor(0, 0, 20, 20, 2);
        Floor(-9, 0, 10, 2, 20);
        Floor(9, 0, 10, 2, 20);
        Path(new(-5, 0, 0), new(-5, 0, 20));
        Assert.All(_corners, c => Assert.InRange(c.X, -10, 0));
        Path(new(5, 0, 0), new(5, 0, 20));
        Assert.All(_corners, c => Assert.InRange(c.X, 0, 10));
    }
}

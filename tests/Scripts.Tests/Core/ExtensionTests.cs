/*
 * Pins down the results of small extension methods on numbers, collections and vectors, mostly at
 * their edges: halves, negative values, absent keys, empty lists and parallel lines. Each test
 * stands alone, and only the one about chance sets up a test game.
 */
namespace Quillmoor.Scripts.Core.Extensions;

using System.Numerics;
using Engine.Tests;

public sealed class ExtensionTests
{
    [Fact]
    public void Whole_numbers_are_rounded_away_from_zero()
    {
        // Math.Round would by default take these halves to the even 2 and -2.
        Assert.Equal((3, -3), (2.5f.Round(), (-2.5f).Round()));
        Assert.Equal((3, 3, 0), (2.0001f.RoundUp(), 3f.RoundUp(), 0f.RoundUp()));
        // RoundUp moves away from zero, so -0.5 becomes -1, whereas RoundDown just drops the
        // fraction.
        Assert.Equal((-3, -4, -1), ((-2.0001f).RoundUp(), (-4f).RoundUp(), (-0.5f).RoundUp()));
        Assert.Equal((2, -2.0), (2.9f.RoundDown(), (-2.9).RoundDown()));
        // The float and double versions disagree on 0.125, giving 0.12 and 0.13, so merging them
        // would break one of these lines.
        Assert.Equal(0.12f, 0.125f.ToTwoDecimalPlaces(), 1e-6f);
        Assert.Equal(0.13, 0.125.ToTwoDecimalPlaces());
    }

    /// <summary>
    /// The rounding step grows with the value: 12345 goes to hundreds, 1234567 to ten thousands,
    /// and 9999.6 to a whole number. Negative and infinite values come back unchanged.
    /// </summary>
    [Theory]
    [InlineData(123.5, 124)]
    [InlineData(9999.6, 10000)]
    [InlineData(10049, 10000)]
    [InlineData(12345, 12300)]
    [InlineData(98765, 98800)]
    [InlineData(1234567, 1230000)]
    [InlineData(1000000, 1000000)]
    [InlineData(-12345, -12345)]
    [InlineData(double.PositiveInfinity, double.PositiveInfinity)]
    public void Large_prices_keep_three_digits(double value, double rounded) => Assert.Equal(rounded, value.RoundToNearestTenDouble());

    [Fact]
    public void Counters_number_and_count()
    {
        var numbers = new Dictionary<string, int>();
        // A new key starts at 0 whatever the step, which suits numbering; CheckAndIncrement below
        // counts the first call as well.
        Assert.Equal([0, 1, 2], Enumerable.Range(0, 3).Select(_ => numbers.AddOrIncrement("seat", 1)));
        var counts = new Dictionary<string, int>();
        for (int i = 0; i < 3; i++)
            counts.CheckAndIncrement("seat", 1);
        Assert.Equal(3, counts["seat"]);
        // The amount is added, so it has to be negative: 3 + -3 = 0 removes the entry, and an
        // absent key is not created.
        counts.CheckAndDecrement("seat", -3);
        counts.CheckAndDecrement("toilet", -1);
        Assert.Empty(counts);
    }

    /// <summary>
    /// The rows expect the largest key not above the target, or the smallest key if all are above
    /// it. With int.MinValue, a plain int subtraction to get the distance would overflow.
    /// </summary>
    [Theory]
    [InlineData(7, "five")]
    [InlineData(12, "nine")]
    [InlineData(int.MinValue, "one")]
    public void The_nearest_level_is_found(int target, string level) =>
        Assert.Equal(
            level,
            new Dictionary<int, string>
            {
                [1] = "one",
                [5] = "five",
                [9] = "nine",
            }.GetNearestElement(target)
        );

    [Fact]
    public void Empty_lists_give_defaults_and_the_first_equal_element_goes()
    {
        List<int> none = [],
            list = [5, 3, 5];
        Assert.Equal((0, 0, 0), (none.First(), none.Last(), none.FirstAndRemove()));
        // The value comes from the end, but the first element equal to it is removed, so [5, 3, 5]
        // becomes [3, 5].
        Assert.Equal(5, list.LastAndRemove());
        Assert.Equal([3, 5], list);
    }

    [Fact]
    public void Chance_leaves_out_what_is_excepted_and_loses_nothing()
    {
        using var test = new TestGame();
        string[] all = ["a", "a", "b", "c"];
        for (int i = 0; i < 50; i++)
            Assert.Contains(all.RandomElement("c"), new[] { "a", "b" });
        Assert.Null(all.RandomElement("a", "b", "c"));
        // The source is already in order, so sorting the shuffled copy must restore it, both "a"
        // entries included.
        Assert.Equal(all, all.AsEnumerable().Shuffle().Order());
    }

    [Fact]
    public void Angles_and_corners()
    {
        Assert.Equal((180f, 270f), (new Vector3(0, 0, -1).exGetAngle(), new Vector3(-1, 0, 0).exGetAngle()));
        // The polygon lies in the X/Z plane, and the second part of Int2 is compared with Z.
        Vector3[] square = [new(0, 0, 0), new(4, 0, 0), new(4, 0, 4), new(0, 0, 4)];
        Assert.True(new Int2(2, 2).exInsidePoly(square));
        Assert.False(new Int2(5, 2).exInsidePoly(square));
        // The direction need not have length 1: from height 10, five times (0, -2, 0) reaches the
        // plane at (1, 0, 1).
        Assert.True(VectorExtensions.LinePlaneIntersection(out var hit, new(1, 10, 1), new(0, -2, 0), Vector3.UnitY, Vector3.Zero));
        Assert.Equal(new Vector3(1, 0, 1), hit);
        Assert.False(VectorExtensions.LinePlaneIntersection(out _, Vector3.One, Vector3.UnitX, Vector3.UnitY, Vector3.Zero));
    }
}

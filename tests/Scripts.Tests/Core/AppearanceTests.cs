/*
 * Interrupts the appearing and disappearing of a scene object at odd moments and checks that its
 * activity, scale and position still end up right. Wish starts one of the animations on the host,
 * the test game is run for some frames, and the next wish may cut in before the last is done. The
 * remaining tests follow one animation through time and check how a held coroutine is ended. xUnit
 * builds a new instance per test case, so each starts from the constructor's scale and position.
 */
namespace Quillmoor.Scripts.Core.Extensions;

using System.Numerics;
using Engine.Tests;
using Quillmoor.Scripts.Core.Extensions.Coroutine;
using Quillmoor.Scripts.Utilities;

public sealed class AppearanceTests : IDisposable
{
    /// <summary>
    /// The three components differ, so a scale put back from the wrong axis fails the comparison.
    /// </summary>
    private static readonly Vector3 Size = new(2, 3, 4);
    private static readonly Vector3 Place = new(1, 0, 5);

    private readonly TestGame _test = new();
    private readonly Component _host = new SceneObject("host").Add<LoggerDisable>();
    private readonly Transform _thing = new SceneObject("thing").Transform;

    public AppearanceTests() => (_thing.LocalScale, _thing.LocalPosition) = (Size, Place);

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Any way other than 0 or 1 takes the direct calls, which are not given the delay.
    /// </summary>
    private void Wish(bool shows, int way, float delay = 0)
    {
        if (way == 0)
            _host.StartCoroutine(_thing.SetActiveWithScale(shows, delay));
        else if (way == 1)
            _host.StartCoroutine(_thing.SetActiveWithAnimation(shows, delay));
        else if (shows)
            _thing.PlayActivateSequence();
        else
            _thing.PlayDectivateSequence();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void However_it_is_cut_short_a_thing_keeps_its_size_and_obeys_the_last_call(int way)
    {
        var chance = new Chance(way);
        for (int round = 0; round < 40; round++)
        {
            bool shows = true;
            for (int i = chance.Next(1, 5); i > 0; i--)
            {
                // The assignment inside the argument remembers the last wish, which the assertion
                // after the loop relies on.
                Wish(shows = chance.Next(2) == 0, chance.Next(2) == 0 ? way : chance.Next(3), chance.Next(3) * 0.1f);
                _test.Frames(chance.Next(70));
            }
            // The last call may still be waiting or animating, so it gets time to finish before
            // the exact comparison.
            _test.Seconds(3);
            Assert.Equal(shows, _thing.Object.IsActive);
            Assert.Equal(Size, _thing.LocalScale);
            Assert.Equal(Place, _thing.LocalPosition);
        }
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void Appearing_takes_its_time_and_tells_when_it_is_over()
    {
        bool isOver = false;
        _thing.Object.IsActive = false;
        _host.StartCoroutine(_thing.SetActiveWithScale(true, enableAction: () => isOver = true));
        Assert.True(_thing.Object.IsActive);
        _test.Seconds(0.25);
        // After 0.25 s the height is a tenth of its full 3; it is full by 0.6 s, yet the callback
        // must come only between then and 1.15 s.
        Assert.Equal(0.3f, _thing.LocalScale.Y, 0.01f);
        _test.Seconds(0.35);
        Assert.Equal(3, _thing.LocalScale.Y, 0.01f);
        Assert.False(isOver);
        _test.Seconds(0.55);
        Assert.True(isOver);
    }

    [Fact]
    public void Only_the_held_routine_is_ended()
    {
        int steps = 0;
        IEnumerator<Wait> Count()
        {
            while (true)
            {
                steps++;
                yield return Wait.Frame;
            }
        }
        var held = _host.StartCoroutine(Count());
        var other = _host.StartCoroutine(Count());
        // The variable holds another coroutine than the one being ended, so both must be left as
        // they are.
        other.End(ref held, _host);
        Assert.True(held!.IsRunning);
        // End sets the variable passed by ref to null, so a second reference is needed to ask
        // about the coroutine afterwards.
        var handle = held;
        handle.End(ref held, _host);
        Assert.Null(held);
        Assert.False(handle.IsRunning);
        _host.Object.IsActive = false;
        Assert.Null(_host.StartCoroutine(Count()));
    }
}

/*
 * Pins down the order and lifetime rules of GameEvent: who is told when listeners come, go, fail
 * or raise the event again during a call. Listeners write into _told, and the Raise helper empties
 * that list, raises once and returns what was written, so an expected string reads as the exact
 * order of calls.
 */
namespace Engine.Tests;

public sealed class GameEventTests : IDisposable
{
    private readonly TestGame _test = new();
    private readonly GameEvent<string> _event = new();
    private readonly List<string> _told = [];

    public void Dispose() => _test.Dispose();

    private string Raise(string value)
    {
        _told.Clear();
        _event.Raise(value);
        return string.Join(" ", _told);
    }

    /// <summary>
    /// First removes itself and Second and adds Late while the event is being raised. The running
    /// call still tells Second and not yet Late.
    /// </summary>
    [Fact]
    public void Changes_made_by_listeners_count_from_the_next_call()
    {
        void Late(string v) => _told.Add($"late{v}");
        void Second(string v) => _told.Add($"second{v}");
        void First(string v)
        {
            _told.Add($"first{v}");
            _event.Remove(First);
            _event.Remove(Second);
            _event.Add(Late);
        }
        _event.Add(First);
        _event.Add(Second);

        Assert.Equal("first1 second1", Raise("1"));
        Assert.Equal("late2", Raise("2"));
        Assert.Equal(1, _event.Count);
    }

    [Fact]
    public void A_call_inside_a_call_sees_the_changes_and_spends_one_time_listeners()
    {
        void Gone(string v) => _told.Add($"gone{v}");
        _event.Add(v =>
        {
            _told.Add($"outer{v}");
            if (v != "1")
                return;
            _event.Remove(Gone);
            // Raises the event directly, because the Raise helper would clear what the outer call
            // has already told.
            _event.Raise("2");
        });
        _event.AddOnce(v => _told.Add($"once{v}"));
        _event.Add(Gone);

        // The inner call no longer tells Gone and uses up the one-time listener. The outer call
        // then skips that listener but still tells Gone.
        Assert.Equal("outer1 outer2 once2 gone1", Raise("1"));
        Assert.Equal("outer3", Raise("3"));
    }

    [Fact]
    public void One_failing_listener_is_logged_and_the_rest_are_told()
    {
        _event.Add(_ => throw new InvalidOperationException("broken"));
        _event.Add(_told.Add);

        Assert.Equal("1", Raise("1"));
        Assert.Equal(["broken"], _test.Errors);
    }

    [Fact]
    public void What_a_content_file_binds_stays_when_code_removes_all()
    {
        _event.Bind(v => _told.Add($"bound{v}"));
        _event.Add(_told.Add);
        _event.RemoveAll();

        Assert.Equal("bound1", Raise("1"));
    }

    [Fact]
    public void Raising_allocates_nothing()
    {
        var pair = new GameEvent<object, float>();
        int sum = 0;
        pair.Add((_, x) => sum += (int)x);
        // One call before measuring keeps first-use allocations out of the count; it also makes
        // the sum 1 + 100 = 101.
        pair.Raise(this, 1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            pair.Raise(this, 1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(101, sum);
    }
}

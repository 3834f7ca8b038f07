/*
 * Checks that a pretended connection counts beyond the object it was set on, and that a visit
 * nobody answers ends in false.
 */
using Engine.Tests;
using Platform.Network;

namespace Platform.Tests;

public sealed class DeviceNetworkTests : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    private readonly TestGame _test = new();
    private readonly DeviceNetwork _network = new();

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData(Connection.Open, true, true)]
    [InlineData(Connection.Cut, false, false)]
    public async Task A_pretended_connection_answers_for_everybody_who_asks(Connection pretended, bool isReachable, bool answers)
    {
        _network.Connection = pretended;
        // A second object is asked, since the setting has to reach more than the one that took it.
        var next = new DeviceNetwork();
        Assert.Equal(isReachable, next.IsReachable);
        Assert.Equal(answers, await next.Visit("https://example.com", Patience));
        Assert.Equal(answers, await next.Ping("example.com", Patience));
    }

    [Fact]
    public async Task Where_nobody_listens_the_answer_is_no_and_not_an_exception()
    {
        var answer = _network.Visit("http://127.0.0.1:1/", Patience);
        // Background work ends first, then a frame lets the answer arrive. Asking IsCompleted
        // before the await makes a stuck answer fail the test rather than hang it.
        _test.Game.Background.Wait();
        _test.Frames();
        Assert.True(answer.IsCompleted);
        Assert.False(await answer);
    }
}

/*
 * Runs the content check and the balance check, each while its own test game is alive, and fails
 * with the faults listed one to a line.
 */
namespace Quillmoor.Scripts;

using Engine.Tests;

public sealed class ContentCheckTests
{
    [Fact]
    public void All_content_is_sound()
    {
        using var test = new TestGame(start: Airline.Start);
        var faults = ContentCheck.Run(test.Game);
        Assert.True(faults.Count == 0, "\n" + string.Join("\n", faults));
    }

    [Fact]
    public void The_balance_is_sound()
    {
        using var test = new TestGame(start: Airline.Prepare);
        var faults = Pilot.BalanceCheck.Run();
        Assert.True(faults.Count == 0, "\n" + string.Join("\n", faults));
    }
}

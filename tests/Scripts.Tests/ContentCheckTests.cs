namespace Quillmoor.Scripts.Tests;

using Engine.Tests;

public sealed class ContentCheckTests
{
    [Fact]
    public void All_content_is_sound()
    {
        using var data = new TemporaryFolder();
        using var game = Airline.Start(new GameOptions { DataFolder = data.Path, Seed = 1 });
        var faults = ContentCheck.Run(game);
        Assert.True(faults.Count == 0, "\n" + string.Join("\n", faults));
    }
}

namespace Quillmoor.Scripts.World;

using Engine.Tests;

public sealed class PlacesTests
{
    /// <summary>Minutes of people queueing, cars passing and airplanes coming and going, as players leave it running.</summary>
    [Fact]
    public void The_headquarters_lives_on_without_errors_or_garbage()
    {
        using var test = new PlayingInPlaces { FrameRate = 10 };
        test.Game.Data.WritesOnlyAtRest = true; // the saves of each minute are no resting frames
        test.Frames(1200);
        long before = GC.GetAllocatedBytesForCurrentThread();
        test.Frames(600);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 600, 0, 300); // a list may grow now and then
        Assert.Empty(test.Errors);
    }
}

namespace Engine.Desktop.Tests;

public sealed class PaceTests
{
    /// <summary>A second of frames that need 5 ms each, on displays that make the program wait for a refresh and on others.</summary>
    [Theory]
    [InlineData(60, true, 60)]
    [InlineData(60, false, 60)]
    [InlineData(30, true, 30)]
    [InlineData(75, true, 75)]
    [InlineData(120, true, 60)]
    [InlineData(120, false, 60)]
    [InlineData(144, true, 72)]
    [InlineData(240, true, 60)]
    [InlineData(0, false, 60)] // unknown
    public void AnyDisplayShowsAboutSixtyPictures(int refreshRate, bool waits, int pictures)
    {
        var pace = new Pace(refreshRate);
        double now = 0;
        int count = 0;
        for (; now < 1; count++)
        {
            double began = now,
                ready = began + 0.005,
                shown = waits ? Math.Ceiling(ready * refreshRate) / refreshRate : ready;
            now = Math.Max(shown, pace.Next(began, shown));
        }
        Assert.InRange(count, pictures - 1, pictures + 1);
    }
}

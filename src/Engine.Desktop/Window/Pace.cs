namespace Engine.Desktop;

/// <summary>The same number of pictures a second on any display: as many refreshes for each as come nearest to that.</summary>
internal readonly struct Pace(int refreshRate, int frameRate = 60)
{
    // To be ready in time for a refresh, the work begins a little before the one that it follows.
    private const double Lead = 0.0015;

    private readonly double _refresh = 1.0 / (refreshRate > 0 ? refreshRate : 60);

    private int Refreshes => Math.Max(1, (int)Math.Round(1 / (frameRate * _refresh)));

    /// <summary>When the next frame may begin.</summary>
    /// <param name="began">When this one did, in seconds.</param>
    /// <param name="shown">When its picture was handed over. Where the display sets the pace, this has waited for a refresh.</param>
    public double Next(double began, double shown)
    {
        bool waited = shown - began >= 0.9 * _refresh;
        return waited ? shown + (Refreshes - 1) * _refresh - Lead : began + Refreshes * _refresh;
    }
}

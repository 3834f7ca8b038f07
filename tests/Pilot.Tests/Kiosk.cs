/*
 * Earns coins per frame and keeps them in one text file, which is written only on pause and read
 * on start and on return. Reading replaces the current numbers, so what happened since the last
 * pause is lost when the process ends without one.
 */
using System.Globalization;

namespace Pilot.Tests;

/// <summary>A game in small: earns while it is open and while it is closed, and remembers.</summary>
public sealed class Kiosk : Component
{
    [Authored]
    private int _coinsPerMinute;

    private static string File => Path.Combine(Game.Current.Options.DataFolder, "kiosk");

    public double Coins { get; private set; }
    public int Sold { get; private set; }

    public void Sell(int count)
    {
        Sold += count;
        Log.Info($"Sold {count}");
    }

    public void Break() => throw new InvalidOperationException("The till is stuck.");

    protected override void OnStart() => Read();

    protected override void OnFrame() => Coins += Time.Frame * _coinsPerMinute / 60;

    protected override void OnPause(bool paused)
    {
        // Read splits at spaces and ignores anything but three fields, so no field may contain a
        // space, and the culture has to be the same on both sides.
        if (paused)
            System.IO.File.WriteAllText(File, string.Create(CultureInfo.InvariantCulture, $"{Coins} {Sold} {Time.UtcNow:O}"));
        else
            Read();
    }

    private void Read()
    {
        if (!System.IO.File.Exists(File) || System.IO.File.ReadAllText(File).Split(' ') is not [var coins, var sold, var since])
            return;
        var away = Time.UtcNow - DateTimeOffset.Parse(since, CultureInfo.InvariantCulture).UtcDateTime;
        // Time away earns at the same rate: 8 hours at 2 coins a minute add 960.
        Coins = double.Parse(coins, CultureInfo.InvariantCulture) + away.TotalMinutes * _coinsPerMinute;
        Sold = int.Parse(sold, CultureInfo.InvariantCulture);
    }
}

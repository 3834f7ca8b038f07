using System.Diagnostics;

namespace Benchmarks;

/// <summary>Measures and prints: the median of many runs, and the garbage of one.</summary>
internal sealed class Table
{
    private readonly List<string> _rows = [];

    /// <summary>Sets something up in a game of its own, without content.</summary>
    internal void InGame(Action<Game> measure)
    {
        var folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
        using (var game = new Game(new() { DataFolder = folder, Seed = 1 }))
            measure(game);
        Directory.Delete(folder, true);
    }

    /// <param name="limit">What it may cost, in milliseconds.</param>
    /// <param name="isGarbageFree">It may leave no garbage at all.</param>
    /// <param name="after">Puts things in order after each run, for free.</param>
    internal void Measure(string name, double limit, Action run, int times = 100, bool isGarbageFree = false, Action? after = null)
    {
        for (int i = 0; i < times / 4 + 5; i++) // lets the compiler settle
        {
            run();
            after?.Invoke();
        }
        var costs = new double[times];
        long garbage = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times; i++)
        {
            long began = Stopwatch.GetTimestamp();
            run();
            costs[i] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
            after?.Invoke();
        }
        garbage = (GC.GetAllocatedBytesForCurrentThread() - garbage) / times;
        Array.Sort(costs);
        double median = costs[times / 2];
        var fault = (median > limit ? "  TOO SLOW" : "") + (isGarbageFree && garbage > 0 ? "  LEAVES GARBAGE" : "");
        _rows.Add($"{name, -64}{costs[0], 10:0.000} ms{median, 10:0.000} ms{limit, 10:0.###} ms{garbage, 12:N0}{fault}");
    }

    /// <summary>What was measured in one piece.</summary>
    internal void Add(string name, double? limit, double milliseconds, long garbage) =>
        _rows.Add(
            $"{name, -64}{"", 13}{milliseconds, 10:0.000#} ms{limit, 10:0.###} ms{garbage, 12:N0}{(milliseconds > limit ? "  TOO SLOW" : "")}"
        );

    /// <summary>How much longer something takes than something else, from pairs of both.</summary>
    /// <param name="limit">Percent.</param>
    internal void AddShare(string name, double? limit, double[] ratios)
    {
        double median = 100 * (ratios.Order().ElementAt(ratios.Length / 2) - 1);
        _rows.Add($"{name, -64}{"", 13}{median, 10:+0.0;-0.0} % {limit, 10} %{(median > limit ? "  TOO SLOW" : "")}");
    }

    internal void Print()
    {
        Console.WriteLine($"{"", -64}{"best", 13}{"median", 13}{"limit", 13}{"garbage", 12}");
        _rows.ForEach(Console.WriteLine);
    }
}

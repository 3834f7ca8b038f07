using System.Diagnostics;

namespace Benchmarks;

/// <summary>Measures and prints: the median of many runs, and the garbage of one.</summary>
internal sealed class Table
{
    private readonly List<string> _rows = [];

    /// <param name="limit">What it may cost, in milliseconds.</param>
    internal void Measure(string name, double limit, Action run, int times = 100)
    {
        for (int i = 0; i < times / 4 + 5; i++)
            run(); // lets the compiler settle
        var costs = new double[times];
        long garbage = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times; i++)
        {
            long began = Stopwatch.GetTimestamp();
            run();
            costs[i] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        }
        garbage = (GC.GetAllocatedBytesForCurrentThread() - garbage) / times;
        Array.Sort(costs);
        double median = costs[times / 2];
        _rows.Add(
            $"{name, -60}{costs[0], 10:0.000} ms{median, 10:0.000} ms{limit, 10:0.###} ms{garbage, 12:N0}{(median > limit ? "  TOO SLOW" : "")}"
        );
    }

    internal void Print()
    {
        Console.WriteLine($"{"", -60}{"best", 13}{"median", 13}{"limit", 13}{"garbage", 12}");
        _rows.ForEach(Console.WriteLine);
    }
}

namespace Quillmoor.Scripts.Core.Extensions;

using Math = System.Math;

/// <summary>How prices, incomes and durations are rounded. Halves go away from zero unless a function says otherwise:
/// what players see depends on it.</summary>
public static class FloatExtension
{
    public static float Remap(this float from, float fromMin, float fromMax, float toMin, float toMax) =>
        (from - fromMin) / (fromMax - fromMin) * (toMax - toMin) + toMin;

    public static double RoundD(this double value) => Math.Round(value, MidpointRounding.AwayFromZero);

    public static int Round(this double value) => (int)value.RoundD();

    public static int Round(this float value) => ((double)value).Round();

    public static long RoundL(this double value) => (long)value.RoundD();

    public static long RoundL(this float value) => ((double)value).RoundL();

    public static int ToInt(this double value) => value.Round();

    public static int ToInt(this float value) => value.Round();

    /// <summary>Away from zero: 2.1 is 3, -2.1 is -3.</summary>
    public static double RoundUp(this double value) => value < 0 ? Math.Floor(value) : Math.Ceiling(value);

    public static int RoundUp(this float value) => (int)((double)value).RoundUp();

    /// <summary>Towards zero: 2.9 is 2, -2.9 is -2.</summary>
    public static double RoundDown(this double value) => Math.Truncate(value);

    public static int RoundDown(this float value) => (int)value;

    public static long RoundDownL(this float value) => (long)value;

    /// <summary>Halves go to the even digit: 0.125 is 0.12.</summary>
    public static float ToTwoDecimalPlaces(this float value) => MathF.Round(value * 100) * 0.01f;

    /// <summary>0.125 is 0.13.</summary>
    public static double ToTwoDecimalPlaces(this double value) => Math.Round(value, 2, MidpointRounding.AwayFromZero);

    /// <summary>A whole number; from 10,000 up only its first three digits count: 12345 is 12300.</summary>
    public static double RoundToNearestTenDouble(this double value)
    {
        double whole = value.RoundD();
        if (!(whole >= 10_000) || double.IsInfinity(whole))
            return whole;
        int digits = (int)Math.Log10(whole) + 1;
        double step = Math.Pow(10, digits - 3);
        return (value / step).RoundD() * step;
    }

    public static float RoundToNearestTen(this float value) => (float)((double)value).RoundToNearestTenDouble();
}

/*
 * Computes numbers from a formula type and the parameters a and b. GetValueDouble works from a
 * level alone, while GetValueByCurrentDouble steps on from a present value; the float and generic
 * variants convert their results. Both choose a static method by FormulaType, and a type that
 * belongs to the other one ends in Fallback, which returns a plain number instead of throwing.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>The first eight give a value for a level, the last three the step after a present value.</summary>
public enum FormulaType
{
    LinearAbsolut = 0,
    Exponential = 1,
    LinearPercent = 2,
    StaticA = 3,
    ExponentialRatio = 4,
    RandomMinMax = 5,
    empty = 6,
    ExponentialNoRound = 7,
    RatioDecrease = 8,
    RatioIncrease = 9,
    LinearIncrease = 10,
}

/// <summary>Turns a level into a number. Every price, advantage and duration of the game comes from one.</summary>
public sealed class Formula
{
    public double a;
    public double b;
    public FormulaType FormulaType;

    /// <summary>
    /// Leaves LinearAbsolut with both parameters at 0, which gives 0 for any level.
    /// </summary>
    public Formula() { }

    public Formula(FormulaType type, double a, double b) => (FormulaType, this.a, this.b) = (type, a, b);

    /// <param name="price">Counts for <see cref="FormulaType.ExponentialRatio"/> only.</param>
    public double GetValueDouble(int level, double price = 0) =>
        FormulaType switch
        {
            FormulaType.LinearAbsolut => LinearAbsolut(a, b, level),
            FormulaType.Exponential => Exponential(a, b, level),
            FormulaType.LinearPercent => LinearPercent(a, b, level),
            FormulaType.StaticA => StaticA(a),
            FormulaType.ExponentialRatio => ExponentialRatio(a, b, level, price),
            FormulaType.RandomMinMax => RandomMinMax(a, b),
            FormulaType.ExponentialNoRound => ExponentialNoRound(a, b, level),
            _ => Fallback(level < 0 ? a : 1),
        };

    public float GetValueFloat(int level, double price = 0) => (float)GetValueDouble(level, price);

    /// <summary>As a double or a float; other types get their default.</summary>
    public T? GetValue<T>(int level, double price = 0) =>
        typeof(T) == typeof(double) ? (T)(object)GetValueDouble(level, price)
        : typeof(T) == typeof(float) ? (T)(object)GetValueFloat(level, price)
        : default;

    /// <summary>
    /// The first level returns a whatever the type is, and later ones use only b. With
    /// RatioIncrease, a = 100 and b = 0.1, the first value is 100 and the next 110.
    /// </summary>
    public double GetValueByCurrentDouble(double currentValue, int rank, bool isFirstLevel = false) =>
        isFirstLevel
            ? a
            : FormulaType switch
            {
                FormulaType.RatioDecrease => RatioDecrease(b, currentValue),
                FormulaType.RatioIncrease => RatioIncrease(b, currentValue),
                FormulaType.LinearIncrease => LinearIncrease(b, currentValue, rank),
                _ => Fallback(1),
            };

    public float GetValueByCurrent(double currentValue, int rank, bool isFirstLevel = false) =>
        (float)GetValueByCurrentDouble(currentValue, rank, isFirstLevel);

    /// <summary>
    /// GetValueDouble hands in a for a negative level and otherwise 1, which changes nothing as a
    /// factor. Only the type empty is logged; other types without a case pass silently.
    /// </summary>
    private double Fallback(double value)
    {
        if (FormulaType == FormulaType.empty)
            Log.Error("Formula :: Trying to use [FormulaType.Null] Formula");
        return value;
    }

    public static double LinearAbsolut(double a, double b, int level) => Math.Max(0, a * level + b);

    /// <summary>
    /// Cuts the fraction off rather than rounding: a = 100, b = 0.1 and level 3 give 122.14,
    /// returned as 122.
    /// </summary>
    public static double Exponential(double a, double b, int level) => Math.Truncate(ExponentialNoRound(a, b, level));

    /// <summary>
    /// Level 1 makes the exponent 0, so the result there is exactly a.
    /// </summary>
    public static double ExponentialNoRound(double a, double b, int level) => a * Math.Exp((level - 1) * b);

    /// <summary>
    /// Here a is the share of b added per level: a = 0.1, b = 50 and level 3 give 50 + 15 = 65, and
    /// level 0 gives b.
    /// </summary>
    public static double LinearPercent(double a, double b, int level) => Math.Max(0, b + a * level * b);

    public static double StaticA(double a) => a;

    /// <summary>Seconds that grow with a price, to the nearest whole minute.</summary>
    public static double ExponentialRatio(double a, double b, int level, double price)
    {
        double seconds = ExponentialNoRound(a, b, level) * price,
            rest = seconds % 60;
        // 80 seconds leave a rest of 20 and become 60; 90 leave 30 and become 120. Anything from 0
        // up to, but without, 30 seconds becomes 0.
        return rest < 30 ? seconds - rest : seconds + (60 - rest);
    }

    /// <summary>From a up to, but without, b.</summary>
    public static int RandomMinMax(double a, double b) => (int)b > (int)a ? (int)a + Game.Current.Chance.Next((int)b - (int)a) : (int)a;

    /// <summary>
    /// b is a share of the present value: 0.2 turns 200 into 160. A share above 1 would turn a
    /// positive value negative, so the result stops at 0.
    /// </summary>
    public static double RatioDecrease(double b, double currentValue) => Math.Max(0, currentValue - b * currentValue).ToTwoDecimalPlaces();

    public static double RatioIncrease(double b, double currentValue) => Math.Max(0, currentValue + b * currentValue).ToTwoDecimalPlaces();

    /// <summary>
    /// Unlike in the two ratios, b is a fixed amount per rank and the result is not rounded: 10
    /// with b = 2 and rank 3 gives 16.
    /// </summary>
    public static double LinearIncrease(double b, double currentValue, int rank) => Math.Max(0, currentValue + b * rank);
}

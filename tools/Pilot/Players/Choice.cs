using Quillmoor.Scripts;
using static Pilot.Players.Sight;

namespace Pilot.Players;

/// <summary>Which of his wishes a player wants next. Where he cannot pay it yet, he saves for it.</summary>
internal static class Choice
{
    private const double MinutesToSave = 30;

    public static Wish? Of(List<Wish> wishes, Temper temper)
    {
        double withinReach = Cash + Math.Max(0, Income) * MinutesToSave;
        var urgent = wishes.FindAll(wish => wish.Dollars <= withinReach && wish.IsUrgent);
        if (urgent.Where(wish => wish.CanBegin).MinBy(wish => wish.Dollars) is { } first)
            return first;
        // What only waits for a builder keeps its money.
        double free = Cash - (urgent.MinBy(wish => wish.Dollars)?.Dollars ?? 0);
        var choice = Otherwise(wishes.FindAll(wish => wish.CanBegin), free, temper);
        return choice?.Dollars <= free ? choice : null;
    }

    private static Wish? Otherwise(List<Wish> wishes, double cash, Temper temper)
    {
        var useful = wishes.FindAll(wish => !wish.IsSpare);
        if (Goals.Any(goal => goal.MissionType == eMissionType.SpendMoney) && cash > useful.Sum(wish => wish.Dollars))
            return Splurge(wishes, cash);
        return temper.Reckons
            ? useful.MaxBy(wish => wish.Gain / (wish.Dollars + Math.Max(0, wish.Dollars - cash)))
            : useful.MinBy(wish => wish.Dollars);
    }

    /// <summary>He is to spend, and could pay for all that he wants: the dearest comes first, a safe that he does not need last.</summary>
    private static Wish? Splurge(List<Wish> wishes, double cash) =>
        wishes.Where(wish => wish.Dollars <= cash).MaxBy(wish => (wish.Thing is not DepositUpgradable, wish.Dollars));
}

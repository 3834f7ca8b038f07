using Quillmoor.Scripts;
using static Pilot.Players.Sight;

namespace Pilot.Players;

/// <summary>What a visit leaves to do, and what the next one finds.</summary>
internal sealed class Visits(Ledger ledger)
{
    private readonly Dictionary<string, TimeSpan> _waitingSince = [];
    private int _ends,
        _onlyEarn,
        _idleBuilders,
        _lackGoods,
        _fullStores,
        _lostHalf;
    private (double Share, TimeSpan At) _worstReturn;
    private TimeSpan _longestLack,
        _lastLack;
    private (double Gained, double Lost) _before;

    public void End(TimeSpan age)
    {
        _ends++;
        _onlyEarn += Goals.Any() && Goals.All(goal => goal.MissionType == eMissionType.CollectMoney) ? 1 : 0;
        _idleBuilders += Builders.CanUseBuilder ? 1 : 0;
        NoteLack(age);
        _before = (ledger.Total(CurrencyType.Soft), ledger.Lost);
    }

    /// <summary>Which ranks of gates and airports have their price but not their goods.</summary>
    private void NoteLack(TimeSpan age)
    {
        var lacking = Wishes
            .All()
            .Where(wish => wish is { Thing: BoardingPlace, IsSpare: false } && wish.Dollars <= Cash && wish.MissingGoods.Any())
            .Select(wish => ((BoardingPlace)wish.Thing).UniqID)
            .ToHashSet();
        foreach (string over in _waitingSince.Keys.Except(lacking).ToArray())
            _waitingSince.Remove(over);
        foreach (string place in lacking)
        {
            _waitingSince.TryAdd(place, age);
            if (age - _waitingSince[place] is var length && length > _longestLack)
                _longestLack = length;
        }
        if (lacking.Count == 0)
            return;
        _lackGoods++;
        _lastLack = age;
    }

    public void Begin(TimeSpan age)
    {
        var (warehouse, stock) = (Get<WarehouseModel>().GetWarehouseItemsList(), Get<WarehouseResourcesModel>());
        _fullStores += 2 * warehouse.Count(store => stock.IsWarehouseFull(store.ResourceType)) > warehouse.Count ? 1 : 0;
        double lost = ledger.Lost - _before.Lost,
            share = lost / Math.Max(1, lost + ledger.Total(CurrencyType.Soft) - _before.Gained);
        _lostHalf += share > 0.5 ? 1 : 0;
        if (share > _worstReturn.Share)
            _worstReturn = (share, age);
    }

    public IEnumerable<string> Lines()
    {
        if (_ends == 0)
            yield break;
        yield return $"Visits: {_ends}; {_onlyEarn} left nothing but \"Earn\", {_idleBuilders} an idle builder, {_lackGoods} a rank without its goods (the last on day {_lastLack.TotalDays:0.0}, the longest for {Diary.Text(_longestLack)})";
        yield return $"Returns: most stores full at {_fullStores}; over half lost to the safe at {_lostHalf}, at worst {_worstReturn.Share * 100:0} % on day {_worstReturn.At.TotalDays:0.0}";
    }
}

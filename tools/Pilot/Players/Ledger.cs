using Quillmoor.Scripts;
using static Pilot.Players.Sight;

namespace Pilot.Players;

/// <summary>All that a player has gained, with what each of his habits has brought, and what a full safe has turned away.</summary>
internal sealed class Ledger
{
    private readonly Dictionary<(string Source, CurrencyType Currency), double> _gains = [];
    private PlayerMoneyModel? _purse;
    private string _source = "";

    /// <summary>Of all the dollars that he has earned.</summary>
    public double LostShare => Lost / Math.Max(1, Lost + Total(CurrencyType.Soft));

    /// <summary>Dollars that a full safe has turned away.</summary>
    public double Lost { get; private set; }

    /// <summary>Each start of the game brings a new purse.</summary>
    public void Watch()
    {
        if (_purse == Get<PlayerMoneyModel>())
            return;
        _purse = Get<PlayerMoneyModel>();
        _purse.OnAddCurrency.Add((currency, amount) => _gains[(_source, currency)] = From(_source, currency) + amount);
        _purse.OnSafeOverflow.Add(amount => Lost += amount);
    }

    /// <summary>What comes in meanwhile is booked under the habit's name.</summary>
    public void Book(Action habit)
    {
        _source = habit.Method.Name;
        habit();
        _source = "";
    }

    public double From(string habit, CurrencyType currency) => _gains.GetValueOrDefault((habit, currency));

    public double ShareOf(string habit, CurrencyType currency) => From(habit, currency) / Math.Max(1, Total(currency));

    public double Total(CurrencyType currency) => _gains.Where(gain => gain.Key.Currency == currency).Sum(gain => gain.Value);
}

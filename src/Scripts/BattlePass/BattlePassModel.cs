namespace Quillmoor.Scripts.Models;

/// <summary>The festival. Its calendar is not looked at, so none is ever active.</summary>
public sealed class BattlePassModel : IModel
{
    public BattlePassConfig? Config { get; private set; }

    /// <summary>Of the festival that is switched on.</summary>
    public TLETime? Timing { get; private set; }

    public bool IsPremiumPurchased { get; private set; }

    /// <summary>The shop offers the pass.</summary>
    public bool CanPurchasePremium => GetActiveCalendar() != null && !IsPremiumPurchased;

    public void SetPremiumPurchased() => IsPremiumPurchased = true;

    public void InitConfig(IConfig config) => Config = config as BattlePassConfig;

    public TLETime? GetActiveCalendar(DateTime? date = null) => null;

    public void InitTleTiming(TLETime time) => Timing = time;
}

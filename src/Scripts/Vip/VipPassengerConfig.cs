/*
 * Answers what a guest may bring from one row of remote data, and which pictures go with it.
 * SetRemoteConfig replaces that row; the getters look up its tables by balance, chapter, level or
 * currency, and the static Draw turns a range into a number. VipPassengerArtHolder keeps authored
 * pictures by currency, which the popup and the HUD button reach through VipPassengerModel.
 */
namespace Quillmoor.Scripts.Config;

/// <summary>When famous guests come, and what they may bring.</summary>
public sealed class VipPassengerConfig : IConfig
{
    private VipPassengerData _data = new();

    public bool Enabled => _data.Enabled;

    /// <summary>Seconds from the end of one offer to the next guest.</summary>
    public int PassengerCooldown => _data.PassengerCooldown;
    public float OfferDuration => _data.OfferDuration;
    public eVipStartState StartState => _data.StartState;

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // Data of another type leaves the row as it was, while null or no rows put back an empty
        // one, in which Enabled is false.
        if (data is RemoteVipPassengerX { Data: var rows })
            _data = rows?.FirstOrDefault() ?? new();
    }

    public string GetIconArt(CurrencyType currency) => Art(currency)?.PanelIcon ?? "";

    public string GetWindowArt(CurrencyType currency) => Art(currency)?.WindowBg ?? "";

    /// <summary>Minutes of income, drawn for a player with that balance.</summary>
    public int GetScReward(double balance) =>
        Draw(Array.Find(_data.AmountSC, row => row.Balance <= Math.Max(0, balance)) ?? RowOf(_data.AmountSC, int.MaxValue));

    public RandomAmountReward GetHcReward(int chapter) => RowOf(_data.AmountHC, chapter);

    public RandomAmountReward GetTcReward(int level) => RowOf(_data.AmountTK, level);

    public Weights GetVipPassengerWeight(int chapter) => RowOf(_data.Weights, chapter);

    public static int Draw(RandomAmountReward range) => Game.Current.Chance.Next(range.XRandMin, range.XRandMax);

    private VipPassengerUI? Art(CurrencyType currency) => Array.Find(_data.VipPassengerUI, row => row.CurrencyType == currency);

    /// <summary>
    /// Clamps instead of failing: with three rows, index 5 or int.MaxValue gives the last and -1
    /// the first. With no rows a new T stands in, its numbers all zero.
    /// </summary>
    private static T RowOf<T>(T[] rows, int index)
        where T : new() => rows.Length == 0 ? new() : rows[Math.Clamp(index, 0, rows.Length - 1)];
}

/// <summary>The pictures of an offer, by what it brings.</summary>
public sealed class VipPassengerArtHolder : Asset
{
    [Authored]
    private List<VipPassengerArt> _vipPassengerUIs = [];

    public Picture? GetSpriteIcon(CurrencyType currency) => _vipPassengerUIs.Find(art => art.CurrencyType == currency)?.PanelIcon;

    public Picture? GetWindowIcon(CurrencyType currency) => _vipPassengerUIs.Find(art => art.CurrencyType == currency)?.WindowBg;
}

public sealed class VipPassengerArt
{
    public CurrencyType CurrencyType;
    public Picture? WindowBg,
        PanelIcon;
}

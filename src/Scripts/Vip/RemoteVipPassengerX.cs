namespace Quillmoor.Scripts.RemoteConfigs.ParseData;

using Newtonsoft.Json;

public enum eVipStartState
{
    Default = 0,
    Earlier = 1,
    FirstFlight = 2,
}

public sealed class RemoteVipPassengerX : ADataConfig<VipPassengerData[]>, IMayBeEmpty;

/// <summary>When famous guests come, and what they bring. Beyond the end of a list its last row counts.</summary>
public sealed class VipPassengerData
{
    public bool Enabled;
    public int PassengerCooldown;
    public float OfferDuration;
    public eVipStartState StartState;

    /// <summary>The richest first: the first row counts whose balance the player has.</summary>
    public AmountSCReward[] AmountSC = [];

    /// <summary>By chapter.</summary>
    public RandomAmountReward[] AmountHC = [];

    /// <summary>By level.</summary>
    public RandomAmountReward[] AmountTK = [];
    public VipPassengerUI[] VipPassengerUI = [];

    /// <summary>By chapter.</summary>
    public Weights[] Weights = [];
}

/// <summary>From the least up to, but not including, the most.</summary>
public class RandomAmountReward
{
    public int XRandMin;
    public int XRandMax;
}

public sealed class AmountSCReward : RandomAmountReward
{
    public int Balance;
}

/// <summary>How likely cash, gems and tokens are.</summary>
public sealed class Weights
{
    public float WeightSC;
    public float WeightHC;
    public float WeightTK;
}

public sealed class VipPassengerUI
{
    [JsonConverter(typeof(TryEnum<CurrencyType>))]
    public CurrencyType CurrencyType;
    public string WindowBg = "";
    public string PanelIcon = "";
}

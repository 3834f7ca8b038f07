namespace Assets.Quillmoor.Scripts.RemoteConfigs.Builders;

using Newtonsoft.Json;

public enum BuilderTypes
{
    Undefined = 0,
    Permanent = 10,
    Rental = 20,
    Free = 30,
}

public enum BuilderVisuals
{
    Null = 0,
    RentalHard1 = 1,
    RentalHard2 = 2,
    RentalRv1 = 3,
}

public sealed class RemoteBuilders : ADataConfig<BuilderRentInfo[]>;

/// <summary>One builder that players have, can hire or can rent.</summary>
public sealed class BuilderRentInfo
{
    [JsonConverter(typeof(TryEnum<BuilderTypes>))]
    public BuilderTypes Type;

    /// <summary>What saves and rewards call him.</summary>
    public string Name = "";
    public bool AvailableFromStart;
    public bool AvailableInShop;
    public ShopInfo Shop = new();
    public bool FirstPurchaseFree;

    /// <summary>Gems.</summary>
    [JsonConverter(typeof(TryInt))]
    public int HCCost;

    /// <summary>Videos.</summary>
    [JsonConverter(typeof(TryInt))]
    public int RVCost;

    /// <summary>Cash.</summary>
    [JsonConverter(typeof(TryInt))]
    public int SCCost;

    /// <summary>Of those who are free, the one with the highest goes to work.</summary>
    [JsonConverter(typeof(TryInt))]
    public int UsePriority;

    /// <summary>Hours.</summary>
    [JsonConverter(typeof(TryFloat))]
    public float RentalTime;

    /// <summary>Seconds after a rent until the next.</summary>
    [JsonConverter(typeof(TryFloat))]
    public float Cooldown;

    public BuilderRentInfo Clone()
    {
        var clone = (BuilderRentInfo)MemberwiseClone();
        clone.Shop = new() { Visuals = Shop.Visuals, Order = Shop.Order };
        return clone;
    }
}

public sealed class ShopInfo
{
    [JsonConverter(typeof(TryEnum<BuilderVisuals>))]
    public BuilderVisuals Visuals;

    [JsonConverter(typeof(TryInt))]
    public int Order;
}

public sealed class RemoteBuildersConfig : ADataConfig<RemoteBuildersConfigItem[]>;

public sealed class RemoteBuildersConfigItem
{
    public RemoteBuildersHire Hire = new();

    /// <summary>The shortest time first.</summary>
    public List<BuilderSkipPriceModifiers> SkipConfig = [];
}

public sealed class RemoteBuildersHire
{
    [JsonConverter(typeof(TryFloat))]
    public float CostPerMin = 1;

    [JsonConverter(typeof(TryFloat))]
    public float BuilderMultiplier = 1;
}

/// <summary>While more than <see cref="Time"/> seconds are left, a gem buys <see cref="PriceDivider"/> of them.</summary>
public sealed class BuilderSkipPriceModifiers
{
    [JsonConverter(typeof(TryInt))]
    public int Time;

    [JsonConverter(typeof(TryInt))]
    public int PriceDivider = 1;
}

namespace Assets.Quillmoor.Scripts.RemoteConfigs;

/// <summary>The gifts of goods that come for a video.</summary>
public sealed class WildcardsData : IConfig
{
    public ResourceWildcardsItem? Data { get; private set; }

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteWildcards wildcards)
            Data = wildcards.Data?.FirstOrDefault();
    }
}

public sealed class RemoteWildcards : ADataConfig<ResourceWildcardsItem[]>, IMayBeEmpty;

public sealed class ResourceWildcardsItem
{
    public bool Enabled;

    /// <summary>Seconds.</summary>
    public int CountdownTimer;
    public string FloatingImage = "";
    public string PopupImage = "";
    public Rewards[] Rewards = [];
    public Multiplier[] Multiplier = [];
}

/// <summary>How many goods a gift holds in one chapter.</summary>
public sealed class Rewards
{
    public int Chapter;
    public int AmountMin;
    public int AmountMax;
}

/// <summary>The share of that which one kind of goods gets.</summary>
public sealed class Multiplier
{
    public eWarehouseResourceType ResourceType;
    public float Amount;
}

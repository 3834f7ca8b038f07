namespace Quillmoor.Scripts.Airplane.SaveData;

using Newtonsoft.Json;

/// <summary>All that is kept of one airplane. Its parts are also the live state that others read and change.</summary>
public sealed class AirplaneFullSave
{
    public eAirplaneType airplaneType;
    public eAirplaneClass airplaneClass;
    public AirplaneHeaderSave airplaneSave = new();
    public AirplaneScheduleSave airplaneScheduleSave = new();
    public AirplaneFacilitiesSave airplaneFacilitiesSave = new();
    public AirplaneExternalSave airplaneExternalSave = new();
    public AirplanePassengersModel.PassengersSaveData passengersSaveData = new();
    public AirplaneCargoSave airplaneCargoSave = new();
    public AirplaneAirportSave airplaneAirportSave = new();
    public AirplaneTrophySave airplaneTrophySave = new();

    public AirplaneFullSave() { }

    public AirplaneFullSave(eAirplaneType type, ePurchaseType purchaseType = ePurchaseType.Locked) =>
        (airplaneType, airplaneClass, airplaneSave.purchaseType) = (type, type.GetPlaneClass(), purchaseType);

    /// <summary>After loading: gives the records of older versions what they lack.</summary>
    public AirplaneFullSave StartInit()
    {
        airplaneClass = airplaneType.GetPlaneClass();
        airplaneCargoSave ??= new();
        airplaneTrophySave ??= new();
        return this;
    }
}

public sealed class AirplaneHeaderSave
{
    public ePurchaseType purchaseType;

    /// <summary>Percent.</summary>
    public float reliability;
    public float totalDailyFlightReward;
    public int happiness;
    public eWeatherType weatherType;
    public int currentCardsToUnlock;
    public string? unlockAirplaneTimeString;

    /// <summary>Until it is looked at or gets a gate.</summary>
    public bool isNewPurchased;

    public float GetReliabilitySliderValue() => reliability / 100;

    public void ResetFlightRewardDailyValue() => totalDailyFlightReward = 0;

    public void SetWeather(eWeatherType weather) => weatherType = weather;
}

public sealed class AirplaneExternalSave
{
    public UpgradableSaveData[]? externalAirplaneUpgradableSaves;

    public void SetAirplaneExternalSave(int count) =>
        externalAirplaneUpgradableSaves = [.. Enumerable.Range(0, count).Select(_ => new UpgradableSaveData())];
}

/// <summary>What a freighter has on board.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class AirplaneCargoSave
{
    [JsonProperty(nameof(ResourceType))]
    private eWarehouseResourceType _resourceType;

    [JsonProperty(nameof(CargoLoaded))]
    private int _cargoLoaded;

    public GameEvent OnUpdated { get; } = new();
    public eWarehouseResourceType ResourceType
    {
        get => _resourceType;
        set => Set(value, _cargoLoaded);
    }
    public int CargoLoaded
    {
        get => _cargoLoaded;
        set => Set(_resourceType, value);
    }

    public void Reset() => Set(eWarehouseResourceType.None, 0);

    private void Set(eWarehouseResourceType type, int count)
    {
        (_resourceType, _cargoLoaded) = (type, count);
        OnUpdated.Raise();
    }
}

public sealed class AirplaneTrophySave
{
    public int currentProgress;
    public List<int> receivedRewardSteps = [];

    public void Reset() => (currentProgress, receivedRewardSteps) = (0, []);
}

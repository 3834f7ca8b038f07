namespace Quillmoor.Scripts.Config;

/// <summary>What levels and stars do for each type of airplane. A type without a row gets zeroes.</summary>
public sealed class AirplanesLevelConfig : IConfig
{
    /// <summary>Saves keep the levels in this order.</summary>
    public OrderedDictionary<eAirplaneType, AirplaneLevelsInfo> AirplanesLevels { get; } = [];
    public OrderedDictionary<eAirplaneType, List<AirplaneStarsInfo>> AirplanesStars { get; } = [];

    public AirplaneLevelsInfo? GetAirplaneLevels(eAirplaneType currentAirplane) => AirplanesLevels.GetValueOrDefault(currentAirplane);

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteAirplanesLevels { Data: { } levels })
            SetLevels(levels);
        else if (data is RemoteAirplanesStars { Data: { } stars })
            SetStars(stars);
    }

    private void SetLevels(AirplaneLevelItem[] items)
    {
        foreach (var item in items)
            AirplanesLevels.TryAdd(item.Airplane, new(item));
        foreach (var type in Enum.GetValues<eAirplaneType>())
            AirplanesLevels.TryAdd(type, new(new()));
    }

    private void SetStars(AirplaneStarItem[] items)
    {
        foreach (var item in items)
            if (
                item
                    .RequiredXP.Zip(item.TicketMultipliers)
                    .Select((step, star) => new AirplaneStarsInfo(star, step.First, step.Second))
                    .ToList()
                is [_, ..] steps
            )
                AirplanesStars.TryAdd(item.Airplane, steps);
        foreach (var type in Enum.GetValues<eAirplaneType>())
            AirplanesStars.TryAdd(type, [new(0, 0, 0)]);
    }
}

/// <summary>The levels of one type of airplane, and which of them it has reached.</summary>
public sealed class AirplaneLevelsInfo(AirplaneLevelItem item)
{
    private AirplaneStarSave _save = new();

    public int Level => _save.starsValue;

    /// <summary>On the prices of parts.</summary>
    public List<double> FacilityLevelUpMultipliers { get; } = [.. item.LvlupCostMultiplier.DefaultIfEmpty()];

    public void LoadSaves(AirplaneStarSave save)
    {
        _save = save;
        if (save.starsValue == 0)
            save.starsValue = 1;
    }

    public void SetLevelValue(int newLevelValue) => _save.starsValue = newLevelValue;

    public float GetTicketsMultiplier(int levelOffset = 0) => item.TicketsMultiplier.AtLevel(Level + levelOffset);

    public float GetWagesMultiplier(int levelOffset = 0) => item.WageMultiplier.AtLevel(Level + levelOffset);

    public float GetBreakdownPercent() => item.BreakdownsPercent.AtLevel(Level);
}

/// <summary>From how much experience on an airplane has a star, and what that does to its tickets.</summary>
public sealed record AirplaneStarsInfo(int Star, float RequiredXP, float TicketMiltiplier);

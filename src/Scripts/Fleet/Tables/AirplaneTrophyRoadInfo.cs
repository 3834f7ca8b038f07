/*
 * Turns the rows of one airplane type's trophy road into a table by step, a points ratio and the
 * highest number of points needed. SetRemoteConfig ignores data of another kind or for another
 * type, and until fitting data comes there are no rewards and both numbers are 0. Completed works
 * out from each row's text what it pays.
 */
namespace Quillmoor.Scripts.Config;

using Newtonsoft.Json;

/// <summary>Rewards for points that one airplane earns by its upgrades. No key of the balance brings such a road.</summary>
public sealed class AirplaneTrophyRoadInfo(eAirplaneType planeType) : IConfig
{
    private const double DefaultPointsRatio = 0.01;

    public eAirplaneType PlaneType { get; } = planeType;

    /// <summary>Points for each coin spent.</summary>
    public double PointsRatio { get; private set; }
    public int MaxPoints { get; private set; }
    public IReadOnlyDictionary<int, AirplaneTrophyItem>? RewardsTable { get; private set; }
    public IEnumerable<AirplaneTrophyItem> Rewards => RewardsTable?.Values ?? [];

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is not RemoteAirplaneTrophyRoadInfo road || road.AirplaneType != PlaneType)
            return;
        var steps = road.Data ?? [];
        RewardsTable = road.Data?.ToTable(step => step.Step, Completed);
        // One ratio serves the whole road: the first row that has one decides, even if it is 0.
        PointsRatio = steps.FirstOrDefault(step => step.PointsRatio != null)?.PointsRatio ?? DefaultPointsRatio;
        // DefaultIfEmpty supplies a 0, as Max would throw on a road without rows.
        MaxPoints = steps.Select(step => step.PointsRequired).DefaultIfEmpty().Max();
    }

    private static AirplaneTrophyItem Completed(RemoteAirplaneTrophyItem step)
    {
        step.CurrencyType = Enum.TryParse(step.RewardType, ignoreCase: true, out CurrencyType currency) ? currency : CurrencyType.Null;
        // For a suitcase the quantity is its id and no amount; a fraction is cut off. Unlike a
        // currency's name, the word must match in upper and lower case.
        step.LootboxChestId = step.RewardType == "Suitcase" ? (int)step.RewardQuantity : null;
        return step;
    }
}

public class AirplaneTrophyItem
{
    public int Step;
    public int PointsRequired;
    public double RewardQuantity;

    [JsonIgnore]
    public CurrencyType CurrencyType;

    /// <summary>The reward is that suitcase, and no money.</summary>
    [JsonIgnore]
    public int? LootboxChestId;
}

public sealed class RemoteAirplaneTrophyRoadInfo : ADataWithAirplaneIdConfig<RemoteAirplaneTrophyItem[]>;

public sealed class RemoteAirplaneTrophyItem : AirplaneTrophyItem
{
    /// <summary>A currency, or "Suitcase".</summary>
    public string? RewardType;
    public double? PointsRatio;
}

namespace Quillmoor.Scripts.RemoteConfigs.ParseData;

/// <summary>The levels within each rank of gates, airports, the safe or the warehouse.</summary>
public sealed class RemoteRanksInfo : ADataConfig<RankInfoData[]>
{
    /// <summary>The place of a row says which rank it is about.</summary>
    public void ApplyTo(IEnumerable<UpgradableData> upgradables)
    {
        if (Data is not [_, ..] ranks)
            return;
        foreach (var upgradable in upgradables)
            upgradable.SetRanksInfoData([.. ranks.Select(rank => rank.LevelsPerRank)], [.. ranks.Select(rank => rank.RankMultiplier)]);
    }
}

public sealed class RankInfoData : IRequiredRow
{
    public int Rank;
    public int LevelsPerRank;

    /// <summary>On the prices of the rank's levels.</summary>
    public float RankMultiplier;

    object IRequiredRow.Subject => "rank";
}

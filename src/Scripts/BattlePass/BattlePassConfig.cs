/*
 * Holds the festival's remote data beside the pictures authored in the asset. SetRemoteConfig
 * receives the main data and the roadmap in separate calls, in either order, and CanBePlayed tells
 * whether the two together make a complete festival. Until main data has come, the properties read
 * from it are null, so callers must expect that. The picture getters look up icons by reward type,
 * or a festival's art by its version, and return null when nothing can be found.
 */
namespace Quillmoor.Scripts.Config;

public enum eAssetType
{
    Icon = 0,
    Illu = 1,
    Popup = 2,
}

/// <summary>The festival: its calendar, its road of rewards, and their pictures.</summary>
public sealed class BattlePassConfig : Asset, IConfig
{
    [Authored]
    private Dictionary<eLootBoxTypes, Sprite> _lootboxIcons = [];

    [Authored]
    private Dictionary<CurrencyType, Sprite> _currencyIcons = [];

    [Authored]
    private Dictionary<eRarityType, Sprite> _planeRarityIcons = [];

    [Authored]
    private Dictionary<InstantCashType, Sprite> _instantCashIcons = [];

    /// <summary>
    /// Searched in order by version, so the first entry wins if two share one.
    /// </summary>
    [Authored]
    private List<AssetInfo> _tleAssets = [];
    /// <summary>
    /// Null until main data arrives, and again if a later delivery has an empty list.
    /// </summary>
    private RemoteBattlePassMain? _mainData;

    [Authored]
    public Sprite? BuilderSourceIcon { get; private set; }

    // None of the four when there is no festival.
    public BattlePassInfo? BattlePassInfo => _mainData?.Info;
    public BattlePassData? BattlePassData => _mainData?.BattlePass;
    public BattlePassTimings? BattlePassTimings => _mainData?.Timings;
    public AutoReleaseCalendar? AutoReleaseCalendar => _mainData?.AutoReleaseCalendar;

    /// <summary>Ascending; step 0 is where the road begins.</summary>
    public Dictionary<int, RemoteBattlePassStep> BattlePassRoadmap { get; private set; } = [];

    public string? GetImageForTle() => BattlePassInfo?.EventPopUpGraphic;

    public string? GetHudImageForTle() => BattlePassInfo?.EventIconGraphic;

    public Sprite? GetRewardLootboxIcon(eLootBoxTypes type) => OrFirst(_lootboxIcons, type);

    public Sprite? GetRewardCurrencyIcon(CurrencyType type) => OrFirst(_currencyIcons, type);

    public Sprite? GetRewardRarityIcon(eRarityType type) => OrFirst(_planeRarityIcons, type);

    /// <summary>
    /// Unlike the three getters above, this one has no fallback: a size without an icon gives null.
    /// GetInstantCashIconByTime relies on it with inclusive limits, so 30 minutes is Small, 31 and
    /// 60 are Medium, and 61 is Big.
    /// </summary>
    public Sprite? GetInstantCashIcon(InstantCashType type) => _instantCashIcons.GetValueOrDefault(type);

    /// <param name="time">Minutes of income.</param>
    public Sprite? GetInstantCashIconByTime(int time) =>
        GetInstantCashIcon(
            time switch
            {
                <= 30 => InstantCashType.Small,
                <= 60 => InstantCashType.Medium,
                _ => InstantCashType.Big,
            }
        );

    public AssetInfo? GetArt(int version) => _tleAssets.Find(art => art.Version == version);

    /// <summary>
    /// Null both when no art has this version and when that art lacks this kind of picture.
    /// </summary>
    public Sprite? GetTleSprite(eAssetType type, int version) => GetArt(version)?.Sprites.GetValueOrDefault(type);

    /// <summary>Nothing is missing, and the steps ascend one by one from 0, with their points.</summary>
    public bool CanBePlayed() =>
        _mainData is { Info: not null, BattlePass.Skip: not null, Timings.TimeToResetMissions: > 0 }
        && BattlePassRoadmap.Count > 1
        && BattlePassRoadmap
            .Values.Index()
            .All(row =>
                row.Item is { Reward: { Free.RewardRemoteData: not null, Premium.RewardRemoteData: not null } } step
                && step.Step == row.Index
                && step.PointsRequired >= (row.Index == 0 ? 0 : BattlePassRoadmap[row.Index - 1].PointsRequired)
            );

    /// <summary>
    /// A type without an icon, or with an empty slot, shows the first icon of the table instead, so
    /// a new reward type still has a picture. Null comes back only if that first one is missing
    /// too.
    /// </summary>
    private static Sprite? OrFirst<TKey>(Dictionary<TKey, Sprite> icons, TKey key)
        where TKey : notnull => icons.GetValueOrDefault(key) ?? icons.Values.FirstOrDefault();

    /// <summary>
    /// Each kind of data replaces only its own half, and other kinds are ignored. Of the main data
    /// just the first entry counts. The road gets a default step added and is sorted by step
    /// number, because CanBePlayed compares each number with its position: 0, 1, 3 fails at the
    /// third. Without road data only the added step remains, and CanBePlayed refuses a road of one.
    /// </summary>
    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteBattlePassMainData main)
            _mainData = main.Data?.FirstOrDefault();
        else if (data is RemoteBattlePassRoadmapData road)
            BattlePassRoadmap = (road.Data ?? []).Append(new()).OrderBy(step => step.Step).ToTable(step => step.Step, step => step);
    }
}

/// <summary>The art of one festival.</summary>
public sealed class AssetInfo
{
    /// <summary>
    /// The key by which GetArt finds this entry.
    /// </summary>
    public int Version;

    /// <summary>Behind the head of its window.</summary>
    public Blend Sky;
    /// <summary>
    /// May lack some kinds; GetTleSprite then returns null.
    /// </summary>
    public Dictionary<eAssetType, Sprite> Sprites = [];
}

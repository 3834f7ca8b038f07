namespace Quillmoor.Scripts.Analytics;

using global::Framework.DataPlatform.Setup;

/// <summary>Where the player stands; -1 is unknown.</summary>
public sealed record GameContextData(int Chapter, int MissionsCompleted) : IGameContextData;

/// <summary>What the event pipeline attaches to each of its events about the player's progress.</summary>
public sealed class ProgressMetadataProvider : IProgressMetadataProvider
{
    [Inject]
    public PlayerMoneyModel MoneyModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    public double GetPremiumCurrencyAmount() => MoneyModel.GetCurrencyAmount(CurrencyType.Hard);

    public IGameContextData GetGameContext() =>
        new GameContextData(MissionsModel.CurrentChapterID, MissionsModel.CurrentActiveChapter?.CompletedMissionsCount ?? -1);
}

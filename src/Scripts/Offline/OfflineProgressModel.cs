namespace Quillmoor.Scripts.Models;

/// <summary>Whether absences count, and what the last ones have brought until the player takes it.</summary>
public sealed class OfflineProgressModel : ASavable<OfflineProgressModel.OfflineProgressSave>, IModel
{
    public sealed class OfflineProgressSave
    {
        public const string SaveKeyConst = "BaseOfflineProgressSave";

        public bool enable = true;
        public long lastOfflineEarning;
        public double lastBalance;
    }

    public override string SaveKey => OfflineProgressSave.SaveKeyConst;

    /// <summary>Off while the first tutorials last.</summary>
    public bool OfflineProgressEnable => SaveModel.enable;

    /// <summary>Dollars that wait to be taken; below 0, to be paid.</summary>
    public long LastOfflineEarning => SaveModel.lastOfflineEarning;

    /// <summary>What the player had before them.</summary>
    public double LastBalance
    {
        get => SaveModel.lastBalance;
        set => SaveModel.lastBalance = value;
    }

    public long CurrentSessionOfflineEarning { get; set; }

    /// <summary>The absence was short, and paid without a window.</summary>
    public bool LastEarningAddedAutomatically { get; set; }

    [PostConstruct]
    public void InitSaves() => InitializeSaves();

    public void EnableOfflineProgress(bool enable)
    {
        SaveModel.enable = enable;
        SaveData();
    }

    /// <summary>In place of what was there.</summary>
    public void AddLastOfflineEarning(long earning) => SaveModel.lastOfflineEarning = earning;

    public void ResetLastOfflineEarning()
    {
        SaveModel.lastOfflineEarning = 0;
        SaveData();
    }

    public long GetDoubleOfflineEarning() => long.CreateSaturating((Int128)LastOfflineEarning * 2);
}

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
        public bool isUnseen;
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

    /// <summary>A long absence is settled, but the window that offers its sum, help or loss has not been there yet.</summary>
    public bool IsUnseen
    {
        get => SaveModel.isUnseen;
        set => SaveModel.isUnseen = value;
    }

    /// <summary>The player knows of the sum, and leaves it until the safe has room.</summary>
    public bool IsPutOff { get; set; }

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
        IsPutOff = false;
        SaveData();
    }

    public long GetDoubleOfflineEarning() => long.CreateSaturating((Int128)LastOfflineEarning * 2);
}

namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.GameSaves;

public sealed class GameSettingsSave
{
    public bool IsMusicEnable = true;
    public bool IsSoundsEnable = true;
    public bool IsVibrationEnable = true;
}

/// <summary>What the player hears and feels, and whether time stands still.</summary>
public sealed class GameSettingsModel : ASavable<GameSettingsSave>
{
    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    public override string SaveKey => "GameSettings";

    public bool IsMusicEnable => SaveModel.IsMusicEnable;
    public bool IsSoundsEnable => SaveModel.IsSoundsEnable;
    public bool IsVibrationEnable => SaveModel.IsVibrationEnable;

    public void Initialize()
    {
        InitializeSaves();
        SetMusicEnable(IsMusicEnable);
        SetSoundsEnable(IsSoundsEnable);
        SetVibrationsEnable(IsVibrationEnable);
    }

    public void SetMusicEnable(bool isOn)
    {
        SaveModel.IsMusicEnable = isOn;
        SoundServicesModel.EnableMusicVolume(isOn);
        SaveData();
    }

    public void SetSoundsEnable(bool isOn)
    {
        SaveModel.IsSoundsEnable = isOn;
        SoundServicesModel.EnableSoundsVolume(isOn);
        SaveData();
    }

    public void SetVibrationsEnable(bool isOn)
    {
        SaveModel.IsVibrationEnable = isOn;
        VibrationModel.IsOn = isOn;
        SaveData();
    }

    /// <summary>Time stands still until everybody who stopped it has let it go.</summary>
    /// <param name="holder">Who asks. It lets go of its own pause only.</param>
    public void PauseGame(bool needPause, object holder)
    {
        var clock = Game.Current.Clock;
        if (needPause)
            clock.Hold(holder);
        else
            clock.Release(holder);
    }
}

/*
 * Takes the game-wide numbers out of their remote record for GameInfoModel.
 */
namespace Quillmoor.Scripts.Config;

public sealed class GameInfoConfig : IConfig
{
    public GameInfoData? Info { get; private set; }

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // Only the first row counts; with null or empty data Info keeps its value, which is null
        // at first.
        if (data is RemoteRemoteGameInfo { Data: [var first, ..] })
            Info = first;
    }
}

/// <summary>Switches for a developer's own build.</summary>
public sealed class GameSettings : Asset
{
    [Authored]
    public bool disableTutorial;

    [Authored]
    public bool offlineMode;

    [Authored]
    public bool enableResetOnPause;

    [Authored]
    public float offlineTime;
}

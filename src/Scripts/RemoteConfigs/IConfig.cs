namespace Assets.Quillmoor.Scripts.RemoteConfigs;

/// <summary>What the JSON of a remote key was read into.</summary>
public interface IDataParseConfig;

/// <summary>A table of the game's balance, filled from the records that it knows.</summary>
public interface IConfig
{
    void SetRemoteConfig(IDataParseConfig data);
}

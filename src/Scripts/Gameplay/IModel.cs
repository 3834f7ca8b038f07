namespace Quillmoor.Scripts.Models;

using Assets.Quillmoor.Scripts.RemoteConfigs;

/// <summary>A part of the game's state. All models get their tables, then all their saves, then all start.</summary>
public interface IModel
{
    void InitConfig(IConfig config) { }

    void InitSaves() { }

    void StartInitialize() { }
}

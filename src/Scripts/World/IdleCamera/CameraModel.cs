namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Config;

/// <summary>Knows how the camera looks at each scene.</summary>
public sealed class CameraModel
{
    private readonly CamerasConfig? _camerasConfig = Game.Current.Resources.Get<CamerasConfig>("CamerasConfig");

    public CameraConfig? GetConfig(eSceneType sceneType, int configIndex) => _camerasConfig?.GetConfigBySceneType(sceneType, configIndex);
}

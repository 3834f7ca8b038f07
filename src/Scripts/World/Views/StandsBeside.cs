namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A sign that stands beside the cabin, level with what it tells of, and so covers no room.</summary>
public sealed class StandsBeside : Component
{
    /// <summary>Metres from the aisle's middle, and down from the place of the thing that it belongs to.</summary>
    [Authored]
    private float _aside = 5.1f,
        _down = 2;

    /// <summary>Metres. Carts in the aisle have their signs on the left of the picture, where the window has more room.</summary>
    private const float Aisle = 1;

    protected override void OnLateFrame()
    {
        var at = Transform.Parent!.Position;
        Transform.Position = new Vector3(at.X < -Aisle ? -_aside : _aside, at.Y - _down, at.Z);
    }
}

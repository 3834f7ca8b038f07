namespace Quillmoor.Scripts.Utilities;

using System.Numerics;

/// <summary>Marks a place for others to find.</summary>
public sealed class PartPosition : Component
{
    public Vector3 GetPosition() => Transform.Position;
}

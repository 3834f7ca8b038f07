namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Something that can write itself down.</summary>
public interface ISavesProvider
{
    /// <returns>JSON.</returns>
    string CreateSavesData();
}

/// <summary>Who sits where. The names of the fields stand in saves.</summary>
public sealed class CharacterSaveData
{
    public Point seatPosition;
    public int seatIndex = -1;
    public string? characterId;
    public CharacterType characterType;
    public CharacterSpawnLocation characterSpawnLocation;

    public record struct Point(float x, float y, float z)
    {
        public static implicit operator Point(Vector3 at) => new(at.X, at.Y, at.Z);

        public static implicit operator Vector3(Point at) => new(at.x, at.y, at.z);
    }
}

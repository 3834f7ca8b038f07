using System.Numerics;

namespace Engine;

/// <summary>A room around the origin that stays bright when the hour grows dark.</summary>
/// <param name="Walls">Half its width, its height, and the z of its rear and front.</param>
/// <param name="Rim">Metres over which the light fades towards them.</param>
/// <param name="OnGround">Share of the light that arrives at height 0.</param>
/// <param name="Rise">Metres from there up to where all of it does, if the share grew from 0.</param>
public readonly record struct LitRoom(Vector4 Walls, float Rim, float OnGround, float Rise)
{
    /// <summary>Inside walls light ends sharply; whatever hangs below the floor gets none.</summary>
    public static LitRoom Indoors(Vector4 walls) => new(walls, 0.2f, 1.5f, 0.2f);
}

namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>All routes meet over home. There the small airplanes step aside, so that none covers another in the picture.</summary>
public static class GivingWay
{
    private const int Rounds = 4;

    public static void Apply(List<AirplanePathMesh> airplanes, Vector3 view, float seconds)
    {
        foreach (var airplane in airplanes)
            airplane.Covers = OnGround(airplane.Place, view);
        for (int round = 0; round < Rounds; round++)
        for (int i = 0; i < airplanes.Count; i++)
        for (int k = 0; k < i; k++)
            Part(airplanes[i], airplanes[k]);
        foreach (var airplane in airplanes)
            airplane.StepAside(airplane.Covers - OnGround(airplane.Place, view), seconds);
    }

    /// <summary>What somebody who looks that way sees behind it.</summary>
    private static Vector3 OnGround(Vector3 place, Vector3 view) => place - view * (place.Y / view.Y);

    private static void Part(AirplanePathMesh one, AirplanePathMesh other)
    {
        var apart = one.Covers - other.Covers;
        float distance = apart.Length(),
            lacking = one.Room + other.Room - distance;
        if (lacking <= 0)
            return;
        var half = (distance > 0.01f ? apart / distance : Vector3.UnitX) * lacking / 2;
        (one.Covers, other.Covers) = (one.Covers + half, other.Covers - half);
    }
}

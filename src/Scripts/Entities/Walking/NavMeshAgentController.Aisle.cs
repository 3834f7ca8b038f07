namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Whoever walks along a cabin's aisle gives way to people and carts. It costs no time: legs end where they would have.</summary>
public sealed partial class NavMeshAgentController
{
    /// <summary>Metres between two who pass each other, and from the aisle's middle to the armrests.</summary>
    private const float Clearance = 0.58f;

    /// <summary>Metres along the aisle within which somebody is in the way.</summary>
    private const float Ahead = 1.7f,
        Behind = 0.7f;

    /// <summary>Metres to the side for each one walked.</summary>
    private const float Swerve = 0.8f;

    [Inject]
    public CharactersManager CharactersManager { get; set; }

    /// <summary>The cart that it has taken, which needs room too.</summary>
    public Transform? Cart { get; set; }

    private bool LeadsAlongTheAisle(Vector3 source, Vector3 destination) =>
        MathF.Max(MathF.Abs(source.X), MathF.Abs(destination.X)) < Clearance
        && MathF.Abs(destination.Z - source.Z) > Behind
        && Get<Character>() is { CharacterSpawnLocation: not CharacterSpawnLocation.Gate };

    /// <summary>The next place on a leg, which would be <paramref name="straight"/> in an empty aisle.</summary>
    private Vector3 GiveWay(Vector3 straight, Vector3 destination)
    {
        var now = Transform.Position;
        float left = destination.Z - straight.Z,
            step = Swerve * MathF.Abs(straight.Z - now.Z),
            room = Swerve * MathF.Abs(left);
        float wanted = NearestInTheWay(now, MathF.Sign(left)) is { } other ? Past(other, straight.X, now.X, left) : straight.X;
        float x = Math.Clamp(wanted, now.X - step, now.X + step);
        return straight with { X = Math.Clamp(x, straight.X - room, straight.X + room) };
    }

    /// <summary>It keeps the side that it is on; head-on, both go to their right.</summary>
    private static float Past(float other, float straight, float now, float heading)
    {
        bool goesRight = MathF.Abs(now - other) < 1e-3f ? heading > 0 : now > other;
        float x = goesRight ? MathF.Max(straight, other + Clearance) : MathF.Min(straight, other - Clearance);
        return Math.Clamp(x, -Clearance, Clearance);
    }

    /// <returns>Its x; none in a free aisle.</returns>
    private float? NearestInTheWay(Vector3 now, int heading)
    {
        float cart = Cart is { } own ? (own.Position.Z - now.Z) * heading : 0,
            least = float.MaxValue;
        float? nearest = null;
        var everybody = CharactersManager.Characters;
        for (int i = 0; i < everybody.Count; i++)
        {
            if (everybody[i] is not { CharacterState.IsSit: false, Context.AgentController: var other } || other == this)
                continue;
            Consider(other.Transform.Position);
            if (other.Cart != null)
                Consider(other.Cart.Position);
        }
        return nearest;

        void Consider(Vector3 place)
        {
            float along = (place.Z - now.Z) * heading;
            bool isNear = along > MathF.Min(0, cart) - Behind && along < MathF.Max(0, cart) + Ahead;
            if (isNear && MathF.Abs(place.X) <= Clearance && MathF.Abs(along) < least)
                (least, nearest) = (MathF.Abs(along), place.X);
        }
    }
}

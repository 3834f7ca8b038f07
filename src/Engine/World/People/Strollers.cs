using System.Numerics;

namespace Engine;

/// <summary>People on a pavement. Each way has a lane of its own, on the right, and all keep the same pace, so nobody walks into
/// anybody. Some step out of their lane and stand for a while at one of the given places.
/// Whoever reaches an end comes back from the other one, so both should lie out of sight or in a door.</summary>
public sealed class Strollers : Crowd
{
    private sealed class Stroller(Actor actor)
    {
        internal readonly Actor Actor = actor;
        internal float At, // metres from the start
            Lane, // metres to the side, above 0 to the right of the track
            Rest; // seconds for which it still stands
        internal int Way; // 1 or -1 along the track
        internal Stop? Stop;
        internal bool Leaves; // is on its way back into its lane
    }

    /// <summary>A place to stand, as the track sees it.</summary>
    private sealed record Stop(float At, float Lane)
    {
        internal Stroller? Guest { get; set; }
    }

    private const float Sidestep = 1.1f, // metres a second
        Before = 1.4f, // metres that must be free in the lane for whoever steps in or out, before it
        Behind = 3.6f, // and behind it
        Company = 1.8f; // metres over which those who stand turn to each other

    private readonly List<Stroller> _strollers = [];
    private Stop[] _stops = [];

    /// <summary>From the middle of one lane to that of the other, in metres.</summary>
    [Authored]
    private float _width = 1;

    /// <summary>Where somebody can stand, as seen from this object; each is reached from the lane on its side.</summary>
    [Authored]
    private Vector3[] _places = [];

    /// <summary>How likely it is that who passes a free place stops there.</summary>
    [Authored]
    private float _stopChance = 0.35f;

    /// <summary>Where everybody is, as seen from this object.</summary>
    public IEnumerable<Vector3> Present => _strollers.Select(stroller => stroller.Actor.Place);

    /// <summary>Where in the world somebody is who is nearest to that place.</summary>
    internal Vector3? Nearest(Vector3 place)
    {
        var (from, least, nearest) = (Transform.ToLocal(place), float.MaxValue, (Actor?)null);
        foreach (var stroller in _strollers)
            if (Vector3.DistanceSquared(stroller.Actor.Place, from) is var distance && distance < least)
                (least, nearest) = (distance, stroller.Actor);
        return nearest == null ? null : Transform.ToWorld(nearest.Place);
    }

    protected override void OnStart()
    {
        _stops = [.. _places.Select(StopAt)];
        for (int i = 0; i < Count; i++)
        {
            int way = i % 2 * 2 - 1;
            var stroller = new Stroller(Invite())
            {
                At = Track.Length * (i + Chance.Next(0.6f)) / Count,
                Lane = way * _width / 2,
                Way = way,
            };
            _strollers.Add(stroller);
            stroller.Actor.Play(Walk, Chance.Next());
            stroller.Actor.Speed *= Walk.Stride / Walk.Length * Diorama.SizeOfPeople(Object) / stroller.Actor.Pace;
            Place(stroller, 1000);
        }
    }

    private Stop StopAt(Vector3 place)
    {
        float at = Track.Nearest(place);
        var (middle, way) = Track.At(at);
        return new(at, Vector3.Dot(place - middle, Aside(way)));
    }

    protected override void OnLateFrame()
    {
        foreach (var stroller in _strollers)
        {
            Go(stroller, Time.Frame);
            Draw(stroller.Actor);
        }
    }

    private void Go(Stroller stroller, float seconds)
    {
        if (stroller.Stop is { } stop)
            Visit(stroller, stop, seconds);
        else
            WalkOn(stroller, seconds);
    }

    private void WalkOn(Stroller stroller, float seconds)
    {
        float from = stroller.At;
        stroller.At += stroller.Way * stroller.Actor.Pace * seconds;
        if (stroller.At < 0 || stroller.At > Track.Length)
            from = stroller.At = stroller.Way > 0 ? 0 : Track.Length;
        foreach (var stop in _stops)
            if (
                stop.Guest == null
                && stop.Lane * stroller.Way > 0
                && (stop.At - from) * (stop.At - stroller.At) < 0
                && Chance.Next() < _stopChance
                && IsLaneFree(stroller)
            )
            {
                (stroller.Stop, stop.Guest, stroller.Rest, stroller.At) = (stop, stroller, Chance.Next(5f, 18f), stop.At);
                break;
            }
        Place(stroller, seconds);
    }

    /// <summary>Straight to the side, a while there, and straight back as soon as nobody comes.</summary>
    private void Visit(Stroller stroller, Stop stop, float seconds)
    {
        var actor = stroller.Actor;
        if (!stroller.Leaves && stroller.Lane != stop.Lane)
        {
            if (Sidle(stroller, stop.Lane, seconds))
                actor.Play(Pastimes.Length > 0 ? Pastime() : Walk, Chance.Next());
        }
        else if (!stroller.Leaves)
        {
            actor.TurnTo(HeadingAt(stroller, stop), seconds / 2);
            stroller.Rest -= seconds;
            if (stroller.Rest > 0 || !IsLaneFree(stroller))
                return;
            stroller.Leaves = true;
            actor.Play(Walk);
        }
        else if (Sidle(stroller, stroller.Way * _width / 2, seconds))
            (stroller.Stop, stop.Guest, stroller.Leaves) = (null, null, false);
    }

    /// <returns>Whether it has arrived.</returns>
    private bool Sidle(Stroller stroller, float lane, float seconds)
    {
        float left = lane - stroller.Lane;
        stroller.Lane = MathF.Abs(left) <= Sidestep * seconds ? lane : stroller.Lane + MathF.Sign(left) * Sidestep * seconds;
        var (place, way) = Track.At(stroller.At);
        stroller.Actor.Place = place + Aside(way) * stroller.Lane;
        stroller.Actor.TurnTo(HeadingOf(Aside(way) * MathF.Sign(left)), seconds);
        return stroller.Lane == lane;
    }

    /// <summary>Towards who stands beside it, else towards those who pass.</summary>
    private float HeadingAt(Stroller stroller, Stop stop)
    {
        foreach (var other in _stops)
            if (
                other != stop
                && other.Guest is { } guest
                && guest.Lane == other.Lane
                && Vector3.Distance(guest.Actor.Place, stroller.Actor.Place) < Company
            )
                return HeadingOf(guest.Actor.Place - stroller.Actor.Place);
        return HeadingOf(Aside(Track.At(stop.At).Way) * -MathF.Sign(stop.Lane));
    }

    private bool IsLaneFree(Stroller stroller)
    {
        foreach (var other in _strollers)
        {
            float ahead = (other.At - stroller.At) * stroller.Way;
            bool isInLane = other.Way == stroller.Way && (other.Stop == null || other.Leaves || other.Lane != other.Stop.Lane);
            if (other != stroller && isInLane && ahead is > -Behind and < Before)
                return false;
        }
        return true;
    }

    private void Place(Stroller stroller, float seconds)
    {
        var (place, way) = Track.At(stroller.At);
        stroller.Actor.Place = place + Aside(way) * stroller.Lane;
        stroller.Actor.TurnTo(HeadingOf(way * stroller.Way), seconds);
    }

    private static Vector3 Aside(Vector3 way) => Vector3.Normalize(new Vector3(way.Z, 0, -way.X));
}

/// <summary>Goes with whoever of them is nearest to where it first stood. With a collider, doors notice people who are no objects.</summary>
public sealed class NearestStroller : Component
{
    [Authored]
    private Strollers _strollers = null!;

    private Vector3 _home;

    protected override void OnWake() => _home = Transform.Position;

    protected override void OnLateFrame() => Transform.Position = _strollers.Nearest(_home) ?? _home;
}

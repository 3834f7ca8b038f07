using System.Numerics;

namespace Engine;

/// <summary>People on a pavement: they walk up and down a path, each at its own pace, and sometimes stop for a while.
/// Who reaches an end comes back from the other one, so both should lie out of sight or in a door.</summary>
public sealed class Strollers : Crowd
{
    private sealed class Stroller(Actor actor)
    {
        internal readonly Actor Actor = actor;
        internal float At,
            Lane,
            Rest; // seconds for which it still stands
        internal int Way = 1;
    }

    private const float Room = 0.9f; // metres that somebody takes in width

    private readonly List<Stroller> _strollers = [];

    /// <summary>Of the pavement, in metres.</summary>
    [Authored]
    private float _width = 2;

    /// <summary>Seconds that somebody walks between two stops.</summary>
    [Authored]
    private float _restEvery = 25;

    protected override void OnStart()
    {
        for (int i = 0; i < Count; i++)
        {
            var stroller = new Stroller(Invite())
            {
                At = Track.Length * (i + Chance.Next(0.8f)) / Count,
                Lane = Chance.Next(-0.5f, 0.5f) * _width,
                Way = Chance.Next(2) * 2 - 1,
            };
            _strollers.Add(stroller);
            stroller.Actor.Play(Walk, Chance.Next());
            Place(stroller, 1000);
        }
    }

    protected override void OnLateFrame()
    {
        foreach (var stroller in _strollers)
        {
            Go(stroller);
            Draw(stroller.Actor);
        }
    }

    private void Go(Stroller stroller)
    {
        var actor = stroller.Actor;
        if (stroller.Rest > 0)
        {
            stroller.Rest -= Time.Frame;
            if (stroller.Rest <= 0)
                actor.Play(Walk);
            return;
        }
        if (Pastimes.Length > 0 && Chance.Next() * _restEvery < Time.Frame)
        {
            stroller.Rest = Chance.Next(3f, 12f);
            actor.Play(Pastime(), Chance.Next());
            return;
        }
        GiveWay(stroller, Time.Frame);
        stroller.At += stroller.Way * actor.Pace * Time.Frame;
        if (stroller.At < 0 || stroller.At > Track.Length)
            stroller.At = stroller.Way > 0 ? 0 : Track.Length;
        Place(stroller, Time.Frame);
    }

    /// <summary>Steps aside for those who are close ahead.</summary>
    private void GiveWay(Stroller stroller, float seconds)
    {
        float aside = 0;
        foreach (var other in _strollers)
        {
            float ahead = (other.At - stroller.At) * stroller.Way,
                beside = stroller.Lane - other.Lane;
            if (other != stroller && ahead is > -0.4f and < 2 && MathF.Abs(beside) < Room)
                aside += beside == 0 ? 1 : MathF.Sign(beside);
        }
        stroller.Lane = Math.Clamp(stroller.Lane + Math.Clamp(aside, -1, 1) * 0.7f * seconds, -_width / 2, _width / 2);
    }

    private void Place(Stroller stroller, float seconds)
    {
        var (place, way) = Track.At(stroller.At);
        var aside = Vector3.Normalize(new Vector3(way.Z, 0, -way.X)) * stroller.Lane;
        stroller.Actor.Place = place + aside;
        stroller.Actor.TurnTo(HeadingOf(way * stroller.Way), seconds);
    }
}

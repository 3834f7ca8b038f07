using System.Numerics;

namespace Engine;

/// <summary>People who come along a path, wait in line, are let through one after the other and go on to its end.</summary>
public sealed class WaitingLine : Crowd
{
    private sealed class Guest(Actor actor)
    {
        internal readonly Actor Actor = actor;
        internal float At;
        internal bool IsThrough;
        internal bool IsWalking;
    }

    private readonly List<Guest> _guests = []; // the first in line first
    private readonly Stack<Guest> _away = new();
    private float _next,
        _arrival,
        _first; // metres from the start to where the first one waits

    /// <summary>The point of the path where the first one waits.</summary>
    [Authored]
    private int _head = 1;

    /// <summary>Metres from one to the next.</summary>
    [Authored]
    private float _gap = 1.28f;

    /// <summary>How many wait at most.</summary>
    [Authored]
    private int _places = 7;

    /// <summary>Seconds between two who are let through.</summary>
    [Authored]
    private float _pace = 6;

    protected override void OnStart()
    {
        _first = Track.Nearest(Path[_head]);
        for (int i = 0; i < Count; i++)
        {
            var guest = new Guest(Invite());
            if (i < _places)
                Join(guest, _first - i * _gap, Pastime());
            else if (i < _places + 2)
                Join(guest, _first + (Track.Length - _first) * (i == _places ? 0.65f : 0.9f), Walk); // somebody is on the way already
            else
                _away.Push(guest);
        }
        _next = Chance.Next(_pace);
    }

    private void Join(Guest guest, float at, PoseClip clip)
    {
        (guest.At, guest.IsThrough, guest.IsWalking) = (at, at > _first, clip == Walk);
        _guests.Add(guest);
        guest.Actor.Play(clip, Chance.Next());
        Place(guest, 1000);
    }

    protected override void OnLateFrame()
    {
        LetThrough();
        Arrive();
        float limit = _first;
        for (int i = 0; i < _guests.Count; i++)
        {
            var guest = _guests[i];
            Go(guest, guest.IsThrough ? Track.Length : limit);
            if (guest.At >= Track.Length - 0.01f)
            {
                _guests.RemoveAt(i--);
                _away.Push(guest);
                continue;
            }
            if (!guest.IsThrough)
                limit = MathF.Min(limit, guest.At) - _gap;
            Draw(guest.Actor);
        }
    }

    private void LetThrough()
    {
        _next -= Time.Frame;
        if (_next > 0 || _guests.Find(g => !g.IsThrough) is not { IsWalking: false } first)
            return;
        first.IsThrough = true;
        _next = _pace * Chance.Next(0.6f, 1.4f);
    }

    private void Arrive()
    {
        _arrival -= Time.Frame;
        if (_arrival > 0 || _away.Count == 0 || _guests.Count(g => !g.IsThrough) >= _places)
            return;
        Join(_away.Pop(), 0, Walk);
        _arrival = Chance.Next(1.5f, 4f);
    }

    private void Go(Guest guest, float limit)
    {
        var actor = guest.Actor;
        bool walks = guest.At < limit - (guest.IsWalking ? 0.01f : 0.3f);
        if (walks != guest.IsWalking)
            actor.Play(walks ? Walk : Pastime(), walks ? 0 : Chance.Next());
        guest.IsWalking = walks;
        if (!walks)
            return;
        guest.At = MathF.Min(limit, guest.At + actor.Pace * Time.Frame);
        Place(guest, Time.Frame);
    }

    private void Place(Guest guest, float seconds)
    {
        var (place, way) = Track.At(guest.At);
        guest.Actor.Place = place;
        guest.Actor.TurnTo(HeadingOf(way), seconds);
    }
}

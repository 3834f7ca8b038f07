using System.Numerics;

namespace Engine;

/// <summary>Many people who follow a simple course of their own. They are no objects: hundreds cost next to nothing.</summary>
public abstract class Crowd : Component, IShowsModels
{
    [Authored]
    private protected Wardrobe People = null!;

    [Authored]
    private protected int Count = 10;

    /// <summary>Where they go, as seen from this object.</summary>
    [Authored]
    private protected Vector3[] Path = [];

    [Authored]
    private protected PoseClip Walk = null!;

    /// <summary>What they do while they stand.</summary>
    [Authored]
    private protected PoseClip[] Pastimes = [];

    IEnumerable<(Model Model, float Detail)> IShowsModels.Models => People.Models.Select(m => (m, Diorama.DetailOfPeople(Object)));

    private protected Track Track { get; private set; } = null!;

    private protected static Chance Chance => Game.Current.LookChance;

    protected override void OnWake() => Track = new(Path, 0.6f);

    private protected Actor Invite()
    {
        var figure = new Figure(People.Dress(Chance), PeopleParts.Shared, Diorama.DetailOfPeople(Object));
        return new(figure, Diorama.SizeOfPeople(Object)) { Speed = Chance.Next(0.85f, 1.15f) };
    }

    private protected PoseClip Pastime() => Chance.Of(Pastimes);

    private protected void Draw(Actor actor)
    {
        actor.Live(Time.Frame);
        actor.Draw(Game.Current.Stage, Transform.World, Object.Layer);
    }

    private protected static float HeadingOf(Vector3 way) => MathF.Atan2(way.X, way.Z) * Angles.ToDegrees;
}

using System.Numerics;

namespace Engine;

/// <summary>Shows one person at the place of its object.</summary>
public sealed class Person : Component, IShowsModels
{
    private Actor? _actor;

    [Authored]
    private PersonLook? _look;

    /// <summary>Without a look of its own it is somebody from here.</summary>
    [Authored]
    private Wardrobe? _people;

    [Authored]
    private PoseClip? _clip;

    /// <summary>How the person stands in place of its own movement; an animator sets it.</summary>
    public Pose? Pose { get; set; }

    /// <summary>None until somebody is shown.</summary>
    public Figure? Figure => _actor?.Figure;

    IEnumerable<(Model Model, float Detail)> IShowsModels.Models =>
        (_look != null ? Wardrobe.AllOf(_look) : _people?.Models ?? []).Select(m => (m, Diorama.DetailOfPeople(Object)));

    protected override void OnWake()
    {
        if ((_look ?? _people?.Dress(Game.Current.LookChance, hasLuggage: false)) is { } look)
            Show(look);
    }

    public void Show(PersonLook look)
    {
        _look = look;
        _actor = new(new(look, PeopleParts.Shared, Diorama.DetailOfPeople(Object)), Diorama.SizeOfPeople(Object));
        if (_clip != null)
            _actor.Play(_clip, Game.Current.LookChance.Next());
    }

    /// <summary>Goes over into another movement.</summary>
    public void Play(PoseClip clip)
    {
        _clip = clip;
        _actor?.Play(clip);
    }

    protected override void OnLateFrame()
    {
        if (_actor == null)
            return;
        _actor.Live(Time.Frame);
        _actor.Draw(Game.Current.Stage, Transform.World, Object.Layer, Pose);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>Shows one person at the place of its object.</summary>
public sealed class Person : Component, IShowsModels
{
    /// <summary>Pixels of height above which the coarse mesh shows its corners.</summary>
    private const float Large = 80;
    private const float Coarse = 0.5f;

    private Actor? _actor;
    private bool _isDressing;
    private (Transform? Point, float Weight) _left,
        _right;

    [Authored]
    private PersonLook? _look;

    /// <summary>Without a look of its own it is somebody from here.</summary>
    [Authored]
    private Wardrobe? _people;

    [Authored]
    private PoseClip? _clip;

    /// <summary>For who comes and goes in the main camera's picture: built in the background when first seen, and finely only
    /// while it is large there.</summary>
    [Authored]
    private bool _adaptsDetail;

    /// <summary>How the person stands in place of its own movement; an animator sets it.</summary>
    public Pose? Pose { get; set; }

    public PersonLook? Look => _look;

    /// <summary>None until somebody is shown.</summary>
    public Figure? Figure => _actor?.Figure;

    private float Detail => _adaptsDetail ? Coarse : Diorama.DetailOfPeople(Object);

    IEnumerable<(Model Model, float Detail)> IShowsModels.Models =>
        (_look != null ? Wardrobe.AllOf(_look) : _people?.Models ?? []).Select(m => (m, Detail));

    protected override void OnWake()
    {
        _look ??= _people?.Dress(Game.Current.LookChance, hasLuggage: false);
        if (_look != null && !_adaptsDetail)
            Show(_look);
    }

    public void Show(PersonLook look)
    {
        _look = look;
        _actor = new(new(look, PeopleParts.Shared, Detail), Diorama.SizeOfPeople(Object));
        if (_clip != null)
            _actor.Play(_clip, Game.Current.LookChance.Next());
    }

    /// <summary>Goes over into another movement.</summary>
    public void Play(PoseClip clip)
    {
        _clip = clip;
        _actor?.Play(clip);
    }

    /// <summary>Turns an arm at the shoulder towards a point, whatever the movement says.</summary>
    /// <param name="weight">How far: 0 not at all, 1 the whole way.</param>
    public void Reach(bool left, Transform? point, float weight) => (left ? ref _left : ref _right) = (point, weight);

    protected override void OnLateFrame()
    {
        if (_actor == null && _look != null && !_isDressing)
            Dress(_look);
        if (_actor == null)
            return;
        var figure = _actor.Figure;
        (figure.LeftGrip, figure.RightGrip) = (Grip(_left), Grip(_right));
        if (_adaptsDetail)
            figure.IsRefined = Figure.PixelsOfHeight(Transform.World) > Large;
        _actor.Live(Time.Frame);
        _actor.Draw(Game.Current.Stage, Transform.World, Object.Layer, Pose);
    }

    private async void Dress(PersonLook look)
    {
        _isDressing = true;
        await Figure.Build([.. Wardrobe.AllOf(look)], Detail);
        if (IsAlive && _actor == null)
            Show(look);
    }

    private static Vector4 Grip((Transform? Point, float Weight) hand) =>
        hand is { Weight: > 0, Point.IsAlive: true } ? new(hand.Point.Position, hand.Weight) : default;
}

using System.Numerics;

namespace Engine;

/// <summary>Where a person carries something.</summary>
public enum Hold
{
    RightHand,
    LeftHand,
    Head,
}

/// <summary>Shows a model in a hand or on the head of the person above it, as large as its own object is scaled.</summary>
public sealed class HeldThing : Component
{
    [Authored]
    private Model _model = null!;

    [Authored]
    private Hold _hold;

    /// <summary>Each time it appears it has one of these; none: the model's first.</summary>
    [Authored]
    private Tint[] _tints = [];

    private Person? _person;
    private Tint _tint;

    protected override void OnEnable()
    {
        _person = Object.GetAbove<Person>();
        _tint =
            _tints.Length > 0 ? Game.Current.LookChance.Of(_tints)
            : _model.Paints is [var first, ..] ? first
            : Tint.None;
    }

    protected override void OnLateFrame()
    {
        if (_person?.Figure is { } figure)
            Game.Current.Stage.Draw(
                _model.Get(figure.Detail).Mesh,
                Matrix4x4.CreateScale(Transform.LocalScale) * figure.At(_hold),
                null,
                _tint,
                Object.Layer
            );
    }
}

/// <summary>Keeps its object in a hand or on the head of the person above it.</summary>
public sealed class HeldPoint : Component
{
    [Authored]
    private Hold _hold;

    private Person? _person;

    protected override void OnEnable() => _person = Object.GetAbove<Person>();

    protected override void OnSettle()
    {
        if (_person?.Figure is { } figure && Matrix4x4.Decompose(figure.At(_hold), out _, out var rotation, out var position))
            (Transform.Position, Transform.Rotation) = (position, rotation);
    }
}

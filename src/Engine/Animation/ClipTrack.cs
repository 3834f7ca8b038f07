using System.Numerics;

namespace Engine;

/// <summary>What one object of a clip does. The element's name says what changes:
/// <c>&lt;Turn of="Hinge" keys="0:0,0,0 0.6:0,90,0"/&gt;</c>.</summary>
public abstract class ClipTrack
{
    /// <summary>The object as a path from the animated one; empty: that itself.</summary>
    [Authored]
    internal string Of { get; private set; } = "";

    /// <summary>The time of its last key.</summary>
    internal abstract float End { get; }

    /// <summary>Smooth also where the clip begins again.</summary>
    internal virtual void MakeRound() { }

    /// <exception cref="FormatException">The object has nothing of that kind.</exception>
    internal abstract Channel Bind(SceneObject thing, Rig rig);

    /// <summary>Adds the value of a moment to those that are mixed.</summary>
    internal abstract void Put(Channel into, float time, float share, bool isNext);

    public abstract class Vector : ClipTrack
    {
        [Authored]
        private protected VectorCurve Keys = VectorCurve.Parse("0:0,0,0");

        internal override float End => Keys.Length;

        internal override void MakeRound() => Keys = Keys.Round;

        internal override void Put(Channel into, float time, float share, bool isNext) =>
            ((Channel<Vector3>)into).Put(Keys.At(time), share, isNext);
    }

    /// <summary>Its place below its parent; of a flat thing, from its anchors.</summary>
    public sealed class Move : Vector
    {
        internal override Channel Bind(SceneObject thing, Rig rig) =>
            rig.Channel(
                thing.Transform,
                nameof(Move),
                () =>
                    thing.Transform is RectTransform flat
                        ? new Channel<Vector3>(new(flat.AnchoredPosition, 0), v => flat.AnchoredPosition = new(v.X, v.Y), Vector3.Lerp)
                        : new Channel<Vector3>(thing.Transform.LocalPosition, v => thing.Transform.LocalPosition = v, Vector3.Lerp)
            );
    }

    /// <summary>Moves what is seen of a flat thing. Layouts and fingers find it where it was.</summary>
    public sealed class Shift : Vector
    {
        internal override Channel Bind(SceneObject thing, Rig rig) =>
            thing.Transform is RectTransform flat
                ? rig.Channel(
                    flat,
                    nameof(Shift),
                    () => new Channel<Vector3>(new(flat.Shift, 0), v => flat.Shift = new(v.X, v.Y), Vector3.Lerp)
                )
                : throw new FormatException($"{thing.Path} is not flat");
    }

    public sealed class Scale : Vector
    {
        internal override Channel Bind(SceneObject thing, Rig rig) =>
            rig.Channel(
                thing.Transform,
                nameof(Scale),
                () => new Channel<Vector3>(thing.Transform.LocalScale, v => thing.Transform.LocalScale = v, Vector3.Lerp)
            );
    }

    /// <summary>Its angles, which may go round more than once.</summary>
    public sealed class Turn : Vector
    {
        internal override Channel Bind(SceneObject thing, Rig rig) =>
            rig.Channel(
                thing.Transform,
                nameof(Turn),
                () => new Channel<Quaternion>(thing.Transform.LocalRotation, v => thing.Transform.LocalRotation = v, Quaternion.Slerp)
            );

        internal override void Put(Channel into, float time, float share, bool isNext) =>
            ((Channel<Quaternion>)into).Put(Angles.ToRotation(Keys.At(time)), share, isNext);
    }

    /// <summary>Active from one moment to another, and not otherwise.</summary>
    public sealed class Show : ClipTrack
    {
        [Authored]
        private float _on;

        [Authored]
        private float _off = float.PositiveInfinity;

        internal override float End => float.IsInfinity(_off) ? _on : _off;

        internal override Channel Bind(SceneObject thing, Rig rig) =>
            rig.Channel(
                thing,
                nameof(Show),
                () => new Channel<bool>(thing.IsActive, v => thing.IsActive = v, static (a, b, share) => share < 0.5f ? a : b)
            );

        internal override void Put(Channel into, float time, float share, bool isNext) =>
            ((Channel<bool>)into).Put(time >= _on && time < _off, share, isNext);
    }

    /// <summary>Any number of a component that content files can set: <c>&lt;Number value="CanvasGroup.alpha" .../&gt;</c>.</summary>
    public sealed class Number : ClipTrack
    {
        [Authored]
        private string _value = "";

        [Authored]
        private Curve _keys = Curve.Linear;

        internal override float End => _keys.Length;

        internal override void MakeRound() => _keys = _keys.Round;

        internal override Channel Bind(SceneObject thing, Rig rig)
        {
            int dot = _value.IndexOf('.');
            foreach (var part in thing.Parts)
                if (
                    (dot < 0 || part.GetType().Name == _value[..dot])
                    && AuthoredType.Of(part.GetType()).Find(_value[(dot + 1)..]) is { } member
                    && member.Type == typeof(float)
                )
                    return rig.Channel(
                        part,
                        member.Name,
                        () => new Channel<float>((float)member.Get(part)!, member.Setter<float>(part), float.Lerp)
                    );
            throw new FormatException($"{thing.Path} has no number {_value}");
        }

        internal override void Put(Channel into, float time, float share, bool isNext) =>
            ((Channel<float>)into).Put(_keys.At(time), share, isNext);
    }
}

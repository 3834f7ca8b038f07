using System.Numerics;

namespace Engine;

/// <summary>A person ready to be drawn: the shared parts on their joints, in this person's colours.</summary>
public sealed class Figure
{
    private const float Hip = 0.60f,
        Thigh = 0.27f,
        Shoulder = 1.08f,
        Neck = 1.16f,
        Height = 1.8f;

    /// <summary>Pixels of height below which a shadow shows neither clothes nor hair.</summary>
    private const float Small = 56;

    private enum Joint
    {
        Feet,
        Chest,
        Skull,
        LeftArm,
        RightArm,
        LeftThigh,
        RightThigh,
        LeftShin,
        RightShin,
        Trolley,
    }

    /// <param name="Rough">Throws its shadow while the person is small; none: it throws none then.</param>
    private readonly record struct Part(Model Model, Mesh Mesh, Mesh? Rough, Tint Tint, Joint Joint);

    private readonly Part[] _parts;
    private readonly Matrix4x4[] _joints = new Matrix4x4[(int)Joint.Trolley + 1];
    private readonly float _size,
        _head,
        _detail;
    private Mesh[]? _fine;
    private bool _wantsFine;

    /// <param name="detail">1 for people above 80 pixels, 0.5 for crowds.</param>
    public Figure(PersonLook look, PeopleParts shared, float detail)
    {
        (Look, _detail) = (look, detail);
        (_size, _head) = (look.Size, look.Size < 0.8f ? 1.22f : 1);
        var parts = new List<Part>();
        Add(look.Body, shared.RoughTrunk, Joint.Chest, look.Cloth, look.Accent, look.Trousers);
        Add(shared.Head, shared.RoughHead, Joint.Skull, look.Skin, look.Hair);
        Add(look.Top, null, Joint.Skull, look.HasHat ? look.Accent : look.Hair, look.Hair, look.Cloth);
        Add(look.HasBeard ? shared.Beard : null, null, Joint.Skull, look.Hair);
        Add(look.HasBackpack ? shared.Backpack : null, null, Joint.Chest, look.Accent, look.Cloth);
        Add(look.HasTrolley ? shared.Trolley : null, shared.Trolley, Joint.Trolley, look.Accent, Color.Parse("#E9EEF5"));
        var arm = look.HasBareArms ? shared.BareArm : shared.Sleeve;
        Add(arm, shared.RoughArm, Joint.LeftArm, look.Cloth, look.Skin);
        Add(arm, shared.RoughArm, Joint.RightArm, look.Cloth, look.Skin);
        Add(shared.Thigh, shared.RoughLeg, Joint.LeftThigh, look.Trousers);
        Add(shared.Thigh, shared.RoughLeg, Joint.RightThigh, look.Trousers);
        Add(shared.Shin, shared.RoughLeg, Joint.LeftShin, look.Trousers, look.Shoes);
        Add(shared.Shin, shared.RoughLeg, Joint.RightShin, look.Trousers, look.Shoes);
        _parts = parts.ToArray();

        void Add(Model? model, Model? rough, Joint joint, Color a, Color? b = null, Color? c = null)
        {
            if (model != null)
                parts.Add(new(model, model.Get(detail).Mesh, rough?.Get(detail).Mesh, new(a, b ?? Color.White, c ?? Color.White), joint));
        }
    }

    public PersonLook Look { get; }

    /// <summary>Points in the world that the hands reach for; W says how far, from 0 to 1.</summary>
    public Vector4 LeftGrip,
        RightGrip;

    /// <summary>Shown in full detail, as soon as that is built. Its shadows stay as it was made.</summary>
    public bool IsRefined
    {
        get => field && _fine != null;
        set
        {
            if ((field = value) && !_wantsFine)
                Refine();
        }
    }

    /// <summary>As it is shown now.</summary>
    public float Detail => IsRefined ? 1 : _detail;

    private async void Refine()
    {
        _wantsFine = true;
        await Build([.. _parts.Select(p => p.Model)], 1);
        _fine = [.. _parts.Select(p => p.Model.Get().Mesh)];
    }

    /// <summary>In the background; done at once when they are built already.</summary>
    internal static Task Build(Model[] models, float detail) =>
        models.All(m => m.IsBuilt(detail))
            ? Task.CompletedTask
            : Game.Current.Background.Run(() => Array.ConvertAll(models, m => m.Get(detail)));

    /// <summary>Shows the person in this frame.</summary>
    /// <param name="at">Of the feet; it faces the way of +z.</param>
    public void Draw(Stage stage, in Matrix4x4 at, in Pose pose, int layer = 0)
    {
        Bend(at, pose);
        var fine = IsRefined ? _fine : null;
        bool wearsSkirt = Look.Trousers == Look.Skin && Seated(pose) > 0.5f; // the skirt itself stays upright, inside the seat
        bool isSmall = _detail < 1 && PixelsOfHeight(at) < Small;
        for (int i = 0; i < _parts.Length; i++)
        {
            ref readonly var part = ref _parts[i];
            ref readonly var joint = ref _joints[(int)part.Joint];
            var tint =
                wearsSkirt && part.Joint is (Joint.LeftThigh or Joint.RightThigh) ? new(Look.Cloth, Color.White, Color.White) : part.Tint;
            var (shown, shadow) = (fine?[i] ?? part.Mesh, isSmall ? part.Rough : part.Mesh);
            stage.Draw(shown, joint, null, tint, layer, castsShadow: shadow == shown);
            if (shadow != null && shadow != shown)
                stage.DrawShadow(shadow, joint, layer);
        }
    }

    /// <summary>Of somebody who stands there, in the main camera's picture.</summary>
    internal static float PixelsOfHeight(in Matrix4x4 at)
    {
        var up = Vector3.TransformNormal(Height * Vector3.UnitY, at);
        return Camera.Main switch
        {
            null => 0,
            { IsOrthographic: true } camera => up.Length() / (2 * camera.Size) * Game.Current.Screen.Height,
            var camera => (camera.ToScreen(at.Translation + up) - camera.ToScreen(at.Translation)).AsVector2().Length(),
        };
    }

    /// <summary>From 0 on the feet to 1 in a seat.</summary>
    private static float Seated(in Pose pose) => Math.Clamp((MathF.Min(pose.Legs.X, pose.Legs.Y) - 45) / 35, 0, 1);

    /// <summary>Where things are that the person carries, after it was drawn.</summary>
    public Matrix4x4 At(Hold hold) => hold == Hold.Head ? _joints[(int)Joint.Skull] : Hand(hold == Hold.LeftHand);

    /// <summary>Where things are that the person holds, after it was drawn.</summary>
    public Matrix4x4 Hand(bool left) =>
        Matrix4x4.CreateTranslation(0, -0.41f, 0.045f) * _joints[(int)(left ? Joint.LeftArm : Joint.RightArm)];

    private void Bend(in Matrix4x4 at, in Pose pose)
    {
        var feet = _joints[(int)Joint.Feet] = Matrix4x4.CreateScale(_size) * at;
        float climbed = Seated(pose) * 0.5f * (1 - _size) / _size; // seats are as high for children as for everybody
        var hips = Matrix4x4.CreateTranslation(0, Hip - pose.Body.W + climbed, 0) * feet;
        var chest = _joints[(int)Joint.Chest] = TurnX(pose.Body.Z) * hips;
        var skull = TurnX(pose.Body.Y) * TurnY(pose.Body.X) * Matrix4x4.CreateTranslation(0, Neck - Hip, 0) * chest;
        _joints[(int)Joint.Skull] = _head == 1 ? skull : Matrix4x4.CreateScale(_head) * skull;
        _joints[(int)Joint.LeftArm] = Arm(-1, new(pose.Arms.X, pose.Arms.Z), LeftGrip, chest);
        _joints[(int)Joint.RightArm] = Arm(1, new(pose.Arms.Y, pose.Arms.W), RightGrip, chest);
        var left = _joints[(int)Joint.LeftThigh] = Leg(-1, pose.Legs.X) * hips;
        var right = _joints[(int)Joint.RightThigh] = Leg(1, pose.Legs.Y) * hips;
        _joints[(int)Joint.LeftShin] = Knee(pose.Legs.Z) * left;
        _joints[(int)Joint.RightShin] = Knee(pose.Legs.W) * right;
        _joints[(int)Joint.Trolley] = TurnX(-17) * Matrix4x4.CreateTranslation(0.34f, 0, -0.30f) * feet;

        static Matrix4x4 Leg(int side, float forward) => TurnX(-forward) * Matrix4x4.CreateTranslation(side * 0.105f, -0.02f, 0);
        static Matrix4x4 Knee(float bend) => TurnX(bend) * Matrix4x4.CreateTranslation(0, -Thigh, 0);
    }

    /// <param name="angles">Swung forward, and lifted sideways.</param>
    private static Matrix4x4 Arm(int side, Vector2 angles, Vector4 grip, in Matrix4x4 chest)
    {
        const float handAhead = 6; // degrees by which the hand lies before the arm's axis
        var shoulder = new Vector3(side * 0.225f, Shoulder - Hip, 0);
        if (
            grip.W > 0
            && Matrix4x4.Invert(chest, out var back)
            && Vector3.Transform(grip.AsVector3(), back) - shoulder is var way
            && way != default
        )
        {
            var wanted =
                new Vector2(MathF.Atan2(way.Z, -way.Y), side * MathF.Asin(Math.Clamp(way.X / way.Length(), -1, 1))) * Angles.ToDegrees;
            angles = Vector2.Lerp(angles, wanted - new Vector2(handAhead, 0), grip.W);
        }
        return TurnZ(side * angles.Y) * TurnX(-angles.X) * Matrix4x4.CreateTranslation(shoulder) * chest;
    }

    private static Matrix4x4 TurnX(float degrees) => Matrix4x4.CreateRotationX(degrees * Angles.ToRadians);

    private static Matrix4x4 TurnY(float degrees) => Matrix4x4.CreateRotationY(degrees * Angles.ToRadians);

    private static Matrix4x4 TurnZ(float degrees) => Matrix4x4.CreateRotationZ(degrees * Angles.ToRadians);
}

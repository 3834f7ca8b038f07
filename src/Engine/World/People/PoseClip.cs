using System.Numerics;

namespace Engine;

/// <summary>A movement of people that repeats. Each joint follows a formula of t, which runs from 0 to 360 in one round.
/// An animator beside or above the person can play it like any clip.</summary>
public sealed class PoseClip : AnimationClip
{
    private const int Steps = 64;
    private readonly Pose[] _steps = new Pose[Steps + 1];

    public PoseClip() => (Length, Loops) = (2, true);

    internal override IEnumerable<ClipTrack> Tracks => base.Tracks.Append(new PoseTrack(this));

    /// <summary>Metres that a grown person covers in one round; 0 for what is done on the spot.</summary>
    [Authored]
    public float Stride { get; private set; }

    [Authored]
    private TimeFormula _leftArm = TimeFormula.Zero,
        _rightArm = TimeFormula.Zero,
        _leftLift = TimeFormula.Parse("7"),
        _rightLift = TimeFormula.Parse("7");

    [Authored]
    private TimeFormula _leftThigh = TimeFormula.Zero,
        _rightThigh = TimeFormula.Zero,
        _leftKnee = TimeFormula.Zero,
        _rightKnee = TimeFormula.Zero;

    [Authored]
    private TimeFormula _headTurn = TimeFormula.Zero,
        _headNod = TimeFormula.Zero,
        _lean = TimeFormula.Zero,
        _sink = TimeFormula.Zero;

    protected override void OnEnable()
    {
        base.OnEnable();
        for (int i = 0; i <= Steps; i++)
        {
            float t = 360f * i / Steps;
            _steps[i] = new(
                new(_leftArm.At(t), _rightArm.At(t), _leftLift.At(t), _rightLift.At(t)),
                new(_leftThigh.At(t), _rightThigh.At(t), _leftKnee.At(t), _rightKnee.At(t)),
                new(_headTurn.At(t), _headNod.At(t), _lean.At(t), _sink.At(t))
            );
        }
    }

    /// <param name="round">Whole numbers are the same moment again.</param>
    public Pose At(float round)
    {
        float step = (round - MathF.Floor(round)) * Steps;
        int i = Math.Min((int)step, Steps - 1);
        return Pose.Mix(_steps[i], _steps[i + 1], step - i);
    }
}

/// <summary>The joints of the person on the animated object or below it.</summary>
internal sealed class PoseTrack(PoseClip clip) : ClipTrack
{
    internal override float End => clip.Length;

    internal override Channel Bind(SceneObject thing, Rig rig)
    {
        var person = thing.GetBelow<Person>(inactive: true) ?? throw new FormatException($"{thing.Path} has no person");
        return rig.Channel(
            person,
            nameof(Pose),
            () => new Channel<Pose>(clip.At(0), p => person.Pose = p, (a, b, share) => Pose.Mix(a, b, share))
        );
    }

    internal override void Put(Channel into, float time, float share, bool isNext) =>
        ((Channel<Pose>)into).Put(clip.At(time / clip.Length), share, isNext);
}

/// <summary>"30 * sin(t)", t in degrees.</summary>
internal sealed class TimeFormula(Func<Vector3, float> of)
{
    internal static readonly TimeFormula Zero = new(_ => 0);

    public static TimeFormula Parse(string text) => new(SpaceFormula.ParseTime(text));

    internal float At(float t) => of(new(t, 0, 0));
}

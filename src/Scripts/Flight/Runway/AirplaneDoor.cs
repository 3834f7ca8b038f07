namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Tells where the sill of the shown airplane's door is. A scene may be there before its airplane.</summary>
public sealed class AirplaneDoor
{
    [Inject]
    public AirplaneBuilder AirplaneBuilder { get; set; }

    [Inject]
    public AirplaneLandingPointSignal AirplaneLandingPointSignal { get; set; }

    /// <summary>Answers as soon as the airplane stands, unless who asks is gone by then.</summary>
    public void Locate(Component asker, Action<Vector3> answer) => asker.Run(Answer(answer));

    private IEnumerator<Wait> Answer(Action<Vector3> answer)
    {
        yield return Wait.Until(() => AirplaneBuilder.IsAirplaneReady);
        AirplaneLandingPointSignal.Dispatch(answer);
    }
}

/// <summary>Belongs to the nose: goes ahead by as much as the shown airplane's door is farther ahead than that of the one it was laid out for.</summary>
public sealed class FollowsDoor : Component
{
    /// <summary>The z of that one's door.</summary>
    [Authored]
    private float _laidOutFor = 6.9f;

    /// <summary>Its way for each metre of that.</summary>
    [Authored]
    private Vector3 _way = Vector3.UnitZ;

    [Inject]
    public AirplaneDoor Door { get; set; }

    protected override void OnStart() => Door.Locate(this, sill => Transform.LocalPosition += _way * (sill.Z - _laidOutFor));
}

/// <summary>Keeps the open cabin bright at night, from the cockpit to the last room.</summary>
public sealed class CabinLamps : Component
{
    /// <summary>Metres: up from the floor, and by how much the cabin's two ends lie farther from its middle than the door.</summary>
    private const float Height = 3,
        RearRoom = 1.2f,
        Cockpit = 3.8f;

    private Vector4 _cabin;
    private bool _isRoofShut;

    [Inject]
    public AirplaneDoor Door { get; set; }

    [Inject]
    public AirplaneCapEnabledSignal AirplaneCapEnabledSignal { get; set; }

    protected override void OnEnable() => Hear(AirplaneCapEnabledSignal, isShut => _isRoofShut = isShut);

    protected override void OnStart() =>
        Door.Locate(this, sill => _cabin = new(MathF.Abs(sill.X), Height, -sill.Z - RearRoom, sill.Z + Cockpit));

    protected override void OnLateFrame() => Game.Current.Stage.LitRoom = _isRoofShut ? default : LitRoom.Indoors(_cabin);

    protected override void OnDisable() => Game.Current.Stage.LitRoom = default;
}

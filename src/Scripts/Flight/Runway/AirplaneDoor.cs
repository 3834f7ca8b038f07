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

/// <summary>Belongs to the nose: goes ahead by as much as the shown airplane is longer than the one it was laid out for.</summary>
public sealed class FollowsDoor : Component
{
    /// <summary>The z of that one's door.</summary>
    [Authored]
    private float _laidOutFor = 6.9f;

    [Inject]
    public AirplaneDoor Door { get; set; }

    protected override void OnStart() => Door.Locate(this, sill => Transform.LocalPosition += new Vector3(0, 0, sill.Z - _laidOutFor));
}

/// <summary>Lays the row of lamps beside it from the cockpit to the last room.</summary>
public sealed class CabinLamps : Component
{
    /// <summary>Metres from one lamp to the next.</summary>
    private const float Gap = 3;

    [Authored]
    private NightLights _lamps;

    [Inject]
    public AirplaneDoor Door { get; set; }

    protected override void OnStart() => Door.Locate(this, Lay);

    private void Lay(Vector3 sill)
    {
        Transform.LocalPosition = Transform.LocalPosition with { Z = sill.Z + Gap / 2 };
        _lamps.Count = (int)(2 * sill.Z / Gap) + 2;
    }
}

namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A piece of furniture that people use and that can break. Whoever is cut off at it, it starts afresh with the next scene.</summary>
public abstract class CabinDevice : BreakableEntity
{
    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    public override bool CanInteract
    {
        get => Object.IsActiveInScene && !IsBroken;
        set { }
    }

    /// <summary>Seconds of one use. Most facilities have them on their first part only.</summary>
    protected float ProcessingTime =>
        Part!.GetUpgradeAdvantage(eFacilityAdvantage.ProcessingTime) is > 0 and var own
            ? own
            : _facilityData!.Upgrades[0].GetUpgradeAdvantage(eFacilityAdvantage.ProcessingTime);

    protected override void OnStart()
    {
        base.OnStart();
        Hear(OnSceneLoaded, _ => ResetInteractable());
    }

    protected bool IsHired(int crewIndex) => _facilityData?.CrewRequired.IsCrewMemberHired(crewIndex) ?? false;

    protected Wait Approach(CharacterInteractableContext user) => Wait.For(user.AgentController.AlignToTransform(AlignPlaceholder));

    /// <summary>Shows a progress view over the user, and waits for its end, which a tap brings nearer.</summary>
    protected Wait Process(CharacterInteractableContext user, float seconds, Transform? place = null)
    {
        CreateLoadingView(user, place?.Position ?? user.Transform.Position + 0.5f * Vector3.UnitY, seconds, _facilityType, FacilityIndex);
        return user.UntilProcessed();
    }
}

/// <summary>A door, a lid or a chair that turns between two positions.</summary>
public sealed class Hinge : Component
{
    /// <summary>Local angles.</summary>
    [Authored]
    private Vector3 _closed,
        _open;

    [Authored]
    private float _seconds = 0.5f;

    private Routine? _swing;

    /// <summary>0 closed, 1 open, -1 open the other way.</summary>
    public float Share
    {
        get;
        private set => Transform.LocalAngles = Vector3.Lerp(_closed, _open, field = value);
    }

    public Wait Open() => SwingTo(1);

    public Wait Close() => SwingTo(0);

    /// <returns>Its end, for whoever wants to wait.</returns>
    public Wait SwingTo(float share)
    {
        _swing?.Stop();
        return _swing = share == Share ? null : Run(Swing(Share, share));
    }

    public void Snap(bool isOpen)
    {
        _swing?.Stop();
        Share = isOpen ? 1 : 0;
    }

    private IEnumerator<Wait> Swing(float from, float to)
    {
        for (float t = Time.Frame / _seconds; t < 1; t += Time.Frame / _seconds)
        {
            Share = from + (to - from) * t * t * (3 - 2 * t);
            yield return Wait.Frame;
        }
        Share = to;
    }
}

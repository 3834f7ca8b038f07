/*
 * Switches an airplane's wind effects and lamps and passes engine commands on to its turbine
 * animation. Show activates the object and sets its lamps by the position of the door; from then
 * on the lamps blink for as long as the component is enabled.
 */
namespace Quillmoor.Scripts.Gates;

using System.Numerics;

/// <summary>Engines, wind and lamps of an airplane on the apron.</summary>
public sealed class AirportAirplane : Component
{
    /// <summary>From a door's sill to the top of the hull, in the door's distance from the middle.</summary>
    private const float HullAboveSill = 1.46f;

    [Authored]
    private SceneObject[] _windEffects = [],
        _lamps = [];

    /// <summary>
    /// Seconds the lamps stay lit, then seconds they stay dark: by default 3 on and 0.5 off.
    /// </summary>
    [Authored]
    private float _disableDelay = 3,
        _enableDelay = 0.5f;

    private IAirplaneTurbinesAnimations? Turbines => Get<IAirplaneTurbinesAnimations>();

    public void Show(Vector3 door)
    {
        Object.IsActive = true;
        // A door at (-2, 3, 5) puts the lamps at (0, 3 + 2 * 1.46, 4.5), so at a height of 5.92 on
        // the middle line.
        foreach (var lamp in _lamps)
            lamp.Transform.LocalPosition = new(0, door.Y - door.X * HullAboveSill, door.Z - 0.5f);
    }

    protected override void OnEnable() => Run(Blink());

    /// <summary>
    /// The blinking may stop in its dark half, so the lamps are left lit.
    /// </summary>
    protected override void OnDisable() => Switch(_lamps, true);

    private IEnumerator<Wait> Blink()
    {
        while (_lamps.Length > 0)
        {
            Switch(_lamps, true);
            yield return Wait.Seconds(_disableDelay);
            Switch(_lamps, false);
            yield return Wait.Seconds(_enableDelay);
        }
    }

    public void StartEngine() => Blow(true)?.StartMoveTurbines();

    public void ShowMovementEngineAnimation() => Blow(true)?.MovementTurbines();

    public void ShowStopEngineAnimation() => Blow(false)?.StopMoveTurbines();

    public void StopEngine() => Blow(false)?.StopTurbines();

    /// <summary>
    /// Switches the wind even when there is no turbine component; the null it then returns makes
    /// the callers' ?. do nothing more.
    /// </summary>
    private IAirplaneTurbinesAnimations? Blow(bool blows)
    {
        Switch(_windEffects, blows);
        return Turbines;
    }

    private static void Switch(SceneObject[] things, bool isOn)
    {
        foreach (var thing in things)
            thing.IsActive = isOn;
    }
}

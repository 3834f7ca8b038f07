/*
 * Turns the markers of a facility's place on and off to fit its purchase state, and blinks its
 * outline on request. Show remembers the state and Mute remembers its flag and runs Show again, so
 * the two can be called in either order with the same result. Blink stands apart from both: it
 * runs a coroutine that draws the outline's mesh with a material of its own and leaves the marker
 * objects as they are.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>What marks a facility's place: for sale, being built, chosen; and where things hang above it.</summary>
public sealed class FacilitySigns : Component
{
    private const int Blinks = 3;
    private const float BlinkSeconds = 0.3f;

    private static readonly int MainColor = ShaderValues.Id("_MainColor");

    [Authored]
    private SceneObject _plus,
        _plusSign,
        _facilityIcon;

    /// <summary>Fence and materials around the icon.</summary>
    [Authored]
    private SceneObject _site;

    [Authored]
    private SceneObject _fullFacilityOutline;

    [Authored]
    public Transform ConstructionTimerPlaceholder,
        IncomeViewPlaceholder,
        BreakdownsReminderPlaceholder,
        CrewReminderPlaceholder;

    private ePurchaseType _state;
    private bool _isMuted;

    /// <summary>The middle of the place, on the floor.</summary>
    public Vector3 Center => Transform.Position;

    public void Show(ePurchaseType state)
    {
        // The state is kept here so that Mute can run Show again without being told it.
        bool isBuilding = (_state = state) == ePurchaseType.Building;
        _plus.IsActive = isBuilding || state == ePurchaseType.AvailableToPurchase;
        // The plus sign and the icon are exact opposites, so one of the two is active whatever the
        // state: muting or building swaps the sign for the icon.
        _plusSign.IsActive = !isBuilding && !_isMuted;
        _facilityIcon.IsActive = isBuilding || _isMuted;
        _site.IsActive = isBuilding;
    }

    /// <summary>During the first lessons only their facility invites a tap.</summary>
    public void Mute(bool isMuted)
    {
        _isMuted = isMuted;
        Show(_state);
    }

    public void ShowOutline(bool show) => _fullFacilityOutline.IsActive = show;

    public void Blink(float delay, Action? callback) => Run(Blinking(delay, callback));

    private IEnumerator<Wait> Blinking(float delay, Action? callback)
    {
        yield return Wait.RealSeconds(delay);
        // Needs a ModelRenderer with a model on the outline object, and takes the mesh from the
        // model's part at index 1.
        var mesh = _fullFacilityOutline.Get<ModelRenderer>()!.Model!.Get(1).Mesh;
        var light = new Material("Blink", MaterialKind.Plain, Material.ClearQueue);
        // 3 blinks of two 0.3 second halves last 1.8 seconds, counted in unscaled time like the
        // delay before them.
        for (float time = 0; time < Blinks * 2 * BlinkSeconds; time += Time.UnscaledFrame)
        {
            // A triangle wave: alpha is 0 at time 0, 1 at 0.3 and 0 again at 0.6, where the next
            // blink begins.
            light.Set(MainColor, Color.White with { A = 1 - MathF.Abs(time / BlinkSeconds % 2 - 1) });
            Game.Current.Stage.Draw(mesh!, _fullFacilityOutline.Transform.World, light, layer: Object.Layer, castsShadow: false);
            yield return Wait.Frame;
        }
        yield return Wait.Frame;
        callback?.Invoke();
    }
}

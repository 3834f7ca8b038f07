/*
 * Computes a set of moving values each frame and writes those whose switch is on into the stage's
 * globals, where materials can read them by name. OnFrame derives the times, sines, cosines and
 * noise from one clock reading, so the values of a frame agree with each other. Set checks the
 * switch and turns the name into an id; Each applies a function to the four components.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Says what a value among the stage's globals is.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class GlobalVarDescriptionAttribute(string nameID, string description) : Attribute
{
    public string NameID { get; } = nameID;
    public string Description { get; } = description;
}

/// <summary>Offers all materials values that move: times, waves, noise, chance and the camera's direction.</summary>
public sealed class ShaderVarsEx : Component
{
    private static readonly Vector4 Octaves = new(1, 2, 4, 8);

    [GlobalVarDescription("_customTime", "t, 2t, 4t, 8t")]
    [Authored]
    public bool AddCustomTime;

    [GlobalVarDescription("_customRadCappedTime", "t, 2t, 4t, 8t, each modulo 2 pi")]
    [Authored]
    public bool AddCustomRadCappedTime;

    [GlobalVarDescription("_fastSinTime", "sines of 2t, 4t, 8t, 16t; with Plus and Minus, one more and one less")]
    [Authored]
    public bool AddFastSinTime,
        AddFastSinTimePlus,
        AddFastSinTimeMinus;

    [GlobalVarDescription("_fastCosTime", "cosines of 2t, 4t, 8t, 16t; with Plus and Minus, one more and one less")]
    [Authored]
    public bool AddFastCosTime,
        AddFastCosTimePlus,
        AddFastCosTimeMinus;

    /// <summary>
    /// Both descriptions apply to both switches, because attributes on a shared declaration go to
    /// each of its fields.
    /// </summary>
    [GlobalVarDescription("_noizeHorizontal", "noise along x at t/2, t, 2t, 4t")]
    [GlobalVarDescription("_noizeVectical", "the same along y")]
    [Authored]
    public bool AddNoizeHorizontal,
        AddNoizeVertical;

    [GlobalVarDescription("_randomVars", "four numbers from 0 to 1")]
    [Authored]
    public bool AddRandomVars;

    [GlobalVarDescription("_cameraDirection", "where the main camera looks; with _inv, the opposite")]
    [Authored]
    public bool AddCameraDirection;

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    /// <summary>
    /// The values must keep moving when the scene changes.
    /// </summary>
    protected override void OnWake() => Object.KeepAcrossScenes();

    protected override void OnFrame()
    {
        var forward = new Vector4(IdleCameraController.MainCameraTransform.Forward, 0);
        // At 10 seconds this gives 10, 20, 40, 80; the capped form below is then about 3.72, 1.15,
        // 2.30, 4.60.
        var times = Octaves * (float)Time.Now;
        var (sin, cos) = Vector4.SinCos(2 * times);
        Set(AddCameraDirection, "_cameraDirection", forward);
        Set(AddCameraDirection, "_cameraDirection_inv", -forward);
        Set(AddCustomRadCappedTime, "_customRadCappedTime", Each(times, static t => t % MathF.Tau));
        Set(AddCustomTime, "_customTime", times);
        Set(AddFastSinTime, "_fastSinTime", sin);
        // The shift moves the range from -1..1 to 0..2, and the Minus form to -2..0.
        Set(AddFastSinTimePlus, "_fastSinTimePlus", sin + Vector4.One);
        Set(AddFastSinTimeMinus, "_fastSinTimeMinus", sin - Vector4.One);
        Set(AddFastCosTime, "_fastCosTime", cos);
        Set(AddFastCosTimePlus, "_fastCosTimePlus", cos + Vector4.One);
        Set(AddFastCosTimeMinus, "_fastCosTimeMinus", cos - Vector4.One);
        // Halving starts the samples one octave lower: at 10 seconds they are 5, 10, 20, 40.
        Set(AddNoizeVertical, "_noizeVectical", Each(times / 2, static t => Noise.At(0, t)));
        Set(AddNoizeHorizontal, "_noizeHorizontal", Each(times / 2, static t => Noise.At(t, 0)));
        // Arguments are computed before Set sees its switch, so this check spares four draws from
        // the shared chance when the values are off.
        if (AddRandomVars)
            Set(true, "_randomVars", Each(default, static _ => Game.Current.LookChance.Next()));
    }

    private static Vector4 Each(Vector4 v, Func<float, float> of) => new(of(v.X), of(v.Y), of(v.Z), of(v.W));

    /// <summary>
    /// A switch turned off while running stops the writes, but the last value stays in the globals.
    /// </summary>
    private static void Set(bool isOn, string name, Vector4 value)
    {
        if (isOn)
            Game.Current.Stage.Globals.Set(ShaderValues.Id(name), value);
    }
}

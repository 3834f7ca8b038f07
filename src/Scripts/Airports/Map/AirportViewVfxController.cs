/*
 * Draws the mist and the waves of light with one material on one mask object, and plays the
 * particle effects. Init creates that material and has to run before the mask is used.
 * SetLockState shows or hides the standing mist, while both kinds of wave go through SendWave,
 * which finishes a running wave, sweeps outwards, pulses and then hides the mask. Flash works
 * apart from this, with its own material and its own tween, so it can run together with a wave.
 */
namespace Quillmoor.Scripts;

/// <summary>The mist over an island, the waves of light that run over it, its dust and its sparkles.</summary>
public sealed class AirportViewVfxController : Component
{
    private const string Opening = "_MASK_ON",
        Covered = "_MASK_ONLY",
        Shining = "_HIGHLIGHT_ON";
    private const float WaveSpeed = 17,
        WaveEnd = 0.9f;
    private const int Pulses = 3;
    private static readonly int Progress = ShaderValues.Id("_Progress"),
        Shine = ShaderValues.Id("_AlphaModifier"),
        FlashPower = ShaderValues.Id("_IverseHighlightPower");

    [Authored]
    private ModelRenderer _maskRenderObject;

    [Authored]
    private Material _maskMaterial;

    /// <summary>Its trigger "Clear" opens it from the middle.</summary>
    [Authored]
    private Animator _mist;

    [Authored]
    private Particles _airportBuildSmokeVfx,
        _airportUpgradeBuildingVfx,
        _airportUpgradeSparclesCenterVfx,
        _airportUpgradeSparclesAreaVfx;

    /// <summary>Metres.</summary>
    [Authored]
    private float _zoneSize = 20,
        _vignetteSize = 7.5f,
        _vignetteContrast = 0.25f;

    private Material _mask = null!;
    private Tween? _animSequence,
        _flash;

    public void Init()
    {
        // Made for this island alone, since its centre and sizes are written into it below.
        _mask = new(_maskMaterial);
        _mask.Set(ShaderValues.Id("_Origin"), Transform.Position);
        _mask.Set(ShaderValues.Id("_ZoneCenter"), Transform.Position);
        _mask.Set(ShaderValues.Id("_ZoneSize"), _zoneSize);
        _mask.Set(ShaderValues.Id("_VignetteSize"), _vignetteSize);
        _mask.Set(ShaderValues.Id("_VignetteContrast"), _vignetteContrast);
    }

    /// <summary>A wave that is running goes on to its end.</summary>
    public void SetLockState(bool isLocked)
    {
        // The mist object goes at once, but the mask stays while a wave runs, because the wave's
        // own ending hides it. The unlock show relies on this: it calls here 1.5 seconds after the
        // wave began, while a 20 metre zone needs about 1.18 seconds of sweep and 1.8 of pulses.
        _mist.Object.IsActive = isLocked;
        if (isLocked)
            ShowMask(Covered);
        else if (_animSequence is not { IsOver: false })
            _maskRenderObject.Object.IsActive = false;
    }

    public void SendUnmaskWave(Action? onFinish = null)
    {
        _mist.SetTrigger("Clear");
        // The sweep lasts as long as the zone is wide at 17 metres a second: 20 metres give about
        // 1.18 seconds. Below 12.75 metres it stays at 0.75 seconds, above 29.75 at 1.75.
        SendWave(Opening, Math.Clamp(_zoneSize / WaveSpeed, 0.75f, 1.75f), 0.75f, 0.3f, onFinish);
    }

    /// <summary>
    /// Without a look the sweep runs with all three keywords off. It takes at least a second and
    /// has no upper limit.
    /// </summary>
    public void SendUpgradeWave(Action? onFinish = null) => SendWave(null, Math.Max(_zoneSize / WaveSpeed, 1), 1, 0.25f, onFinish);

    private void SendWave(string? look, float seconds, float brightest, float halfPulse, Action? onFinish)
    {
        // Must come before the mask is shown again: the ending of the old wave hides the mask and
        // runs its callback, and would otherwise hide the new wave.
        _animSequence?.Complete();
        _mask.Set(Progress, 0);
        ShowMask(look);
        var wave = new Sequence(this).Append(Move(_mask, Progress, WaveEnd, seconds).With(Ease.InSine)).Call(() => ShowMask(Shining));
        for (int i = 0; i < Pulses; i++)
            wave.Append(Move(_mask, Shine, brightest, halfPulse)).Append(Move(_mask, Shine, 0, halfPulse));
        _animSequence = wave.OnComplete(() =>
        {
            _maskRenderObject.Object.IsActive = false;
            onFinish?.Invoke();
        });
    }

    private void ShowMask(string? look)
    {
        // The looks exclude each other, so each keyword is set on every call; null matches none
        // and switches all of them off.
        foreach (var keyword in (ReadOnlySpan<string>)[Opening, Covered, Shining])
            _mask.Switch(keyword, keyword == look);
        // Each look starts dark, and the pulses rise from zero.
        _mask.Set(Shine, 0);
        _maskRenderObject.Object.IsActive = true;
        _maskRenderObject.Get<MeshRenderer>()?.Material = _mask;
    }

    /// <summary>All of a building turns white for a moment.</summary>
    public void Flash(SceneObject building)
    {
        // The old flash has to end first. Its ending takes the material off its walls, and if that
        // came later it would strip the white of the new flash from the same building.
        _flash?.Complete();
        var white = new Material("Flash");
        white.Switch("_INVERSE_HIGHLIGHT", true);
        List<MeshRenderer> walls = [.. building.AllBelow<MeshRenderer>()];
        walls.ForEach(wall => wall.Material = white);
        _flash = new Sequence(this)
            .Append(Move(white, FlashPower, 1, 0.3f).With(Ease.OutSine))
            .Append(Move(white, FlashPower, 0, 0.2f).With(Ease.InSine))
            .OnComplete(() => walls.ForEach(wall => wall.Material = null));
    }

    /// <summary>
    /// Starts from the value that the material holds, so legs put one after another join without a
    /// jump.
    /// </summary>
    private Tween Move(Material material, int value, float to, float seconds) =>
        Tween.To(this, () => material.Number(value), v => material.Set(value, v), to, seconds);

    public void PlayBuildSmokeVfx() => Replay(_airportBuildSmokeVfx);

    public void PlayUpgradeBuildingVfx()
    {
        PlayBuildSmokeVfx();
        Replay(_airportUpgradeBuildingVfx);
    }

    public void PlayUpgradeCenterSparcklesVfx() => Replay(_airportUpgradeSparclesCenterVfx);

    public void PlayUpgradeAreaSparcklesVfx() => Replay(_airportUpgradeSparclesAreaVfx);

    /// <summary>
    /// Clearing removes particles still in the air, so an effect called twice in a row starts from
    /// nothing each time.
    /// </summary>
    private static void Replay(Particles effect)
    {
        effect.Stop();
        effect.Clear();
        effect.Play();
    }
}

namespace Quillmoor.Scripts;

/// <summary>The engines: they spin from take-off to touch-down.</summary>
public sealed class TurbinesPart : PartView
{
    [Authored]
    private bool _dontHide;

    [Inject]
    public StartTakOffAnimation StartTakOffAnimation { get; set; }

    [Inject]
    public StopTakeInAnimation StopTakeInAnimation { get; set; }

    public override eExternalUpgradeType ExternalUpgradeType => eExternalUpgradeType.Turbines;

    private IAirplaneTurbinesAnimations? Turbines => Get<IAirplaneTurbinesAnimations>();

    protected override void OnStart()
    {
        base.OnStart();
        Hear(StartTakOffAnimation, () => Turbines?.StartMoveTurbines());
        Hear(StopTakeInAnimation, () => Turbines?.StopMoveTurbines());
    }

    protected override void OnLoadScene(eSceneType scene)
    {
        base.OnLoadScene(scene);
        if (IsInTheAir)
            Turbines?.MovementTurbines();
        else
            Turbines?.StopTurbines();
    }

    public override void SetActivePartMeshes(bool value) => base.SetActivePartMeshes(value || _dontHide);
}

public interface IAirplaneTurbinesAnimations
{
    /// <summary>From rest to full speed.</summary>
    void StartMoveTurbines();

    /// <summary>From full speed to rest.</summary>
    void StopMoveTurbines();

    /// <summary>Full speed at once.</summary>
    void MovementTurbines();

    /// <summary>Rest at once.</summary>
    void StopTurbines();
}

/// <summary>Sets the pace of rotors; their models know about which axis they turn.</summary>
public class NormalTurbinesAnimations : Component, IAirplaneTurbinesAnimations
{
    [Authored]
    protected SceneObject[] Turbines = [];

    [Authored]
    private float _turbinesAcel = 10,
        _turbinesMaxSpeed = 20;

    /// <summary>Share of the full speed.</summary>
    public float Speed { get; private set; }

    public void StartMoveTurbines() => Change(0, 1);

    public void StopMoveTurbines() => Change(1, 0);

    public void MovementTurbines() => Change(1, 1);

    public void StopTurbines() => Change(0, 0);

    private void Change(float from, float to)
    {
        Game.Current.Tweens.Kill(this);
        Spin(from);
        if (from != to)
            Tween.To(this, () => Speed, Spin, to, _turbinesMaxSpeed / _turbinesAcel).With(Ease.Linear);
    }

    protected virtual void Spin(float speed)
    {
        Speed = speed;
        foreach (var turbine in Turbines)
            turbine.Get<ModelMotion>()?.Speed = speed;
    }
}

/// <summary>At full speed other rotors take their place, such as the blur of a propeller.</summary>
public sealed class AdditionalTurbinesAnimations : NormalTurbinesAnimations
{
    [Authored]
    private SceneObject[] _additionalTurbines = [];

    public bool IsAddirionalTurbines() => _additionalTurbines.Length > 0;

    protected override void Spin(float speed)
    {
        base.Spin(speed);
        bool blurs = speed >= 1 && IsAddirionalTurbines();
        foreach (var turbine in Turbines)
            turbine.IsActive = !blurs;
        foreach (var turbine in _additionalTurbines)
            turbine.IsActive = blurs;
    }
}

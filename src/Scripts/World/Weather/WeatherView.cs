namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Shows another weather than the flight's own; for testers.</summary>
public sealed class ChangeWeatherSignal : Signal<eWeatherType>;

/// <summary>Shows the weather of the shown airplane's flight.</summary>
public sealed class WeatherView : Component
{
    [Authored]
    private Dictionary<eWeatherType, SceneObject> _weatherTypeObjectPair = [];

    [Authored]
    private SceneObject _stormTurbulence;

    /// <summary>Gulls, balloons and other company, which stay away from a storm.</summary>
    [Authored]
    private SceneObject _sights;

    [Inject]
    public ChangeWeatherSignal ChangeWeatherSignal { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    protected override void OnStart()
    {
        if (FleetModel.GetSelectedAirplane() is { } airplane)
            Show(airplane.AirplaneHeaderData.weatherType);
        Hear(ChangeWeatherSignal, Show);
    }

    private void Show(eWeatherType weather)
    {
        foreach (var (kind, thing) in _weatherTypeObjectPair)
            thing.IsActive = kind == weather;
        _stormTurbulence.IsActive = weather == eWeatherType.Storm;
        _sights.IsActive = weather != eWeatherType.Storm;
        if (weather == eWeatherType.Storm)
            SoundServicesModel.PlaySound(Sounds.TurbulenceWarning);
    }
}

/// <summary>Lets one of its bolts strike, again and again.</summary>
public sealed class LightningStrike : Component
{
    [Authored]
    private Particles[] _lightningEffects = [];

    /// <summary>The shortest and the longest pause, in seconds.</summary>
    [Authored]
    private Vector2 _randomTimeScatter;

    protected override void OnEnable() => Run(Strike());

    protected override void OnDisable() => StopRoutines();

    private IEnumerator<Wait> Strike()
    {
        var chance = Game.Current.LookChance;
        while (true)
        {
            chance.Of(_lightningEffects).Play();
            yield return Wait.Seconds(chance.Next(_randomTimeScatter.X, _randomTimeScatter.Y));
        }
    }
}

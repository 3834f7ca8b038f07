/*
 * Keeps the light source active only while the schedule says Night, from 20:00 until 6:00 of the
 * game's day.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Airplane.SaveData;
using Quillmoor.Scripts.Core.Observer;

/// <summary>Switches lamps on for the night.</summary>
public sealed class LightingScheduleController : Component, IObserver<GameScheduleModel>
{
    [Authored]
    private SceneObject _lightSource;

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    protected override void OnStart() => this.Observe(GameScheduleModel);

    /// <summary>
    /// The schedule marks itself changed on every unpaused tick, so the same value is often set
    /// again.
    /// </summary>
    public void OnObjectChanged(GameScheduleModel schedule) => _lightSource.IsActive = schedule.TimesOfDayType == eTimesOfDayType.Night;
}

/*
 * Sets up the sign of the home island once at the start and opens the headquarters window on a tap
 * on the island or the sign. The border animation marks the time in between: a click turns it on,
 * and the closing of that window turns it off.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Clickable;
using Quillmoor.Scripts.UI.GlobalMap;

/// <summary>The home island, where all routes begin.</summary>
public sealed class HQView : Component
{
    [Authored]
    private AirportMapIconHolder _airportMapIcon;

    [Authored]
    private Transform _pathPoint;

    [Authored]
    private SceneObject _hqBorderAnimation;

    [Authored]
    private ComponentClickableListener _clickableListener;

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    public Vector3 PathPointPosition => _pathPoint.Position;

    protected override void OnStart()
    {
        // Home has no construction to confirm, so the sign gets no handler for it.
        _airportMapIcon.Init(MapModel.GetRegionHeadquarter(0), null);
        _airportMapIcon.UpdateState(AirportIconState.Purchased | AirportIconState.Assigned);
        _hqBorderAnimation.IsActive = false;
        Hear(_clickableListener.OnClickedEvent, OnHQClick);
        Hear(_airportMapIcon.OnClick, OnHQClick);
        // Can only turn the border off; closing a different window leaves it as it is.
        Hear(HandleCloseWindowSignal, window => _hqBorderAnimation.IsActive &= window is not AirportHQWindow);
    }

    public void OnHQClick()
    {
        // Put together at each click, so the next level at which the looks change follows from the
        // account level of that moment.
        var options = new AirportHQWindowOptions
        {
            airportUpgradable = MapModel.GetRegionHeadquarter(0),
            nextVisualEvolveLevel = ConfigsHolderModel.GetheadquartersConfig().GetNextEvolveLevel(AccountLevelModel.CurrentLevel),
        };
        OpenWindowSignal.Dispatch(new() { Type = typeof(AirportHQWindow), WindowOptions = options });
        _hqBorderAnimation.IsActive = true;
    }
}

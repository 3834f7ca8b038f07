/*
 * Shows the home airport's portrait and name in a popup and offers the way into its scene. Whoever
 * opens it passes the airport in the options, OnEnable writes its looks into the view, and GoToHQ
 * leaves the map.
 */
namespace Quillmoor.Scripts.UI.GlobalMap;

using Quillmoor.Scripts.UI.WindowAnimations;

public sealed class AirportHQWindowOptions : WindowOptions
{
    /// <summary>
    /// Has to be set before the window opens, as OnEnable reads it without a check.
    /// </summary>
    public AirportUpgradable airportUpgradable = null!;

    /// <summary>The level at which the headquarters get their next look.</summary>
    public int nextVisualEvolveLevel;
}

/// <summary>The home airport, touched on the map.</summary>
[AnalyticsScreen(ScreenType.map_to_hq)]
public sealed class AirportHQWindow : BaseAnimatedOptionsWindow<AirportHQWindowOptions>
{
    [Authored]
    private Portrait _airportPreviewImage;

    [Authored]
    private Label _airportNameText;

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        var airport = TypedOptions!.airportUpgradable;
        (_airportPreviewImage.Model, _airportNameText.Text) = (AirportViews.Of(airport), airport.Name);
    }

    public void GoToHQ()
    {
        // Closes the windows of all layers, not just this popup, before the new scene is asked
        // for.
        CloseWindowSignal.Dispatch(WindowLayers.All);
        LoadScene.Dispatch(eSceneType.HeadquarterAirport);
    }
}

namespace Engine;

// The shapes of models are most of the game's memory: they are built before they are needed, and go when nobody needs them.
public sealed partial class Resources
{
    /// <summary>Seconds between two looks for unused shapes: longer than an airplane's round trip, or it would be built for each.</summary>
    private const double TidyingTime = 600;

    private double _sinceTidied;

    /// <summary>Templates that may be copied at any moment: their models stay, like those of the loaded scenes.</summary>
    public IReadOnlyList<SceneObject> AtHand { get; set; } = [];

    /// <summary>Builds on other threads what these templates show, so that their copies are whole from the first moment.</summary>
    public Task BuildModelsOf(IReadOnlyList<SceneObject> trees)
    {
        var models = IShowsModels.Keep(trees);
        return Game.Current.Background.Run(() => IShowsModels.Build(models));
    }

    internal void Advance(double seconds)
    {
        if ((_sinceTidied += seconds) < TidyingTime)
            return;
        _sinceTidied = 0;
        var scenes = Game.Current.Scenes;
        IShowsModels.Keep([.. scenes.Active.Roots, .. scenes.Kept.Roots, .. AtHand]);
        foreach (var asset in _assets.Values)
            (asset as Model)?.DropUnused();
    }
}

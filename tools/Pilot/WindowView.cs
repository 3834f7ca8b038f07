using Quillmoor.Scripts;

namespace Pilot;

/// <summary>A window alone with its sample data, opened by the game's own window service, which is as far as the game starts.</summary>
internal static class WindowView
{
    /// <summary>Starts the game without its places.</summary>
    public static void Start(Game game)
    {
        Airline.BeginWithoutPlaces(game);
        RunUntil(game, () => Airline.IsInPlay(game));
        RunUntil(game, () => game.Scenes.Kept.Find<Core.LoadingScreen.LoadingScreenView>() == null);
    }

    public static void Open(Game game, string window, Dictionary<string, string> options)
    {
        Start(game);
        var door = Expression.Bound<IWindowDoor>(game)!;
        string? refusal = null;
        game.Do(() => new SceneObject("Purse").Add<Quillmoor.Scripts.UI.Gallery.SamplePlayer>());
        game.Do(() => refusal = door.Open(window, options));
        if (refusal != null)
            Log.Error($"{window} does not open: {refusal}");
    }

    private static void RunUntil(Game game, Func<bool> holds)
    {
        const double step = 1 / 60.0,
            patience = 30;
        for (double seconds = 0; !holds() && seconds < patience; seconds += step)
        {
            game.Background.Wait();
            game.Frame(step);
        }
    }
}

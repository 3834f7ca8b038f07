namespace Quillmoor.Scripts;

using System.Reflection;

/// <summary>The one way to start the game: for the program, the pilot and the tests.</summary>
public static class Airline
{
    /// <summary>Where classes stand that content, saves and tools may name, in this order.</summary>
    private static readonly string[] Rooms = ["Platform", "Container", "Framework", "Backend", "Sdk", "Analytics", "Scripts"];

    /// <summary>Prepares the game and begins to load its first scene; the caller runs the frames.</summary>
    public static Game Start(GameOptions options)
    {
        var game = Prepare(options);
        Forerunner.Run(game);
        Begin(game);
        return game;
    }

    /// <summary>The same with empty scenes in place of headquarters, map and flights: rules, HUD and windows are all there,
    /// in a fraction of the time. For tests and tools that look at no place.</summary>
    public static Game StartWithoutPlaces(GameOptions options)
    {
        var game = Prepare(options);
        Forerunner.Run(game);
        BeginWithoutPlaces(game);
        return game;
    }

    /// <summary>For a game that is prepared already.</summary>
    public static void BeginWithoutPlaces(Game game)
    {
        LeavePlacesEmpty(game);
        game.Scenes.Load(0);
    }

    /// <summary>From now on; the one that is shown stays.</summary>
    public static void LeavePlacesEmpty(Game game)
    {
        var read = game.Scenes.Reader!;
        game.Scenes.Reader = name =>
            Enum.IsDefined(typeof(eSceneType), name) ? Task.FromResult<Func<IReadOnlyList<SceneObject>>>(() => []) : read(name);
    }

    /// <summary>From the first scene on. While its services start, the one that players see next is being read.</summary>
    internal static void Begin(Game game) => game.Scenes.Load(0).WhenDone(() => game.Scenes.Prepare($"{LikelyFirst(game)}"));

    /// <summary>A guess, as no save has been read yet: beginners start with a flight.</summary>
    private static eSceneType LikelyFirst(Game game) =>
        game.Options.HasTutorials && game.Data.Files("Saves", $"{TutorialsSaveData.SaveKeyConst}.*").Count == 0
            ? eSceneType.TakeOff
            : eSceneType.HeadquarterAirport;

    /// <summary>The game with all that it knows, and nothing in it: for tools that show one thing alone.</summary>
    public static Game Prepare(GameOptions options) =>
        new(
            options with
            {
                ContentFolder = options.ContentFolder ?? ContentFolder.Find(),
                Rooms = [.. Rooms.Select(Assembly.Load), .. options.Rooms],
            }
        );

    /// <summary>In one of the scenes that players know, not on the way there.</summary>
    public static bool IsInPlay(Game game) => !game.Scenes.IsLoading && Enum.IsDefined(typeof(eSceneType), game.Scenes.Active.Name);
}

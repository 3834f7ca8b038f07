using System.Globalization;
using System.Numerics;
using Quillmoor.Scripts;

namespace Pilot;

/// <summary>A scene alone, seen from above as the game shows its places, unless it has a camera of its own.</summary>
internal static class SceneView
{
    /// <param name="view">"x,z,height": the point in the middle and the metres from the lower to the upper edge; after
    /// them degrees downwards and around, 35 and 135 unless they are said.</param>
    public static void Open(Game game, string scene, string? view)
    {
        if (Enum.IsDefined(typeof(eSceneType), scene))
            StartUnseen(game);
        var load = game.Scenes.Load(scene);
        while (!load.IsDone)
        {
            game.Background.Wait();
            game.Frame(1 / 60.0);
        }
        if (Camera.Main != null && view == null)
            return;
        var numbers = (view ?? "0,0,73").Split(',').Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray();
        var camera = new SceneObject("View").Add<Camera>();
        (camera.Size, camera.Order) = (numbers[2] / 2, int.MinValue);
        camera.Transform.LocalAngles = new(numbers.Length > 3 ? numbers[3] : 35, numbers.Length > 4 ? numbers[4] : 135, 0);
        camera.Transform.Position = new Vector3(numbers[0], 0, numbers[1]) - camera.Transform.Forward * 250;
    }

    /// <summary>Places ask for the game's models, so it runs behind them, without its camera and its interface.</summary>
    private static void StartUnseen(Game game)
    {
        var withPlaces = game.Scenes.Reader;
        WindowView.Start(game);
        game.Scenes.Reader = withPlaces;
        foreach (var part in game.Scenes.Kept.FindAll<Component>(true).Where(part => part is Camera or Canvas))
            part.Enabled = false;
    }
}

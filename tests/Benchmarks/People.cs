/*
 * Times a frame of the game while 200 characters stand or walk on a bare floor. Frames run until
 * the game is in play, and only then is the factory taken from the first context. The crowd is
 * made, gets 600 frames to set off and is measured. The folder goes last, after the game is
 * disposed.
 */
using System.Numerics;
using Container;
using Quillmoor.Scripts;
using Quillmoor.Scripts.Factories;

namespace Benchmarks;

/// <summary>A frame of the real game with a crowd in it and no place around them.</summary>
internal static class People
{
    internal static void Measure(Table table)
    {
        var folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
        using (var game = Airline.StartWithoutPlaces(new() { DataFolder = folder, Seed = 1 }))
        {
            while (!Airline.IsInPlay(game))
                Frame(game);
            new SceneObject("Floor").Add<WalkArea>().Size = new(400, 400);
            var factory = Context.First!.InjectionBinder.GetInstance<CharacterFactory>();
            for (int i = 0; i < 200; i++)
            {
                var one = factory.Create(new("", CharacterType.Adult, new(i - 100, 0, -150), Quaternion.Identity, typeof(NoneState)));
                if (i % 2 == 0)
                    one.Run(one.Context.AgentController.MoveToPosition(new(i - 100, 0, 150)));
            }
            // 600 frames are ten seconds of game time; the 2,505 runs that follow, settling
            // included, add about 42.
            for (int i = 0; i < 600; i++)
                Frame(game);
            table.Measure("A frame with 200 characters, half of them walking", 3, () => game.Frame(1 / 60.0), times: 2000);
        }
        Directory.Delete(folder, true);
    }

    internal static void Frame(Game game)
    {
        game.Background.Wait();
        game.Frame(1 / 60.0);
    }
}

/*
 * Kills a real process in the middle of saving and checks what the next start finds. The test
 * starts its own assembly as a child, with the folder in an environment variable; the module
 * initializer sees the variable and saves rising states without end. The child prints each state
 * after its frame, and the parent reads some of these lines, kills it and loads the folder itself.
 * This happens three times on the same folder.
 */
namespace Core.SaveService;

using System.Diagnostics;
using System.Runtime.CompilerServices;

/// <summary>A second process saves on and on until it is killed.</summary>
public sealed class KillTests : IDisposable
{
    private const string Order = "QUILLMOOR_SAVE_UNTIL_KILLED";
    private static readonly string[] Keys = ["Fleet", "PlayerCurrency", "AccountLevel", "GatesSavesData"];

    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>
    /// Runs when the assembly is loaded, before other code in it. Without the variable it returns
    /// at once; with it, it never returns.
    /// </summary>
    [ModuleInitializer]
    internal static void ObeyOrder()
    {
        if (Environment.GetEnvironmentVariable(Order) is not { } folder)
            return;
        using var life = new SaveLife(folder);
        // Continues from the state that the last life left, or from 0 in an empty folder, so the
        // states never fall from one life to the next.
        for (int state = life.Load<Purse>(Keys[^1])?.Coins ?? 0; ; state++)
        {
            foreach (var key in Keys)
                life.Saves.Save(Purse.Of(state), key);
            life.Frames();
            // Done for each third state only, so that the kill meets frames with and without it.
            if (state % 3 == 0)
                life.Game.Data.Finish();
            Console.WriteLine(state);
        }
    }

    [Fact]
    public void A_killed_program_left_the_saves_of_one_frame()
    {
        int last = 0;
        for (int life = 0; life < 3; life++)
        {
            // The three lives are killed after 10, 17 and 24 lines, which varies the moment of
            // death.
            int told = SaveAndDie(10 + 7 * life);
            using var next = new SaveLife(_folder);
            var states = Keys.Select(key => next.Load<Purse>(key)!.State()).ToArray();
            // All keys must hold one and the same state, and none older than the life before had
            // left.
            Assert.InRange(Assert.Single(states.Distinct()), last, int.MaxValue);
            // What was told may be up to four states ahead of the disk: told 20 with 16 saved
            // passes, 15 fails.
            Assert.True(states.Min() >= told - 4, $"It had told of state {told}, but left {states.Min()}.");
            last = states.Min();
        }
    }

    /// <returns>The last state that it told of.</returns>
    private int SaveAndDie(int states)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location])
        {
            Environment = { [Order] = _folder },
            RedirectStandardOutput = true,
        };
        using var process = Process.Start(start)!;
        string? told = null;
        for (int i = 0; i < states; i++)
            told = process.StandardOutput.ReadLine();
        // While the child lives, its folder must be refused to a second game.
        Assert.Throws<DataFolderTakenException>(() => new Game(new() { DataFolder = _folder }));
        process.Kill();
        process.WaitForExit();
        // If the child ends too early, ReadLine gives null and Parse throws, which fails the test.
        return int.Parse(told!);
    }
}

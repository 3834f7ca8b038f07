/*
 * Runs the game inside the child process that Play starts, and answers it over the standard
 * streams. Live does "start" unasked, then alternates between an answer line and the next command
 * until the cockpit is over or the input ends. A failed command is reported but does not end the
 * loop; Play decides that.
 */
using System.Reflection;

namespace Pilot;

/// <summary>One life of the game's process: does what it is told, line by line.</summary>
internal static class Life
{
    internal static int Run(string[] args)
    {
        try
        {
            return Live(PilotOptions.Parse(args));
        }
        catch (DataFolderTakenException e)
        {
            Console.WriteLine(e.Message);
            return 1;
        }
    }

    private static int Live(PilotOptions options)
    {
        var output = Console.Out;
        using var cockpit = new Cockpit(
            new GameOptions
            {
                DataFolder = options.Data!,
                Disk = new() { Flushes = false },
                ContentFolder = options.Content,
                Rooms = options.Room == null ? [] : [Assembly.LoadFrom(options.Room)],
                Seed = options.Seed,
                HasStore = options.HasStore,
                HasCheats = options.HasCheats,
                Law = options.Law,
                HasTutorials = options.HasTutorials,
                ScreenSize = options.Size,
                Calendar = new PilotCalendar(options.Now),
            },
            output,
            options.HasWindow,
            options.HasPlaces
        );
        bool held = cockpit.Do("start");
        while (true)
        {
            cockpit.Game.Data.Finish(); // what a "kill" leaves must not depend on the speed of the disk
            // Play reads up to this line, so it must come after the command's other output. The
            // time lets Play start the next life from there.
            output.WriteLine($"{Play.Mark}{(held ? "held" : "failed")} {cockpit.Now:O}");
            output.Flush();
            // The answer to the last command is already out when the loop ends here.
            if (cockpit.IsOver || Console.In.ReadLine() is not { } line)
                return 0;
            held = cockpit.Do(line);
        }
    }
}

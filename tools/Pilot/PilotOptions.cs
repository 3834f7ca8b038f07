/*
 * Turns the command line into settings and back again. Parse fills a record from the arguments,
 * starting from the defaults; ForLife writes the settings out as arguments for a child process,
 * where they are parsed once more. An option that a life needs therefore has to appear in both
 * methods, or it stays at its default there. The script is not passed on, since Play reads it and
 * sends its lines.
 */
using System.Globalization;
using System.Numerics;

namespace Pilot;

/// <summary>What the command line says; the same for the pilot and for each life of the game that it starts.</summary>
internal sealed record PilotOptions
{
    /// <summary>
    /// Play prints this below the reason when an argument cannot be read.
    /// </summary>
    public const string Usage = """
        pilot SCRIPT [--data DIR] [--seed N] [--size 750x1334] [--content DIR [--room DLL]] [--window] [--no-places] [--store] [--cheats] [--tutorials] [--law GDPR]
          SCRIPT is a file of commands; "-" reads them from the standard input as they come.
          --data     where the game remembers; without it, an empty folder that goes with the script
          --seed     another course of chance
          --now      when the game wakes up, like 2026-03-16T09:00Z: for data that was left later than 2 March 2026
          --size     of the window, in pixels
          --content  another game's content
          --room     classes that it names
          --window   shows what happens
          --no-places  rules, HUD and windows over empty scenes, in a fraction of the time
          --store    opens the trial store, which sells gems and takes no money
          --cheats   the developers' menu and snapshots are there
          --law      GDPR or CCPA holds, so a new player is asked for his consent
          --tutorials  a new game begins with its lessons, as it does for players
        """;

    public string Script { get; private set; } = "-";
    /// <summary>
    /// Null lets Play make a temporary folder and delete it afterwards. ForLife passes a folder in
    /// either case, which Life counts on.
    /// </summary>
    public string? Data { get; private set; }
    public string? Content { get; private set; }
    public string? Room { get; private set; }
    public int Seed { get; private set; } = 1;
    public bool HasWindow { get; private set; }
    /// <summary>
    /// The one switch that is on by default, so its argument turns it off.
    /// </summary>
    public bool HasPlaces { get; private set; } = true;
    public bool HasStore { get; private set; }
    public bool HasCheats { get; private set; }
    /// <summary>
    /// Null means that the option was not given; NONE is kept as a text of its own and passed on to
    /// the life.
    /// </summary>
    public string? Law { get; private set; }
    public bool HasTutorials { get; private set; }
    public Vector2 Size { get; private set; } = new(750, 1334);

    /// <summary>When the game wakes up. Every script begins on the same day.</summary>
    public DateTimeOffset Now { get; init; } = new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero);

    /// <exception cref="FormatException">Says what is wrong.</exception>
    public static PilotOptions Parse(string[] args)
    {
        var options = new PilotOptions();
        for (int i = 0; i < args.Length; i++)
        {
            // Moves i on to the value, so the loop does not read it as an option. With "--seed" as
            // the last argument, i runs past the end and args[i - 1] is "--seed", which the
            // message names.
            string Value() => ++i < args.Length ? args[i] : throw new FormatException($"{args[i - 1]} needs a value.");
            switch (args[i])
            {
                case "--data":
                    // A full path keeps its meaning whatever the working directory of the process
                    // that reads it.
                    options.Data = Path.GetFullPath(Value());
                    break;
                case "--content":
                    options.Content = Path.GetFullPath(Value());
                    break;
                case "--room":
                    options.Room = Path.GetFullPath(Value());
                    break;
                case "--seed":
                    options.Seed = int.TryParse(Value(), out int seed) ? seed : throw new FormatException("--seed needs a whole number.");
                    break;
                case "--size":
                    options.Size = Show.Size(Value());
                    break;
                case "--now":
                    // Now can be set only while a record is being made, so this takes a copy. The
                    // copy holds what was read so far, and later options go into it because the
                    // variable is replaced.
                    options = options with { Now = DateTimeOffset.Parse(Value(), CultureInfo.InvariantCulture) };
                    break;
                case "--window":
                    options.HasWindow = true;
                    break;
                case "--no-places":
                    options.HasPlaces = false;
                    break;
                case "--law":
                    // The three names are matched exactly, so "gdpr" is refused.
                    options.Law = Value() is ("GDPR" or "CCPA" or "NONE") and var law
                        ? law
                        : throw new FormatException("--law needs GDPR, CCPA or NONE.");
                    break;
                case "--tutorials":
                    options.HasTutorials = true;
                    break;
                case "--store":
                    options.HasStore = true;
                    break;
                case "--cheats":
                    options.HasCheats = true;
                    break;
                // A lone "-" needs its own label because the next one turns away whatever begins
                // with a dash. If several scripts are named, the last one counts.
                case "-":
                case var file when !file.StartsWith('-'):
                    options.Script = args[i];
                    break;
                default:
                    throw new FormatException($"{args[i]} is not known.");
            }
        }
        return options;
    }

    /// <summary>For a new life of the game, in a process of its own.</summary>
    public IEnumerable<string> ForLife(string data, DateTimeOffset now)
    {
        List<string> all =
        [
            "life",
            "--data",
            data,
            "--seed",
            Seed.ToString(CultureInfo.InvariantCulture),
            "--size",
            $"{Size.X}x{Size.Y}",
            "--now",
            now.ToString("O"),
        ];
        // From here on an argument is added just where the setting differs from its default, as a
        // missing one leaves the default in place.
        if (Content != null)
            all.AddRange(["--content", Content]);
        if (Room != null)
            all.AddRange(["--room", Room]);
        if (Law != null)
            all.AddRange(["--law", Law]);
        if (HasWindow)
            all.Add("--window");
        if (!HasPlaces)
            all.Add("--no-places");
        if (HasTutorials)
            all.Add("--tutorials");
        if (HasStore)
            all.Add("--store");
        if (HasCheats)
            all.Add("--cheats");
        return all;
    }
}

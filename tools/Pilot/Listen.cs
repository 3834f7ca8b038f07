/*
 * Performs sound clips outside play, prints their measurements and can save them. Run prepares a
 * game on a temporary data folder just to reach its resources, then hands clips to Perform one by
 * one. An error in the log makes the exit code 1, but the remaining clips are still performed.
 */
using System.Diagnostics;
using Quillmoor.Scripts;

namespace Pilot;

/// <summary>Has sounds performed and tells how they came out: for those who make them.</summary>
internal static class Listen
{
    private const string Usage = """
        pilot listen FOLDER [--save DIRECTORY]
          Performs all sounds of a folder of the content, as in Effects, or one, as in Effects/LevelUp, and prints how long and loud they are.
          --save    writes them as WAV files
        """;

    /// <returns>The exit code.</returns>
    internal static int Run(string[] args)
    {
        if (args is not ([_] or [_, "--save", _]))
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        bool isFaulty = false;
        // Subscribed before the game is prepared, so errors while it loads count too.
        Log.Written += line =>
        {
            isFaulty |= line.Level >= LogLevel.Error;
            Console.WriteLine(Log.Plain(line.Text));
        };
        var data = Directory.CreateTempSubdirectory("quillmoor-listen-").FullName;
        using (var game = Airline.Prepare(new() { DataFolder = data }))
        {
            var clips = game.Resources.GetAll<AudioClip>(args[0]).Select(c => c.Thing);
            // A name that is itself a clip, as Effects/LevelUp, wins; otherwise the clips under
            // that folder are taken.
            foreach (var clip in game.Resources.Get<AudioClip>(args[0]) is { } one ? [one] : clips)
                Perform(clip, args.ElementAtOrDefault(2));
        }
        // Comes after the using block, so the game has been disposed before its folder goes.
        Directory.Delete(data, true);
        return isFaulty ? 1 : 0;
    }

    private static void Perform(AudioClip clip, string? folder)
    {
        // The time covers the making of the Audition, not printing or saving.
        long began = Stopwatch.GetTimestamp();
        var audition = new Audition(clip);
        double cost = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        Console.WriteLine(
            $"{clip.Path, -36}{clip.Length, 8:0.00} s{audition.Loudness, 8:0.0} LUFS, peak{audition.Peak, 6:0.0} dB, made in {cost:0} ms"
        );
        if (folder != null)
            audition.Save(Path.Combine(Directory.CreateDirectory(folder).FullName, clip.Name + ".wav"));
    }
}

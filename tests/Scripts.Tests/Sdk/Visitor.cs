/*
 * Starts a game under a given law, with an altered first scene and the files of an earlier start,
 * and lets a test wait, answer and end it. The constructor returns once TessalySDKCore.Instance
 * exists, on which Sdk, Allowed and Answer rely. Waiting goes through Until, which runs the
 * frames. The files that Kill returns can be given to the next Visitor, which then goes on from
 * them.
 */
namespace Quillmoor.Scripts;

using System.Runtime.CompilerServices;
using Engine.Tests;
using Outside;
using Platform.Consent;
using Platform.Device;
using TessalySDK;
using Files = Dictionary<string, byte[]>;

/// <summary>One start of the game under a law, from its first frame on, with what an earlier one has left.</summary>
public sealed class Visitor : IDisposable
{
    private readonly TestGame _test;
    /// <summary>
    /// Its existence also tells Dispose whether the work is still to be done.
    /// </summary>
    private readonly string _content = Directory.CreateTempSubdirectory("quillmoor-law-").FullName;

    /// <param name="changes">To the first scene: each a text and what takes its place.</param>
    public Visitor(string? law, Files? files = null, Action<Settings>? settings = null, params (string Old, string New)[] changes)
    {
        string scene = File.ReadAllText(Path.Combine(ContentFolder.Find(), "scenes/Start.xml"));
        // The changes apply in turn, each to the result of the one before; a text that is not
        // found changes nothing.
        Write(
            _content,
            "scenes/Start.xml",
            System.Text.Encoding.UTF8.GetBytes(changes.Aggregate(scene, (text, change) => text.Replace(change.Old, change.New)))
        );
        _test = new(
            options => options with { Law = law, MoreContent = [_content] },
            options =>
            {
                // Written before the game starts, so that it finds them as its own.
                foreach (var (name, bytes) in files ?? [])
                    Write(options.DataFolder, name, bytes);
                return Airline.StartWithoutPlaces(options);
            }
        );
        settings?.Invoke(Game.Settings);
        Until(() => TessalySDKCore.Instance != null);
    }

    /// <summary>
    /// Fits the changes of the constructor: the empty address in the scene gives way to that of the
    /// server.
    /// </summary>
    public static (string, string) Asking(Server server) => ("name=\"Law\" address=\"\"", $"name=\"Law\" address=\"{server.Address}\"");

    public static Action<Settings> With(string standIn, ServiceMood mood) => settings => settings.Set($"{standIn}.Mood", (int)mood);

    public Game Game => _test.Game;
    public List<string> Errors => _test.Errors;
    public static TessalySDKCore Sdk => TessalySDKCore.Instance!;

    /// <summary>What the modules obey.</summary>
    public static (bool Analytics, bool Attribution, bool Ads) Allowed =>
        (
            Sdk.Module<AnalyticsModule>().ConsentStatut,
            Sdk.Module<AcquisitionModule>().ConsentStatut,
            Sdk.Module<AdsMediationModule>().ConsentStatut
        );

    public void Seconds(double seconds)
    {
        double end = Time.RealNow + seconds;
        Until(() => Time.RealNow >= end);
    }

    public void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string awaited = "")
    {
        // A condition that already holds costs no frame. After 1000 frames the wait fails and
        // names the awaited condition by its source text, which the compiler fills in.
        for (int frame = 0; !done(); frame++)
        {
            Assert.True(frame < 1000, $"In {Game.Scenes.Active}, this does not come: {awaited}\n{string.Join('\n', Errors)}");
            // Lets work in the background end first, so that the frame can meet its result.
            Game.Background.Wait();
            _test.Frames(1, 0.1);
        }
    }

    /// <returns>Whether he is asked before he can play.</returns>
    public bool IsAsked()
    {
        Until(() => Airline.IsInPlay(Game) || DeviceScreen.IsInFront);
        Seconds(1); // for what goes on behind the game
        return DeviceScreen.IsInFront;
    }

    /// <summary>Names of buttons and switches; a number is an age.</summary>
    public void Answer(string steps)
    {
        foreach (string step in steps.Split(' '))
        {
            // Looked up anew for each step, as the last one may have changed what is shown. Single
            // fails if a name is missing or occurs twice.
            var shown = Sdk.Transform.Root.Object.AllBelow<Control>().ToList();
            var control = shown.Single(c => c.Name == (char.IsDigit(step[0]) ? "AgeSlider" : step));
            Game.Do(() =>
            {
                // "17" sets AgeSlider to 17 and then clicks ConfirmBtn; the name of a switch turns
                // it over.
                if (control is Slider slider)
                    slider.Value = int.Parse(step);
                else if (control is Toggle toggle)
                    toggle.Value = !toggle.Value;
                (control as Button ?? (control is Slider ? (Button)shown.Single(c => c.Name == "ConfirmBtn") : null))?.Click();
            });
            Seconds(0.05);
        }
    }

    /// <summary>Ends it without a goodbye.</summary>
    /// <returns>What lies on the disk.</returns>
    public Files Kill()
    {
        Game.Data.Finish();
        string folder = Game.Options.DataFolder;
        // All bytes are read before Dispose, under paths relative to the data folder, so they can
        // be laid into another one.
        var files = Directory
            .GetFiles(folder, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) != "lock")
            .ToDictionary(file => Path.GetRelativePath(folder, file), File.ReadAllBytes);
        Dispose();
        return files;
    }

    private static void Write(string folder, string name, byte[] bytes)
    {
        string file = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    public void Dispose()
    {
        // A second call does nothing, so Kill may be followed by the end of a using.
        if (!Directory.Exists(_content))
            return;
        _test.Dispose();
        Directory.Delete(_content, true);
    }
}

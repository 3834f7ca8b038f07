/*
 * Sets up a running game with empty places and simple windows, one or more for each of several
 * layers, for tests of how windows open over each other. Airfield writes its content to a
 * temporary folder, starts the game with that folder added, and returns from its constructor only
 * when play has begun. After that a test drives time through Frames and fetches services through
 * Get. The window classes carry little more than their layer; what sets them apart is their base
 * class and the markup written for them.
 */
namespace Quillmoor.Scripts.UI.WindowManager;

using Container;
using Engine.Tests;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>
/// Takes its layer from the constructor, so a new trial window needs one line of code and a call of
/// Window in Airfield.
/// </summary>
public abstract class AnimatedTrial(WindowLayers layer) : BaseAnimatedWindow
{
    public override WindowLayers WindowLayer => layer;
}

public abstract class PlainTrial(WindowLayers layer) : BaseWindow
{
    public override WindowLayers WindowLayer => layer;
}

public sealed class Hangar() : AnimatedTrial(WindowLayers.Gameplay);

public sealed class Tower() : PlainTrial(WindowLayers.Gameplay);

public sealed class Fuel() : AnimatedTrial(WindowLayers.Gameplay);

public sealed class Passport() : AnimatedTrial(WindowLayers.Popup);

public sealed class Visa() : PlainTrial(WindowLayers.Popup);

public sealed class Customs() : AnimatedTrial(WindowLayers.Popup);

public sealed class Stamp() : AnimatedTrial(WindowLayers.PopupOverlay);

public sealed class Delay() : PlainTrial(WindowLayers.Notification);

public sealed class Boarding() : PlainTrial(WindowLayers.Notification);

public sealed class Island() : PlainTrial(WindowLayers.GlobalMap);

/// <summary>The game with empty places, and with windows made for trying its layers.</summary>
public sealed class Airfield : IDisposable
{
    /// <summary>
    /// A folder of its own for each instance keeps fixtures that run side by side from overwriting
    /// each other's files.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-content-").FullName;
    private readonly TestGame _test;

    public Airfield()
    {
        Write("scenes/HeadquarterAirport.xml", "<Scene/>");
        Write("scenes/GlobalMap.xml", """<Scene><GlobalMapWindowManager name="MapWindows" from="Layers/WindowLayer" order="5"/></Scene>""");
        // Starts from the real navigation bar and only adds two windows to its first tag. If that
        // tag were written differently, Replace would change nothing and the two buttons would not
        // lead to Hangar and Fuel.
        Write(
            "interface/HUD/NavigationBar.xml",
            File.ReadAllText(Path.Combine(ContentFolder.Find(), "interface/HUD/NavigationBar.xml"))
                .Replace("<NavigationBar ", """<NavigationBar Fleet.window="Hangar" Shop.window="Fuel" """)
        );
        Window<Hangar>("""<FullScreenWindowAnimationStrategy content="#Desk"/><Box name="Desk"/>""", """useOptimizeCameraLayers="true" """);
        Window<Tower>("<CanvasGroup/>");
        Window<Fuel>("<BottomWindowAnimationStrategy/>");
        Window<Passport>("<PopupAnimationStrategy/>");
        Window<Visa>("<CanvasGroup/>");
        Window<Customs>("");
        Window<Stamp>("<PopupAnimationStrategy/>");
        Window<Delay>("");
        Window<Boarding>("");
        Window<Island>("");
        // All files must be written before this line, since the game starts with them. This
        // assembly is passed along because the window types named in the markup live in it.
        _test = new(o => o with { MoreContent = [_folder], Rooms = [GetType().Assembly] }, Airline.Start);
        // Being in play is not enough: the loading screen must be gone too. The limit of 1000
        // frames turns a start that hangs into a failure that lists the errors.
        for (int i = 0; !Airline.IsInPlay(Game) || Game.Scenes.Kept.Find<global::Core.LoadingScreen.LoadingScreenView>() != null; i++)
        {
            Assert.True(i < 1000, $"The game does not start: {string.Join('\n', Errors)}");
            Frames();
        }
    }

    public Game Game => _test.Game;
    public List<string> Errors => _test.Errors;

    public void Frames(int count = 1, double seconds = 1.0 / 60)
    {
        for (int i = 0; i < count; i++)
        {
            // Waiting for background work before each frame makes its results arrive at the same
            // frame in every run.
            Game.Background.Wait();
            Game.Frame(seconds);
        }
    }

    public static T Get<T>()
        where T : class => Context.First!.InjectionBinder.GetInstance<T>();

    /// <summary>
    /// The type's name serves as file name and as tag, so renaming a window class renames its
    /// content along with it.
    /// </summary>
    private void Window<T>(string inside, string fields = "") =>
        Write($"interface/Windows/{typeof(T).Name}.xml", $"<{typeof(T).Name} {fields}>{inside}</{typeof(T).Name}>");

    private void Write(string file, string text)
    {
        var path = Path.Combine(_folder, file);
        // Does nothing when the folder exists, so files may share one in any order.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public void Dispose()
    {
        // The game goes first, since it may still use the folder that is deleted next.
        _test.Dispose();
        Directory.Delete(_folder, true);
    }
}

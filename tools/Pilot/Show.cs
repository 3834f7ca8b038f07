using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Core.Api.WindowsManager.BaseWindow;
using Engine.Desktop;
using Quillmoor.Scripts;

namespace Pilot;

/// <summary>Shows one template or scene alone: live, and anew whenever a file of the content changes; or as a picture or a table of
/// times.</summary>
internal sealed class Show
{
    public const string Usage = """
        pilot show TEMPLATE [--size 750x1334] [--save picture.png] [--frames 300] [--view 0,0,73] [--with GateId=3] [--after 5] [--longer 30]
          TEMPLATE is a path, as in Widgets/Gallery, or its file, or the name of a scene.
          --view    where to look in a scene: x, z and the height of the picture in metres; degrees down and around
          --with    a window's options; "Sample=2" takes its second sample
          --after   seconds that it lives before the picture
          --longer  makes all words so many percent longer, as in other languages
          --save    writes a picture instead of showing it
          --frames  prints what so many frames cost
        """;

    private readonly string _template;
    private readonly Vector2? _size;
    private readonly string? _picture;
    private readonly int _frames;
    private readonly string? _view;
    private readonly string _with = "";
    private readonly double _after = 0.5;
    private readonly int _longer;
    private readonly DirectoryInfo _data;
    private int _lives;

    private Show(string[] args)
    {
        _template = args[0];
        for (int i = 1; i < args.Length; i += 2)
        {
            var value = i + 1 < args.Length ? args[i + 1] : throw new FormatException($"{args[i]} needs a value.");
            switch (args[i])
            {
                case "--size":
                    _size = Size(value);
                    break;
                case "--save":
                    _picture = value;
                    break;
                case "--frames":
                    _frames = int.Parse(value, CultureInfo.InvariantCulture);
                    break;
                case "--view":
                    _view = value;
                    break;
                case "--with":
                    _with = value;
                    break;
                case "--after":
                    _after = double.Parse(value, CultureInfo.InvariantCulture);
                    break;
                case "--longer":
                    _longer = int.Parse(value, CultureInfo.InvariantCulture);
                    break;
                default:
                    throw new FormatException($"{args[i]} is not known.");
            }
        }
        if (!IsLive)
            _size ??= new(750, 1334);
        _data = new(Path.Combine(Path.GetTempPath(), $"quillmoor-show-{Environment.ProcessId}"));
    }

    private bool IsLive => _picture == null && _frames == 0;

    /// <exception cref="FormatException">It is no size.</exception>
    internal static Vector2 Size(string text) =>
        text.Split('x') is [var width, var height]
            ? new(int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture))
            : throw new FormatException($"\"{text}\" is no size. Write it like 750x1334.");

    /// <returns>The exit code.</returns>
    public static int Run(string[] args)
    {
        Show show;
        try
        {
            show = new(args);
        }
        catch (Exception e) when (e is FormatException or IndexOutOfRangeException or OverflowException)
        {
            Console.Error.WriteLine(e is FormatException ? $"{e.Message}\n{Usage}" : Usage);
            return 2;
        }
        VirtualDisplay? display = null;
        if (!(show.IsLive ? Window.CanOpen(out string reason) : VirtualDisplay.Ensure(out display, out reason)))
        {
            Console.Error.WriteLine(
                $"Nothing can be shown: {reason}.{(show.IsLive ? " A picture can be saved all the same: --save FILE" : "")}"
            );
            return 2;
        }
        try
        {
            show._data.Create();
            return show.Play();
        }
        finally
        {
            display?.Dispose();
            show._data.Delete(true);
        }
    }

    private int Play()
    {
        bool isFaulty = false;
        Log.Written += line =>
        {
            isFaulty |= line.Level >= LogLevel.Error;
            if (line.Level >= LogLevel.Error)
                Console.WriteLine(Log.Plain(line.Text) + Journal.Place(line.Exception));
        };
        var game = Open();
        using var window = new Window(game, _template, _size);
        if (!IsLive)
        {
            Still(window);
            game.Dispose();
            return isFaulty ? 1 : 0;
        }
        using var watcher = new FileSystemWatcher(ContentFolder.Find()) { IncludeSubdirectories = true, EnableRaisingEvents = true };
        watcher.Changed += (_, _) => window.Game.Quit();
        watcher.Renamed += (_, _) => window.Game.Quit();
        while (true)
        {
            window.Run();
            game.Dispose();
            if (window.IsClosing)
                return 0;
            Thread.Sleep(100); // editors write in several steps
            window.Game = game = Open();
        }
    }

    private Game Open()
    {
        var data = _data.CreateSubdirectory($"{++_lives}").FullName; // each time a new player
        var game = Airline.Prepare(new() { DataFolder = data, ScreenSize = _size ?? new(750, 1334) });
        if (!Place(game, _template) && !Place(game, PathOf(_template)))
            Log.Error($"There is no template, model or scene {_template}.");
        if (_longer > 0)
            foreach (var label in game.Scenes.Active.FindAll<Label>(true))
                label.Text = Lengthened(game, label.Text);
        return game;
    }

    private string Lengthened(Game game, string text)
    {
        text = text.StartsWith('@') ? game.Texts.Find(text[1..]) ?? text : text;
        int letters = Regex.Replace(text, "<.*?>", "").Count(char.IsLetter);
        return letters < 2 ? text : text + new string('e', (letters * _longer + 99) / 100);
    }

    private bool Place(Game game, string path)
    {
        if (File.Exists(Path.Combine(ContentFolder.Find(), "scenes", $"{path}.xml")))
            SceneView.Open(game, path, _view);
        else if (game.Resources.Get<BaseWindow>(path) is { } window)
            WindowView.Open(game, window.GetType().Name, Words.Options(Words.Split(_with)));
        else if (game.Resources.Get<SceneObject>(path) is { } template)
        {
            if (template.AllBelow<Component>(true).Any(NeedsTheGame))
                WindowView.Start(game);
            if (template.Transform is RectTransform)
                template.Copy(Paper().Transform);
            else
                Viewer.Watch(template.Copy());
        }
        else if (game.Resources.Get<Model>(path) is { } model)
        {
            var thing = new SceneObject(path);
            thing.Add<ModelRenderer>().Show(model);
            Viewer.Watch(thing);
        }
        else
            return false;
        return true;
    }

    /// <summary>It asks for models and services, which only the started game has.</summary>
    private static bool NeedsTheGame(Component part) =>
        part.GetType().GetProperties().Any(p => p.GetCustomAttribute<Container.InjectAttribute>() is { Optional: false });

    /// <summary>The colour of a window's body behind it; over all that the game itself shows.</summary>
    private static Canvas Paper()
    {
        const int Above = 1000;
        var canvas = Canvas.Create("Canvas", Above);
        canvas.FillsWindow = true;
        var paper = new SceneObject("Paper", canvas.Transform).Add<Box>();
        paper.Fill = Color.Parse("#E9F1F8");
        (paper.RectTransform.AnchorMin, paper.RectTransform.AnchorMax, paper.RectTransform.SizeDelta) = (
            Vector2.Zero,
            Vector2.One,
            Vector2.Zero
        );
        return Canvas.Create("Template", Above + 1);
    }

    /// <summary>"content/interface/Widgets/Gallery.xml" is Widgets/Gallery.</summary>
    private static string PathOf(string file)
    {
        var path = Path.ChangeExtension(file, null).Replace('\\', '/');
        int content = path.LastIndexOf("content/", StringComparison.Ordinal);
        path = content < 0 ? path : path[(content + "content/".Length)..];
        return path[(path.IndexOf('/') + 1)..];
    }

    private void Still(Window window)
    {
        const double step = 1 / 60.0;
        for (double seconds = 0; seconds < _after; seconds += step)
        {
            Frame();
            if (seconds > _after - 0.5) // enough for all that is new to come to the screen
                window.Show();
        }
        Eyes.AwaitPortraits(window, Frame);
        if (_frames > 0)
            Measure(window, step);
        if (_picture == null)
            return;
        window.Save(_picture);
        Console.WriteLine(Path.GetFullPath(_picture));

        void Frame()
        {
            window.Game.Background.Wait();
            window.Game.Frame(step);
        }
    }

    private void Measure(Window window, double step)
    {
        var own = new double[_frames];
        var all = new double[_frames];
        var whole = new double[_frames];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < _frames; i++)
        {
            long began = Stopwatch.GetTimestamp();
            window.Game.Frame(step);
            window.Show();
            whole[i] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
            (own[i], all[i]) = (window.Cost.Own.TotalMilliseconds, window.Cost.All.TotalMilliseconds);
        }
        long garbage = (GC.GetAllocatedBytesForCurrentThread() - before) / _frames;
        Console.WriteLine($"{window.Cost.Pieces} pieces in {window.Cost.DrawCalls} draw calls, {garbage} bytes of garbage a frame");
        Print("interface, own code", own);
        Print("interface, with driver", all);
        Print("whole frame", whole);
    }

    private static void Print(string what, double[] times)
    {
        Array.Sort(times);
        Console.WriteLine(
            string.Create(CultureInfo.InvariantCulture, $"{what, -24}{times[times.Length / 2], 7:F2} ms (best {times[0]:F2})")
        );
    }
}

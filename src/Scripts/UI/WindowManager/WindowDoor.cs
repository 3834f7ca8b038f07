/*
 * Opens a window for callers that have only text. Open looks up the class, takes a numbered sample
 * as the options, writes the given values over it and dispatches the request, then asks the
 * windows model whether the window is there. An unknown class name is answered with a text,
 * whereas an unknown sample number or option name throws a FormatException before anything is
 * dispatched.
 */
namespace Quillmoor.Scripts.UI.WindowManager;

using System.Reflection;

/// <summary>Opens windows through the window service, with sample data where nothing else is said.</summary>
public sealed class WindowDoor : IWindowDoor
{
    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    public string? Open(string window, IReadOnlyDictionary<string, string> options)
    {
        if (Game.Current.Resources.Classes.Find(window, typeof(BaseWindow)) is not { } type)
            return "no window is called so";
        var request = new OpenWindowRequest
        {
            Type = type,
            QueueOptions = QueueOptions.Force,
            WindowOptions = Sample(type, options.GetValueOrDefault("Sample", "1")),
        };
        foreach (var (name, value) in options.Where(o => o.Key != "Sample"))
            Set(request.WindowOptions, name, value);
        return Send(request);
    }

    private static WindowOptions Sample(Type window, string number)
    {
        var samples = WindowSamples.Of(window);
        // Numbers count from 1: "1" reads index 0, while "0" reads index -1, which yields null and
        // so throws just as a number past the end does. A StagedSample first prepares the game,
        // and what Stage returns replaces it.
        return int.TryParse(number, out int i) && samples.ElementAtOrDefault(i - 1) is { } sample
            ? (sample as StagedSample)?.Stage() ?? sample
            : throw new FormatException($"{window.Name} has {samples.Count} samples, and no {number}.");
    }

    private static void Set(WindowOptions options, string name, string value)
    {
        const BindingFlags Open = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;
        var (type, values) = (options.GetType(), Game.Current.Resources);
        // Fields are tried before properties, and upper or lower case does not matter. The text is
        // parsed into the member's own type.
        if (type.GetField(name, Open) is { } field)
            field.SetValue(options, values.Parse(field.FieldType, value));
        else if (type.GetProperty(name, Open) is { CanWrite: true } property)
            property.SetValue(options, values.Parse(property.PropertyType, value));
        else
            throw new FormatException($"{type.Name} has no {name}.");
    }

    /// <returns>What the service said when it refused.</returns>
    private string? Send(OpenWindowRequest request)
    {
        // Only lines written during the dispatch are heard. Of several warnings or errors the last
        // one stays, as lower levels leave the text as it was.
        string? said = null;
        void Listen(LogLine line) => said = line.Level >= LogLevel.Warning ? Log.Plain(line.Text) : said;
        Log.Written += Listen;
        OpenWindowSignal.Dispatch(request);
        Log.Written -= Listen;
        return WindowsModel.IsWindowOpened(request.Type!) ? null : said;
    }

    public bool IsOpen(string window) =>
        WindowsModel.GetOpenWindows([WindowLayers.All])?.Values.Any(w => w!.GetType().Name == window && w.IsWindowInitialized()) ?? false;
}

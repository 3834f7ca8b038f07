/*
 * Draws the entries of a cheat page, with one view class for each kind of entry. Initialize stores
 * the entry, shows its name, subscribes Refresh to the entry's listeners and draws the first
 * value; subclasses then attach their controls. User input runs the entry through Execute, and the
 * display follows when a listener calls Refresh. Destroying the view ends the subscription.
 */
namespace Core.CheatSystem;

using System.Globalization;
using Core.Api.CheatSystem;

/// <summary>Shows one entry, and again whenever one of its listeners says so.</summary>
public abstract class CheatEntryView : CheatViewBase
{
    [Authored]
    private Label _cheatNameText;

    /// <summary>
    /// Null until Initialize(CheatMethodReference, ...) has run, despite the null!. OnEnable and
    /// Listen can come earlier and therefore test for it.
    /// </summary>
    protected CheatMethodReference Entry { get; private set; } = null!;

    public virtual void Initialize(CheatMethodReference cheatEntry, CheatViewBuilder viewBuilder)
    {
        Game.Current.WakeNow(this); // also in a folded group: only who woke is told of the end
        Entry = cheatEntry;
        Show(cheatEntry.Name);
        // Entry must be set by now, because both Listen and Refresh read it.
        Listen(true);
        Refresh();
    }

    protected void Show(string name) => NameAfter(_cheatNameText.Text = name);

    protected virtual void Refresh() { }

    protected override void OnDestroy() => Listen(false);

    /// <summary>
    /// Subscribing and unsubscribing create separate delegates, but two delegates of the same
    /// method on the same view are equal, so the second call removes what the first one added.
    /// Refresh is virtual, so the callback reaches the subclass's version.
    /// </summary>
    private void Listen(bool subscribe)
    {
        foreach (var listener in Entry?.Dependencies.Where(other => other.MethodType == CheatMethodTypes.Listener) ?? [])
            listener.Execute((Action)Refresh, subscribe);
    }
}

/// <summary>A value.</summary>
public class CheatDataGetterView : CheatEntryView
{
    [Authored]
    private Label _dataText;

    protected Label DataText => _dataText;

    protected override void Refresh() => _dataText.Text = CheatEntries.TextOf(Entry.Execute());

    /// <summary>Pages stay once they are built: what has no listener would show its first value for ever.</summary>
    protected override void OnEnable()
    {
        if (Entry != null)
            Refresh();
    }
}

/// <summary>A text on a ground that says how serious it is.</summary>
public sealed class CheatMessageView : CheatDataGetterView
{
    [Authored]
    private SceneObject _infoStyle;

    [Authored]
    private SceneObject _warningStyle;

    [Authored]
    private SceneObject _errorStyle;

    /// <summary>Pages name plain colours; these stand in for those that could not be read on a dark ground.</summary>
    [Authored]
    private Dictionary<string, string> _inks = [];

    /// <summary>
    /// The entry must return a CheatMessageData, since a null or another type fails at the cast.
    /// None hides the whole view and leaves the old text in place.
    /// </summary>
    protected override void Refresh()
    {
        var (type, message) = (CheatMessageData)Entry.Execute()!;
        if (type != CheatMessageTypes.None)
        {
            // Each ink works on the result of the one before. With "yellow" mapped to "#806000",
            // "<color=yellow>" becomes "<color=#806000>"; other tags stay as they are.
            DataText.Text = _inks.Aggregate(
                message.Replace("\r", "").TrimEnd(),
                (text, ink) => text.Replace($"<color={ink.Key}>", $"<color={ink.Value}>")
            );
            _infoStyle.IsActive = type == CheatMessageTypes.Info;
            _warningStyle.IsActive = type == CheatMessageTypes.Warning;
            _errorStyle.IsActive = type == CheatMessageTypes.Error;
        }
        // Stands outside the if so that a view hidden by None comes back when a later Refresh
        // brings a message.
        Object.IsActive = type != CheatMessageTypes.None;
    }
}

/// <summary>A picture of the content.</summary>
public sealed class CheatImageGetterView : CheatEntryView
{
    [Authored]
    private Image _image;

    [Authored]
    private Label _errorText;

    /// <summary>
    /// The entry returns a resource path, not a picture. If nothing is found there, the error text
    /// takes the image's place.
    /// </summary>
    protected override void Refresh()
    {
        string path = CheatEntries.TextOf(Entry.Execute());
        _image.Picture = Game.Current.Resources.Get<Sprite>(path);
        _errorText.Text = $"Image \"{path}\" not found!";
        (_image.Object.IsActive, _errorText.Object.IsActive) = (_image.Picture != null, _image.Picture == null);
    }
}

/// <summary>A switch. It moves when the page says so, not at the click.</summary>
public sealed class CheatToggleView : CheatEntryView
{
    [Authored]
    private Button _toggleButton;

    [Authored]
    private SceneObject _toggleOn;

    [Authored]
    private SceneObject _toggleOff;

    public override void Initialize(CheatMethodReference cheatEntry, CheatViewBuilder viewBuilder)
    {
        base.Initialize(cheatEntry, viewBuilder);
        // The click just runs the entry; the two marks change in Refresh, so a toggle without a
        // listener would not move at once.
        _toggleButton.Clicked.Add(() => Entry.Execute());
    }

    /// <summary>
    /// The inner assignment's value is reused, so the entry is asked once and exactly one of the
    /// two marks is active.
    /// </summary>
    protected override void Refresh() => _toggleOff.IsActive = !(_toggleOn.IsActive = Entry.IsSwitchedOn());
}

/// <summary>A position from 0 to 1.</summary>
public sealed class CheatSliderView : CheatEntryView
{
    [Authored]
    private Slider _slider;

    public override void Initialize(CheatMethodReference cheatEntry, CheatViewBuilder viewBuilder)
    {
        base.Initialize(cheatEntry, viewBuilder);
        _slider.Changed.Add(value => Entry.Execute(value));
    }

    protected override void Refresh()
    {
        // The getter is a separate entry among the dependencies, as executing the range entry
        // itself sets the value. SetSilently keeps a redraw from being reported as a user's change
        // and written back.
        if (Entry.Helper(CheatMethodTypes.DataGetter) is { } getter)
            _slider.SetSilently(Convert.ToSingle(getter.Execute(), CultureInfo.InvariantCulture));
        else
            Log.Error($"Cheat slider {Entry.Name} (id {Entry.Id}) missing getter method dependency!");
    }
}

/// <summary>One of several texts.</summary>
public sealed class CheatDropDownView : CheatEntryView
{
    [Authored]
    private DropDown _dropdown;

    public override void Initialize(CheatMethodReference cheatEntry, CheatViewBuilder viewBuilder)
    {
        // The options have to be there before base.Initialize, whose first Refresh looks for the
        // chosen one among them.
        _dropdown.AddOptions(cheatEntry.Options());
        base.Initialize(cheatEntry, viewBuilder);
        // Attached last, so no handler is listening yet when the first Refresh sets Value.
        _dropdown.Changed.Add(index => Entry.Helper(CheatMethodTypes.Operation)?.Execute(_dropdown.Options[index]));
    }

    protected override void Refresh()
    {
        var getter = Entry.Helper(CheatMethodTypes.DataGetter);
        // The getter is asked option by option whether that one is chosen. With "Low" and "High"
        // and true for "High", the index is 1. If none answers true or there is no getter, the
        // drop-down keeps its value.
        if (_dropdown.Options.ToList().FindIndex(option => getter?.Execute(option) is true) is >= 0 and var chosen)
            _dropdown.Value = chosen;
    }
}

/// <summary>An input for each parameter, and the button that calls the entry with them.</summary>
public sealed class CheatOperationView : CheatEntryView
{
    /// <summary>
    /// In the order of the entry's parameters, because Apply passes the values by position.
    /// </summary>
    private readonly List<ACheatInputView> _inputFields = [];

    [Authored]
    private Button _applyButton;

    public override void Initialize(CheatMethodReference cheatEntry, CheatViewBuilder viewBuilder)
    {
        base.Initialize(cheatEntry, viewBuilder);
        var row = _applyButton.Transform.Parent!;
        foreach (var parameter in cheatEntry.Inputs())
        {
            ACheatInputView input =
                parameter.ParameterType == typeof(bool)
                    ? viewBuilder.BuildView<CheatBooleanInputView>(row)
                    : viewBuilder.BuildView<CheatTextInputView>(row);
            input.Initialize(parameter);
            _inputFields.Add(input);
        }
        // The inputs were built into the same row after the button, so it has to move behind them.
        _applyButton.Transform.MoveToLast();
        _applyButton.Clicked.Add(Apply);
    }

    private void Apply()
    {
        // One invalid input blocks the call without a message. An entry without parameters has an
        // empty list, for which TrueForAll is true, so it runs directly.
        if (_inputFields.TrueForAll(input => input.IsValid))
            Entry.Execute([.. _inputFields.Select(input => input.InputValue)]);
    }
}

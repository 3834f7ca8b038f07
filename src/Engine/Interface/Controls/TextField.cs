/*
 * Edits a line of text from the keyboard while this field is the interface's Writing, a single
 * place, so that one field at most is selected. Select takes the place after the former holder has
 * left it. OnFrame then applies typed text and keys to _text and _caret, raises Changed if the
 * text differs, and moves the caret's box. Enter, Escape, disabling or a press elsewhere leads to
 * Deselect.
 */
using System.Globalization;

namespace Engine;

public enum TextKind
{
    Any,
    Whole,
    Decimal,
}

/// <summary>A line of text that players write. A press selects it, a press elsewhere or Enter leaves it.</summary>
public sealed class TextField : Control, IPointerPress
{
    private string _text = "";
    /// <summary>
    /// An index into _text in chars, from 0 to its length; the keys move it by whole text elements.
    /// </summary>
    private int _caret;
    private Box? _line;

    [Authored]
    public Label Label { get; set; } = null!;

    /// <summary>Shown while there is no text.</summary>
    [Authored]
    public SceneObject? Placeholder { get; set; }

    /// <summary>
    /// Limits what typing may insert; assigned text and deletions are not tested.
    /// </summary>
    [Authored]
    public TextKind Takes { get; set; }

    [Authored]
    public string Text
    {
        get => _text;
        // Raises no Changed: that comes from OnFrame alone, for the player's own edits.
        set => SetSilently(value);
    }

    /// <summary>At each letter.</summary>
    [Authored]
    public GameEvent<string> Changed { get; } = new();

    [Authored]
    public GameEvent<string> Selected { get; } = new();

    [Authored]
    public GameEvent<string> Deselected { get; } = new();

    public bool IsSelected => Game.Current.Interface.Writing == this;

    public void SetSilently(string text)
    {
        _text = text;
        // A shorter text pulls the caret back to its end, as Insert and Remove throw beyond it.
        _caret = Math.Min(_caret, text.Length);
        if (Owner != null)
            Show();
    }

    protected internal override void Show()
    {
        if (Label == null)
            return;
        (Label.IsRich, Label.Text) = (false, _text);
        if (Placeholder is { } placeholder)
            placeholder.IsActive = _text.Length == 0 && !IsSelected;
    }

    void IPointerPress.OnPress(PointerEvent e)
    {
        if (IsWorking)
            Select();
    }

    public void Select()
    {
        var writing = Game.Current.Interface.Writing;
        if (writing == this)
            return;
        // The former field must leave before Writing changes: its Deselect does nothing once it is
        // no longer selected, and it sets Writing to null.
        writing?.Deselect();
        Game.Current.Interface.Writing = this;
        _caret = _text.Length;
        Show();
        Selected.Raise(_text);
    }

    public void Deselect()
    {
        if (!IsSelected)
            return;
        Game.Current.Interface.Writing = null;
        _line?.Object.Destroy();
        _line = null;
        Show();
        Deselected.Raise(_text);
    }

    /// <summary>A press on anything else ends the writing.</summary>
    internal static void LeaveUnless(SceneObject? pressed)
    {
        // A press on nothing gives null, which differs from the field and so ends the writing too.
        if (Game.Current.Interface.Writing is { } field && pressed?.GetAbove<TextField>() != field)
            field.Deselect();
    }

    protected override void OnDisable() => Deselect();

    protected override void OnFrame()
    {
        if (!IsSelected)
            return;
        var input = Game.Current.Input;
        var before = _text;
        if (input.Text.Length > 0)
            Write(input.Text);
        // The pattern always matches and only names the index. At caret 0 it is 0, and nothing is
        // removed.
        if (input.IsDown(Key.Backspace) && LetterBefore is var last)
            (_text, _caret) = (_text.Remove(last, _caret - last), last);
        if (input.IsDown(Key.Delete))
            _text = _text.Remove(_caret, LetterAfter - _caret);
        if (input.IsDown(Key.Left))
            _caret = LetterBefore;
        if (input.IsDown(Key.Right))
            _caret = LetterAfter;
        _caret =
            input.IsDown(Key.Home) ? 0
            : input.IsDown(Key.End) ? _text.Length
            : _caret;
        // One comparison for the whole frame: a letter typed and erased within it raises nothing.
        if (_text != before)
        {
            Show();
            Changed.Raise(_text);
        }
        if (input.IsDown(Key.Enter) || input.IsDown(Key.Escape))
            Deselect();
        else
            ShowCaret();
    }

    /// <summary>Where the caret stands after the next letter. Players see one where the text may have several characters.</summary>
    private int LetterAfter => _caret + StringInfo.GetNextTextElementLength(_text, _caret);

    private int LetterBefore
    {
        get
        {
            // Text elements are measured forwards, so this walks from the start. For "a" and an
            // emoji of two chars with the caret at 3, next runs 0, 1, 3 and at ends as 1.
            int at = 0;
            for (int next = 0; next < _caret; next += StringInfo.GetNextTextElementLength(_text, next))
                at = next;
            return at;
        }
    }

    private void Write(string typed)
    {
        var next = _text.Insert(_caret, typed);
        // What was typed in a frame goes in whole or not at all: "2x" leaves a Whole field
        // unchanged.
        if (Fits(next))
            (_text, _caret) = (next, _caret + typed.Length);
    }

    /// <summary>Also what is only the beginning of a number.</summary>
    private bool Fits(string text) =>
        Takes == TextKind.Any
        || text is "-"
        || (
            Takes == TextKind.Whole
                ? long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _)
                : text is "." or "-." || double.TryParse(text, CultureInfo.InvariantCulture, out _)
        );

    private void ShowCaret()
    {
        // Deselect destroys the box, so each new selection builds another.
        if (_line.Alive() == null)
        {
            _line = new SceneObject("Caret", Label.Transform).Add<Box>();
            (_line.TakesTouches, _line.Fill) = (false, Label.Color);
            _line.RectTransform.IsFree = true;
            (_line.RectTransform.Pivot, _line.RectTransform.SizeDelta) = (new(0, 0.2f), new(3, 1.1f * Label.FontSize));
        }
        var at = Label.PlaceOf(_caret);
        _line!.RectTransform.LocalPosition = new(at, 0);
        // Visible for the first 0.6 of each second, in unscaled time.
        _line.Color = Color.White.WithAlpha(Game.Current.Clock.UnscaledTime % 1 < 0.6 ? 1 : 0);
    }
}

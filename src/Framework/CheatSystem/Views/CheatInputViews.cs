/*
 * Lets the user type or switch the value of a method parameter. Initialize shows the parameter's
 * name and fills in its default, after which the owner checks IsValid and reads InputValue.
 * CheatFields decides from the parameter's type which kind of text a field accepts, and both text
 * views share it. The base class can also raise the name label while a field is selected.
 */
namespace Core.CheatSystem;

using System.Numerics;
using System.Reflection;

/// <summary>Takes the value of one parameter, whose name stands above it.</summary>
public abstract class ACheatInputView : CheatViewBase
{
    [Authored]
    private Label _cheatNameText;

    /// <summary>Of the name. While the input is in use, it floats above and has room for a long one.</summary>
    [Authored]
    private RectTransform? _cheatNameContainer;

    /// <summary>
    /// Saved by Float just before it changes the label, and used by Sink to put it back.
    /// </summary>
    private Vector2 _defaultNamePos,
        _defaultNameSize;

    public abstract object InputValue { get; }
    public virtual bool IsValid => true;

    public virtual void Initialize(ParameterInfo parameter) => NameAfter(_cheatNameText.Text = parameter.Name ?? "");

    protected void FollowSelection(TextField field)
    {
        field.Selected.Add(_ => Float());
        field.Deselected.Add(_ => Sink());
    }

    private void Float()
    {
        if (_cheatNameContainer is not { } container)
            return;
        (_defaultNamePos, _defaultNameSize) = (container.AnchoredPosition, container.Rect.Size);
        // A label 20 high moves up by 20 and becomes 40 high, which leaves room for a second line
        // when wrapping is turned on.
        container.AnchoredPosition += new Vector2(0, _defaultNameSize.Y);
        Place(container, 2 * _defaultNameSize.Y, isFloating: true);
    }

    private void Sink()
    {
        if (_cheatNameContainer is not { } container)
            return;
        container.AnchoredPosition = _defaultNamePos;
        Place(container, _defaultNameSize.Y, isFloating: false);
    }

    private void Place(RectTransform container, float height, bool isFloating)
    {
        (container.Height, _cheatNameText.Wraps) = (height, isFloating);
        // The ground is optional and shows just while the label floats.
        if (container.Get<Box>() is { } ground)
            ground.Enabled = isFloating;
    }

    /// <summary>
    /// A parameter without a default gives "", which leaves a text field blank and a switch off.
    /// </summary>
    internal static string DefaultOf(ParameterInfo parameter) =>
        parameter.HasDefaultValue ? CheatEntries.TextOf(parameter.DefaultValue) : "";
}

public sealed class CheatBooleanInputView : ACheatInputView
{
    [Authored]
    private Button _button;

    [Authored]
    private SceneObject _toggleOn;

    [Authored]
    private SceneObject _toggleOff;

    /// <summary>
    /// The state lives in the two scene objects themselves, so there is no separate field to keep
    /// in step with them.
    /// </summary>
    public bool IsChecked
    {
        get => _toggleOn.IsActive;
        set => (_toggleOn.IsActive, _toggleOff.IsActive) = (value, !value);
    }

    public override object InputValue => IsChecked;

    public override void Initialize(ParameterInfo parameter)
    {
        base.Initialize(parameter);
        // Has to be set before use, so that one mark is hidden. Text other than exactly "True"
        // means off.
        IsChecked = DefaultOf(parameter) == bool.TrueString;
        _button.Clicked.Add(() => IsChecked ^= true);
    }
}

/// <summary>For numbers and texts.</summary>
public sealed class CheatTextInputView : ACheatInputView
{
    private const float TextWidth = 260;

    [Authored]
    private TextField _inputField;

    private bool _isTypeSupported;

    /// <summary>
    /// Numbers are handed over as text too; this view does not convert them to the parameter's
    /// type.
    /// </summary>
    public override object InputValue => _inputField.Text;
    /// <summary>
    /// For number fields at least one digit is required: "-" is refused and "-5" passes.
    /// </summary>
    public override bool IsValid => _isTypeSupported && _inputField.HoldsValue();

    public override void Initialize(ParameterInfo parameter)
    {
        base.Initialize(parameter);
        FollowSelection(_inputField);
        _isTypeSupported = _inputField.TryTake(parameter, "CheatTextInput");
        // Must follow TryTake, which sets Takes. Number fields keep the width they were built
        // with.
        if (_isTypeSupported && _inputField.Takes == TextKind.Any)
            ((RectTransform)Transform).Width = TextWidth;
    }
}

/// <summary>The same as an entry of its own, for pages that build their views themselves.</summary>
public sealed class CheatInputView : CheatEntryView
{
    [Authored]
    private TextField _inputField;

    private bool _isTypeSupported;

    public string InputValue => _inputField.Text;
    public bool IsValid => _isTypeSupported && _inputField.HoldsValue();

    /// <summary>
    /// Does not go through the base Initialize, so Entry stays null and no listener is subscribed;
    /// the null check in Listen covers this when the view is destroyed.
    /// </summary>
    public void Initialize(ParameterInfo parameter)
    {
        Show(parameter.Name ?? "");
        _isTypeSupported = _inputField.TryTake(parameter, "Cheat Input");
    }
}

internal static class CheatFields
{
    /// <summary>A field for numbers also holds their beginnings, like "-".</summary>
    public static bool HoldsValue(this TextField field) => field.Takes == TextKind.Any || field.Text.Any(char.IsAsciiDigit);

    /// <summary>Takes what this parameter can be, beginning with its default. False: nobody could write that.</summary>
    public static bool TryTake(this TextField field, ParameterInfo parameter, string who)
    {
        field.Text = ACheatInputView.DefaultOf(parameter);
        // GetTypeCode reports an enum as its underlying number type, such as Int32. Without this
        // check an enum would be offered as a whole-number field.
        var kind = parameter.ParameterType.IsEnum ? TypeCode.Object : Type.GetTypeCode(parameter.ParameterType);
        // The ranges rely on the order of TypeCode: SByte to UInt64 are the integers, Single to
        // Decimal the fractional types. Others, such as DateTime or Boolean, fall through to null.
        TextKind? taken = kind switch
        {
            >= TypeCode.SByte and <= TypeCode.UInt64 => TextKind.Whole,
            >= TypeCode.Single and <= TypeCode.Decimal => TextKind.Decimal,
            TypeCode.Char or TypeCode.String => TextKind.Any,
            _ => null,
        };
        // An unsupported type leaves the field's own setting alone; the false result then makes
        // the view invalid.
        field.Takes = taken ?? field.Takes;
        if (taken == null)
            Log.Warning($"{who}: unsupported input type: {kind}");
        return taken != null;
    }
}

namespace Core.CheatSystem;

using System.Reflection;

/// <summary>Takes the value of one parameter, whose name stands above it.</summary>
public abstract class ACheatInputView : CheatViewBase
{
    [Authored]
    private Label _cheatNameText;

    public abstract object InputValue { get; }
    public virtual bool IsValid => true;

    public virtual void Initialize(ParameterInfo parameter) => NameAfter(_cheatNameText.Text = parameter.Name ?? "");

    protected static string DefaultOf(ParameterInfo parameter) =>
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

    public bool IsChecked
    {
        get => _toggleOn.IsActive;
        set => (_toggleOn.IsActive, _toggleOff.IsActive) = (value, !value);
    }

    public override object InputValue => IsChecked;

    public override void Initialize(ParameterInfo parameter)
    {
        base.Initialize(parameter);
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

    private bool _isTypeSupported = true;

    public override object InputValue => _inputField.Text;

    /// <summary>A field for numbers also holds their beginnings, like "-".</summary>
    public override bool IsValid => _isTypeSupported && (_inputField.Takes == TextKind.Any || _inputField.Text.Any(char.IsAsciiDigit));

    public override void Initialize(ParameterInfo parameter)
    {
        base.Initialize(parameter);
        _inputField.Text = DefaultOf(parameter);
        var kind = parameter.ParameterType.IsEnum ? TypeCode.Object : Type.GetTypeCode(parameter.ParameterType);
        switch (kind)
        {
            case >= TypeCode.SByte and <= TypeCode.UInt64:
                _inputField.Takes = TextKind.Whole;
                break;
            case >= TypeCode.Single and <= TypeCode.Decimal:
                _inputField.Takes = TextKind.Decimal;
                break;
            case TypeCode.Char or TypeCode.String:
                ((RectTransform)Transform).Width = TextWidth;
                break;
            default:
                _isTypeSupported = false;
                Log.Warning($"CheatTextInput: unsupported input type: {kind}");
                break;
        }
    }
}

/*
 * Raises OnActivate once a configured gesture has been held for its Duration. Each concrete
 * activator hands its option list from the settings to the generic base and answers in IsHeld
 * whether a gesture is being made right now. Update has to run once per frame, because it adds
 * that frame's time to one timer per option.
 */
namespace Core.CheatSystem;

/// <summary>
/// The order matters: EditorCheatViewActivator casts the value to int for IsButtonHeld, so Left is
/// 0, Right 1 and Middle 2.
/// </summary>
public enum MouseButtonType
{
    Left,
    Right,
    Middle,
}

public abstract class BaseOpenOption
{
    /// <summary>Seconds for which the gesture is held.</summary>
    [Authored]
    public int Duration = 1;
}

public sealed class OpenDeviceOption : BaseOpenOption
{
    [Authored]
    public int TouchesCount = 1;
}

public sealed class OpenEditorOption : BaseOpenOption
{
    [Authored]
    public List<MouseButtonType> ClickTypes = [];
}

/// <summary>The gestures that open the menu.</summary>
public sealed class CheatViewActivationSettings : Asset
{
    [Authored]
    public List<OpenEditorOption> OpenEditorOptions = [];

    [Authored]
    public List<OpenDeviceOption> OpenDeviceOptions = [];
}

/// <summary>Asked in each frame while the menu is hidden.</summary>
public abstract class CheatViewActivator
{
    public GameEvent OnActivate { get; } = new();

    public abstract void Update();
}

/// <summary>Opens the menu when one of its gestures has been held long enough, also while the game stands still.</summary>
public abstract class DefaultCheatViewActivator<TOption>(List<TOption> options) : CheatViewActivator
    where TOption : BaseOpenOption
{
    /// <summary>
    /// Matches options by index and is sized once, so the list has to keep its length afterwards.
    /// </summary>
    private readonly float[] _timers = new float[options.Count];

    protected abstract bool IsHeld(TOption option, Input input);

    public override void Update()
    {
        for (int i = 0; i < _timers.Length; i++)
        {
            bool isHeld = IsHeld(options[i], Game.Current.Input);
            // One frame without the gesture starts the count again. With Duration 1 and frames of
            // 0.4 s the timer reads 0.4, 0.8, 1.2 and fires on the third.
            _timers[i] = isHeld ? _timers[i] + Time.UnscaledFrame : 0;
            if (!isHeld || _timers[i] < options[i].Duration)
                continue;
            // Without this reset, a gesture that is still held would raise the event again in each
            // following frame.
            _timers[i] = 0;
            OnActivate.Raise();
        }
    }
}

public sealed class DeviceCheatViewActivator(CheatViewActivationSettings settings)
    : DefaultCheatViewActivator<OpenDeviceOption>(settings.OpenDeviceOptions)
{
    protected override bool IsHeld(OpenDeviceOption option, Input input) => input.Touches.Count == option.TouchesCount;
}

public sealed class EditorCheatViewActivator(CheatViewActivationSettings settings)
    : DefaultCheatViewActivator<OpenEditorOption>(settings.OpenEditorOptions)
{
    protected override bool IsHeld(OpenEditorOption option, Input input) =>
        option.ClickTypes.TrueForAll(button => input.IsButtonHeld((int)button));
}

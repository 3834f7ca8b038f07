namespace Quillmoor.Scripts;

/// <summary>The player left (true) or came back.</summary>
public sealed class ApplicationPauseChangedSignal : Signal<bool>;

/// <summary>The player looks at the game (true), or at something else.</summary>
public sealed class ApplicationFocusChangedSignal : Signal<bool>;

/// <summary>Escape, or the back key of a phone.</summary>
public sealed class OnBackButtonPressedSignal : Signal;

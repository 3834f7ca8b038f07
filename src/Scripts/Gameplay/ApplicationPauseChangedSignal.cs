namespace Quillmoor.Scripts;

using Container;

/// <summary>The player left (true) or came back.</summary>
public sealed class ApplicationPauseChangedSignal : Signal<bool>;

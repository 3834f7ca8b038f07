namespace Core.Api.TutorialSystem;

using Container;

/// <summary>Ends the tutorial of this id, and records it as done.</summary>
public sealed class TutorialCompleteSignal : Signal<string>;

/// <summary>The window for which a step waits is coming.</summary>
public sealed class PreWindowOpenSignal : Signal;

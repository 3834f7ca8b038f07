namespace Quillmoor.Scripts;

/// <summary>A good moment to greet somebody who was away for long.</summary>
public sealed class AvailableWelcomeBackSignal : Signal;

namespace Quillmoor.Scripts;

using Container;

/// <summary>A change of scene begins.</summary>
public sealed class OnSceneLoadStartSignal : Signal<eSceneType>;

/// <summary>The new scene is there, and everybody has been told.</summary>
public sealed class OnSceneLoadFinishSignal : Signal<eSceneType>;

/// <summary>Windows that waited for the start may open, if that scene is theirs.</summary>
public sealed class CheckOpenStartWindowsSignal : Signal<eSceneType>;

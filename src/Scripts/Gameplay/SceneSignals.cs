namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Models;

/// <summary>Everything is bound: the game begins.</summary>
public sealed class GameContextStartSignal : Signal;

// ---- asked for

/// <summary>Leads to another scene, or into the same one anew.</summary>
public sealed class LoadScene : Signal<eSceneType>;

/// <summary>Leads to another scene, where the camera then looks at something.</summary>
public sealed class LoadSceneAndFocusSignal : Signal<eSceneType, FocusRequestParams>;

/// <summary>The next change of scene gets no curtain: the program's first loading screen still covers everything.</summary>
public sealed class SkipLoadingScreenSignal : Signal;

/// <summary>The curtain between scenes is there (true) or not.</summary>
public sealed class SetTransitionScreenStateSignal : Signal<bool>;

// ---- told, in this order

/// <summary>A change of scene begins.</summary>
public sealed class OnSceneLoadStartSignal : Signal<eSceneType>;

/// <summary>The new scene is there and has had its first frame: whatever depends on scenes prepares itself.</summary>
public sealed class OnSceneLoaded : Signal<eSceneType>;

/// <summary>Windows that waited for the start may open, if that scene is theirs.</summary>
public sealed class CheckOpenStartWindowsSignal : Signal<eSceneType>;

/// <summary>The new scene is there, and everybody has been told.</summary>
public sealed class OnSceneLoadFinishSignal : Signal<eSceneType>;

/// <summary>The curtain has lifted.</summary>
public sealed class OnHidedLoadingCutscene : Signal;

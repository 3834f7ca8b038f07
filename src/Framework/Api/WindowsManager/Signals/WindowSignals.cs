namespace Core.Api.WindowsManager.Signals;

using Container;
using Core.Api.WindowsManager.BaseWindow;
using Core.Api.WindowsManager.Options;
using TessalyCore.WindowsManager;

// ---- asked for

public sealed class OpenWindowSignal : Signal<OpenWindowRequest>;

/// <summary>One after another.</summary>
public sealed class OpenMultipleWindowsSignal : Signal<OpenWindowRequest[]>;

/// <summary>Closes the open window of that layer, or of all.</summary>
public sealed class CloseWindowSignal : Signal<WindowLayers>;

public sealed class CloseMultipleWindowsSignal : Signal<WindowLayers[]>;

// ---- told

/// <summary>About to be seen; it has its options.</summary>
public sealed class HandleOpenWindowBeforeInitSignal : Signal<IBaseWindow>;

/// <summary>Has come to rest.</summary>
public sealed class HandleOpenWindowSignal : Signal<IBaseWindow>;

/// <summary>About to leave; none when a layer was closed that had no window.</summary>
public sealed class HandleCloseWindowBeforeInitSignal : Signal<IBaseWindow?>;

/// <summary>Gone from the screen.</summary>
public sealed class HandleCloseWindowSignal : Signal<IBaseWindow>;

/// <summary>Layer managers can register now.</summary>
public sealed class WindowServiceInitializedSignal : Signal;

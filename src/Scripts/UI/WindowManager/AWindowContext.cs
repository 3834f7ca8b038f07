namespace Quillmoor.Scripts.UI.WindowManager;

using Quillmoor.Scripts.Core;

/// <summary>Stands beside a window and holds what that asks of the game. Filled before the window wakes.</summary>
public abstract class AWindowContext : ViewCached;

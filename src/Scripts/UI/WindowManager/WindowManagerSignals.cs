namespace Quillmoor.Scripts.UI.WindowManager;

/// <summary>A full-screen window is about to come (true), or has gone.</summary>
public sealed class HideAdditionalHUD : Signal<bool>;

/// <summary>Popups cover what otherwise stands above them.</summary>
public sealed class SetPopupsToLargerSortingOrder : Signal<bool>;

/// <summary>Nothing can be touched (true), or everything again.</summary>
public sealed class ShowInputBlocker : Signal<bool>;

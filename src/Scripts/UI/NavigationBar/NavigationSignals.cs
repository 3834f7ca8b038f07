namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.NavigationBar;

/// <summary>These buttons of the navigation bar are locked (true), or free again.</summary>
public sealed class LockNavigationBarButtons : Signal<bool, eNavigationButtonType[]>;

/// <summary>Whether the button of the airplanes can be touched. It looks the same in any case.</summary>
public sealed class CanClickPlanesCollectionButtonSignal : Signal<bool>;

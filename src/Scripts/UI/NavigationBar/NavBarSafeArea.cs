namespace Quillmoor.Scripts.UI.NavigationBar;

using Quillmoor.Scripts.UI.SaveArea;

public sealed class NavBarSafeArea() : ASafeAreaFitter(0.026683087f, 0.024181549f);

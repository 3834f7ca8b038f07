namespace Quillmoor.Scripts.UI.NavigationBar;

public enum eNavigationButtonType
{
    NONE,
    HQ,
    FlightBoard,
    PlaneCollection,
    GlobalMap,
    Shop,
}

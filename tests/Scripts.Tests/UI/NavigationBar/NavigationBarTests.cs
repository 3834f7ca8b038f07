/*
 * Checks which button the navigation bar marks, when it hides and which taps it accepts, in a
 * running game. The constructor finds the bar and records each window as it is about to open, with
 * its animation. Tap, Open and Close each run 60 frames afterwards, so the asserts see a settled
 * bar; the test of quick taps calls the bar directly to avoid that wait.
 */
namespace Quillmoor.Scripts.UI.NavigationBar;

using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.WindowManager;
using static eNavigationButtonType;

/// <summary>The game's bar, with a hangar for the fleet and fuel for a shop.</summary>
public sealed class NavigationBarTests : IDisposable
{
    private readonly Airfield _field = new();
    private readonly NavigationBar _bar;
    private readonly List<string> _opened = [];

    public NavigationBarTests()
    {
        _bar = _field.Game.Scenes.Kept.Find<NavigationBar>()!;
        Airfield.Get<HandleOpenWindowBeforeInitSignal>().Add(w => _opened.Add($"{w.GetType().Name} {w.OpenOptions!.AnimationOptions}"));
        _field.Frames(5);
    }

    private bool IsShown => _bar.Get<CanvasGroup>()!.BlocksTouches;

    private static eNavigationButtonType Selected => Airfield.Get<WindowsModel>().CurrentNavigationButtonType;

    private void Tap(eNavigationButtonType type)
    {
        _bar.Object.AllBelow<NavigationButton>().Single(b => b.NavigationButtonType == type).Get<Button>()!.Click();
        _field.Frames(60);
    }

    private void Open(Type window)
    {
        Airfield.Get<OpenWindowSignal>().Dispatch(new() { Type = window, QueueOptions = QueueOptions.Force });
        _field.Frames(60);
    }

    private void Close()
    {
        Airfield.Get<CloseWindowSignal>().Dispatch(WindowLayers.Gameplay);
        _field.Frames(60);
    }

    [Fact]
    public void It_follows_its_windows_and_makes_room_for_others()
    {
        Assert.Equal((HQ, true), (Selected, IsShown));
        Tap(PlaneCollection);
        Assert.Equal((PlaneCollection, true), (Selected, IsShown));
        // A tap on the button already selected must open nothing; the list below would otherwise
        // hold a third entry.
        Tap(PlaneCollection);
        Tap(Shop);
        Assert.Equal((Shop, true), (Selected, IsShown));
        // The first window opens from HQ without an animation, and the change from one bar window
        // to another is instant.
        Assert.Equal(["Hangar None", "Fuel Instant"], _opened);
        Close();
        Assert.Equal((HQ, true), (Selected, IsShown));

        Open(typeof(Tower));
        Assert.False(IsShown);
        Open(typeof(Passport));
        Assert.False(IsShown);
        // One close of the Gameplay layer has to clear both windows for the bar to return.
        Close();
        Assert.Equal((HQ, true), (Selected, IsShown));

        Tap(PlaneCollection);
        Tap(HQ);
        Assert.Equal(HQ, Selected);
        // Tapping HQ closes the hangar and opens no window of its own.
        Assert.Equal(0, Airfield.Get<IWindowsModel>().GetOpenWindowsCount(WindowLayers.All));
        Tap(GlobalMap);
        Assert.Equal((GlobalMap, "GlobalMap"), (Selected, _field.Game.Scenes.Active.Name));
        Assert.Empty(_field.Errors);
    }

    [Fact]
    public void Of_quick_taps_only_the_first_counts()
    {
        _bar.OpenWindow(Shop);
        // No frame passes between the two calls, so the second comes while the first is still
        // being handled and has to be dropped.
        _bar.OpenWindow(PlaneCollection);
        _field.Frames(60);
        Assert.Equal("Fuel None", Assert.Single(_opened));
    }

    [Fact]
    public void Tutorials_lock_its_buttons()
    {
        var all = Enum.GetValues<eNavigationButtonType>();
        // The order is that in which the buttons are found below the bar, not the order of the
        // enum.
        Assert.Equal([PlaneCollection, FlightBoard, HQ, GlobalMap, Shop], Working());
        Airfield.Get<LockNavigationBarButtons>().Dispatch(true, [HQ, Shop]);
        Assert.Equal([PlaneCollection, FlightBoard, GlobalMap], Working());
        Airfield.Get<CanClickPlanesCollectionButtonSignal>().Dispatch(false);
        Airfield.Get<LockNavigationBarButtons>().Dispatch(false, all);
        // Two locks are kept apart: unlocking all buttons frees HQ and Shop, but the plane
        // collection stays closed by its own signal.
        Assert.Equal([FlightBoard, HQ, GlobalMap, Shop], Working());

        IEnumerable<eNavigationButtonType> Working() =>
            _bar.Object.AllBelow<NavigationButton>().Where(b => b.Get<Button>()!.IsWorking).Select(b => b.NavigationButtonType);
    }

    public void Dispose() => _field.Dispose();
}

/*
 * Checks how windows share their layers with the world, the pointer and each other, using the
 * small windows of `Airfield`. A test sends a request through `Ask`, lets a number of frames pass,
 * and asks with `On` which window a layer holds. These frame counts are part of what is tested: a
 * short wait looks at a window still moving, a long one at a window at rest. Where no frame passes
 * between a call and its check, the effect must be immediate.
 */
namespace Quillmoor.Scripts.UI.WindowManager;

using System.Numerics;
using Container;
using Quillmoor.Scripts.Models;

public sealed class LayerTests : IDisposable
{
    private readonly Airfield _field = new();

    /// <summary>
    /// `Beside` lies outside the popups: a tap there has to count as a tap next to them.
    /// </summary>
    private static readonly Vector2 Middle = new(375, 667),
        Beside = new(20, 400);

    private static IBaseWindow? On(WindowLayers layer) => Airfield.Get<IWindowsModel>().GetOpenWindows(layer);

    private static OpenWindowRequest Ask<T>(QueueOptions queue = QueueOptions.None)
    {
        var request = new OpenWindowRequest { Type = typeof(T), QueueOptions = queue };
        Airfield.Get<OpenWindowSignal>().Dispatch(request);
        return request;
    }

    /// <summary>
    /// Press and release each get a frame of their own, so that the game sees them one after the
    /// other.
    /// </summary>
    private void Tap(Vector2 place)
    {
        _field.Game.Input.SendPress(place);
        _field.Frames();
        _field.Game.Input.SendRelease(place);
        _field.Frames();
    }

    /// <summary>
    /// Two frames in, the window still moves: the blocker is hit first and the camera still draws.
    /// After twenty more the blocker is gone and the mask is 0, as the window hides the world.
    /// `Hide` must bring the world back at once, before the window has left.
    /// </summary>
    [Fact]
    public void Nothing_is_touched_while_a_window_moves_and_the_world_rests_behind_it()
    {
        Ask<Hangar>();
        _field.Frames(2);
        Assert.Equal("Blocker", _field.Game.Interface.Pointers.HitsAt(Middle)[0].Object.Name);
        Assert.NotEqual(0, Camera.Main!.Mask);

        _field.Frames(20);
        Assert.NotEqual("Blocker", _field.Game.Interface.Pointers.HitsAt(Middle)[0].Object.Name);
        Assert.Equal(0, Camera.Main.Mask);

        On(WindowLayers.Gameplay)!.Hide();
        Assert.NotEqual(0, Camera.Main.Mask);
    }

    /// <summary>
    /// The game's clock is held throughout, so opening and closing must not depend on it; otherwise
    /// neither window would ever be initialized or leave.
    /// </summary>
    [Fact]
    public void Windows_come_and_go_while_the_game_stands_still()
    {
        _field.Game.Clock.Hold(this);
        Ask<Passport>();
        Ask<Delay>();
        _field.Frames(60);
        Assert.True(On(WindowLayers.Popup)!.IsWindowInitialized() && On(WindowLayers.Notification)!.IsWindowInitialized());
        Airfield.Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        _field.Frames(60);
        Assert.False(Airfield.Get<WindowsModel>().IsAnyWindowOpened());
    }

    /// <summary>
    /// The first tap closes `Passport` and lets the queued `Customs` in. The second follows ten
    /// frames later and must be ignored, or a double tap would close a popup nobody has seen. After
    /// sixty more frames a tap counts again.
    /// </summary>
    [Fact]
    public void A_tap_beside_a_popup_closes_it_but_not_the_next_one_at_once()
    {
        Ask<Passport>();
        _field.Frames(30);
        Ask<Customs>(QueueOptions.Queued);
        Tap(Beside);
        _field.Frames(10);
        Assert.IsType<Customs>(On(WindowLayers.Popup));
        Tap(Beside);
        _field.Frames(60);
        Assert.IsType<Customs>(On(WindowLayers.Popup));
        Tap(Beside);
        _field.Frames(10);
        Assert.Null(On(WindowLayers.Popup));
    }

    /// <summary>
    /// Normally a closed full-screen window is still there right after the signal and gone 30
    /// frames later. Once a scene load has been announced it must be gone with no frame in between,
    /// so the load signal has to come before the close signal. That the window is still found after
    /// the tap also shows that a tap beside it does not close it.
    /// </summary>
    [Fact]
    public void Full_screen_windows_leave_at_once_when_the_scene_changes()
    {
        Ask<Fuel>();
        _field.Frames(30);
        Tap(Beside); // on the world, which stays within reach behind it
        _field.Frames(30);
        Airfield.Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        Assert.NotNull(On(WindowLayers.Gameplay)); // on its way
        _field.Frames(30);
        Assert.Null(On(WindowLayers.Gameplay));

        Ask<Fuel>();
        _field.Frames(30);
        Airfield.Get<OnSceneLoadStartSignal>().Dispatch(eSceneType.GlobalMap);
        Airfield.Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        Assert.Null(On(WindowLayers.Gameplay));
    }

    /// <summary>
    /// The list is put inside the window by hand and read again after reopening, which works only
    /// because the same window object returns. The check for 1 proves that the list can scroll at
    /// all; without it the final 0 would mean nothing.
    /// </summary>
    [Fact]
    public void A_window_opened_again_is_at_the_start_of_its_lists()
    {
        Ask<Fuel>();
        _field.Frames(30);
        var list = _field.Game.Resources.Get<ScrollView>("Widgets/SideList")!.Copy(On(WindowLayers.Gameplay)!.RectTransform);
        ((RectTransform)list.Transform).SizeDelta = new(300, 100);
        for (int i = 0; i < 9; i++)
            _field.Game.Resources.Get<SceneObject>("Widgets/Bubble")!.Copy(list.Inside);
        list.HorizontalPosition = 1;
        Assert.Equal(1, list.HorizontalPosition, 0.01);
        Airfield.Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        _field.Frames(30);
        Ask<Fuel>();
        Assert.Equal(0, list.HorizontalPosition, 0.01);
    }

    /// <summary>
    /// The requests are given to a second model, `early`, while the outcome is read from the shared
    /// one. The global map must not release them, and the headquarters, announced twice, must do so
    /// once: `Passport` opens and `Visa` queues.
    /// </summary>
    [Fact]
    public void Windows_of_the_start_wait_for_the_headquarters_and_come_once()
    {
        var windows = Airfield.Get<WindowsModel>();
        var early = new WindowsModel();
        Context.First!.InjectionBinder.Inject(early);
        early.Initialize();
        early.AddWindowRequestsToList(new() { Type = typeof(Passport) });
        early.AddWindowRequestsToList(new() { Type = typeof(Visa) });
        var start = Airfield.Get<CheckOpenStartWindowsSignal>();
        start.Dispatch(eSceneType.GlobalMap);
        Assert.False(windows.IsAnyWindowOpened());

        start.Dispatch(eSceneType.HeadquarterAirport);
        start.Dispatch(eSceneType.HeadquarterAirport);
        Assert.True(windows.IsWindowOpening<Passport>());
        _field.Frames(30);
        Assert.True(windows.CheckWindowState<Passport>(animation: false, opened: true, inQueue: false));
        Assert.True(windows.CheckWindowState<Visa>(animation: false, opened: false, inQueue: true));
        Assert.True(windows.IsWindowOpenedOrInQueue<Visa>(WindowLayers.Popup));

        Ask<Tower>();
        _field.Frames(30);
        // `left` is the popup expected after each closing: first `Visa` from the queue, then none.
        // A second `Passport` or `Visa` from the repeated signal would show up here. `Tower` stays
        // until the last call.
        foreach (var left in (Type?[])[typeof(Visa), null])
        {
            windows.CloseTopWindow(); // the popup, above the full-screen window
            _field.Frames(30);
            Assert.Equal(left, On(WindowLayers.Popup)?.GetType());
        }
        windows.CloseTopWindow();
        _field.Frames(30);
        Assert.False(windows.IsAnyWindowOpened());
        Assert.Empty(_field.Errors);
    }

    public void Dispose() => _field.Dispose();
}

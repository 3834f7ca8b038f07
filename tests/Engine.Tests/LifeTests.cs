/*
 * Checks the order in which components hear of waking, enabling, starting, frames, disabling and
 * destruction, and of the game losing focus, pausing and closing. A Teller component writes every
 * such moment to a static list and then carries out the deed a test has stored for it, which is
 * how tests step in from inside a hook. Objects are first made outside any scene, where they hear
 * nothing, and begin their life when they are shown in the active scene. Expect compares the whole
 * list and empties it, so each expectation covers only what came since the last one.
 */
namespace Engine.Tests;

/// <summary>Who is told what, and when. Expectations read like "bus.wake bus.enable": object and moment.</summary>
public sealed class LifeTests : IDisposable
{
    private readonly TestGame _test = new();
    /// <summary>
    /// Static, because the Teller has no way to the test instance. The constructor therefore has to
    /// empty it and Deeds before each test.
    /// </summary>
    private static readonly List<string> Told = [];

    /// <summary>What an object does at a moment, besides telling of it: "bus.frame" for the frame hook of "bus".</summary>
    private static readonly Dictionary<string, Action<Component>> Deeds = [];

    public LifeTests()
    {
        Told.Clear();
        Deeds.Clear();
    }

    public void Dispose() => _test.Dispose();

    private class Teller : Component
    {
        /// <summary>
        /// The line is written before the deed runs. So a moment counts as told even when its deed
        /// throws, and whatever the deed sets off comes after it in the list.
        /// </summary>
        private void Tell(string moment)
        {
            var line = $"{Name}.{moment}";
            Told.Add(line);
            Deeds.GetValueOrDefault(line)?.Invoke(this);
        }

        protected override void OnWake() => Tell("wake");

        protected override void OnEnable() => Tell("enable");

        protected override void OnStart() => Tell("start");

        protected override void OnFrame() => Tell("frame");

        protected override void OnLateFrame() => Tell("late");

        protected override void OnDisable() => Tell("disable");

        protected override void OnDestroy() => Tell("destroy");

        protected override void OnFocus(bool focused) => Tell(focused ? "focus" : "unfocus");

        protected override void OnPause(bool paused) => Tell(paused ? "pause" : "resume");

        protected override void OnQuit() => Tell("quit");
    }

    /// <summary>
    /// Without a parent that is shown, the object stays silent. Under a shown parent it wakes and
    /// is enabled inside this call, which is why some tests clear the list after making children.
    /// </summary>
    private static SceneObject Make(string name, SceneObject? parent = null)
    {
        var made = SceneObject.Nowhere(name);
        made.Attach(new Teller());
        if (parent != null)
            made.Transform.SetParent(parent.Transform, keepWorld: false);
        return made;
    }

    /// <summary>
    /// Adopting is what brings the object to life: wake and enable of the whole tree are told
    /// before this returns.
    /// </summary>
    private SceneObject Show(SceneObject made)
    {
        _test.Game.Scenes.Active.Adopt(made);
        return made;
    }

    private static void Expect(string told)
    {
        Assert.Equal(told, string.Join(" ", Told));
        Told.Clear();
    }

    [Theory]
    [InlineData("wake", 3)]
    [InlineData("start", 3)]
    [InlineData("enable", 2)] // anew with each activation, and not in between
    public void What_is_heard_ends_with_what_it_was_begun_in(string moment, int times)
    {
        // The horn is raised three times, while the bus is on, off and on again, and once after
        // its end. What was begun in wake or start lasts until the end and hears 3. What was begun
        // in enable ends with the disable and hears 2; if the old one stayed on, the third raise
        // would count twice.
        var horn = new GameEvent();
        int heard = 0;
        Deeds[$"bus.{moment}"] = part => part.Hear(horn, () => heard++);
        var bus = Show(Make("bus"));
        foreach (bool isActive in (bool[])[true, false, true])
        {
            bus.IsActive = isActive;
            _test.Frames();
            horn.Raise();
        }
        bus.DestroyNow();
        horn.Raise();
        Assert.Equal(times, heard);
    }

    [Fact]
    public void An_end_that_fails_keeps_no_other_from_coming()
    {
        var bus = Show(Make("bus"));
        // Ends run between disable and destroy. The first one throws, and the second as well as
        // the destroy hook must still come, with a single error logged.
        bus.Get<Teller>()!.AtEnd(() => throw new InvalidOperationException("stuck"));
        bus.Get<Teller>()!.AtEnd(() => Told.Add("ended"));
        bus.DestroyNow();
        Expect("bus.wake bus.enable bus.disable ended bus.destroy");
        Assert.Single(_test.Errors);
    }

    [Fact]
    public void A_tree_wakes_from_the_top_before_anybody_is_enabled()
    {
        var top = Make("top");
        Make("a", top);
        Make("off", top).IsActive = false;
        Make("b", top);
        // Also proves that making and attaching tell nothing by themselves.
        Expect("");

        Show(top);
        // All wakes come before the first enable, so in its enable hook an object can count on the
        // rest of its active tree being awake. The child that is off hears nothing.
        Expect("top.wake a.wake b.wake top.enable a.enable b.enable");
        _test.Frames();
        Expect("top.start a.start b.start top.frame a.frame b.frame top.late a.late b.late");
    }

    [Fact]
    public void Activation_happens_inside_the_call_and_start_comes_before_the_frame_ends()
    {
        var late = Make("late");
        var bus = Show(Make("bus"));
        Deeds["bus.frame"] = _ =>
        {
            Show(late);
            Told.Add("shown");
        };
        _test.Frames();
        // "shown" after late's wake and enable proves that both happen inside the call. Having
        // come in the middle of the frame hooks, late gets no frame or late hook in this frame,
        // but its start still falls within it.
        Expect("bus.wake bus.enable bus.start bus.frame late.wake late.enable shown bus.late late.start");

        // Without this the frame hook would show the same object again in the next frame.
        Deeds.Clear();
        late.IsActive = false;
        late.IsActive = true;
        late.Get<Teller>()!.Enabled = false;
        _test.Frames();
        // Switching the object or the component on and off repeats only enable and disable. Wake
        // and start come once in a life.
        Expect("late.disable late.enable late.disable bus.frame bus.late");
    }

    [Fact]
    public void A_component_that_is_switched_off_wakes_but_starts_only_after_its_first_enable()
    {
        var bus = Make("bus");
        bus.Get<Teller>()!.Enabled = false;
        Show(bus);
        Show(Make("tram"));
        _test.Frames();
        Expect("bus.wake tram.wake tram.enable tram.start tram.frame tram.late");

        bus.Get<Teller>()!.Enabled = true;
        Show(Make("car"));
        Told.Clear();
        _test.Frames();
        // The bus is enabled after the tram but runs before it: frame hooks follow the order in
        // which objects were shown, not the order of enabling.
        Expect("bus.start car.start bus.frame tram.frame car.frame bus.late tram.late car.late");
    }

    [Fact]
    public void What_is_destroyed_lives_on_until_the_end_of_the_frame()
    {
        var bus = Make("bus");
        var seat = Make("seat", bus);
        var spare = Make("spare", bus);
        spare.IsActive = false;
        Show(bus);
        _test.Frames();
        Told.Clear();

        Deeds["bus.frame"] = c => c.Object.Destroy();
        _test.Frames();
        // Destroy only marks the object, so it and its child finish the frame. Then the whole tree
        // is disabled before the first of it is destroyed.
        Expect("bus.frame seat.frame bus.late seat.late bus.disable seat.disable bus.destroy seat.destroy");
        // The spare was inactive throughout and so is told nothing, but it dies with its parent
        // like the others.
        Assert.Equal([null, null, null], [bus.Alive(), seat.Alive(), spare.Alive()]);
        Assert.Empty(_test.Game.Scenes.Active.Roots);
        Assert.Equal(0, _test.Game.LivingComponents);
    }

    [Fact]
    public void Destroying_at_once_survives_whatever_the_dying_do()
    {
        var bus = Show(Make("bus"));
        var (a, b, c) = (Make("a", bus), Make("b", bus), Make("c", bus));
        // The deeds reach back into the tree that is being taken down: switching off its root,
        // destroying a twice and b too early, and pulling c out. Each object must still hear one
        // disable and one destroy, and c must not live on as a new root.
        Deeds["a.disable"] = _ => bus.IsActive = false;
        Deeds["a.destroy"] = _ =>
        {
            a.DestroyNow();
            b.DestroyNow();
        };
        Deeds["c.destroy"] = _ => c.Transform.SetParent(null);
        Told.Clear();

        bus.DestroyNow();
        Expect("bus.disable a.disable b.disable c.disable bus.destroy a.destroy b.destroy c.destroy");
        Assert.All([bus, a, b, c], o => Assert.Null(o.Alive()));
        Assert.Empty(_test.Game.Scenes.Active.Roots);
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void An_object_that_is_switched_on_again_while_it_goes_off_stays_on()
    {
        var bus = Show(Make("bus"));
        Make("seat", bus);
        Told.Clear();
        Deeds["bus.disable"] = _ => bus.IsActive = true;
        bus.IsActive = false;
        // The seat is missing here on purpose: the bus is back on before its children's turn, so
        // they are not told of going off.
        Expect("bus.disable bus.enable");
        _test.Frames();
        Expect("bus.start seat.start bus.frame seat.frame bus.late seat.late");
    }

    [Fact]
    public void Errors_are_logged_with_their_place_and_stop_nobody_else()
    {
        // Each of these objects is named after the one moment in which it fails.
        foreach (var moment in new[] { "wake", "enable", "start", "frame", "late", "disable", "destroy" })
            Deeds[$"{moment}.{moment}"] = _ => throw new InvalidOperationException("no fuel");
        foreach (var moment in Deeds.Keys)
            Show(Make(moment.Split('.')[0]));
        var last = Show(Make("last"));
        _test.Frames();
        // Copied first, because destroying a root changes the list being walked.
        foreach (var root in _test.Game.Scenes.Active.Roots.ToArray())
            root.DestroyNow();

        // The keys were added in the order in which the moments occur, so they also give the order
        // of the log. Each failure is logged once.
        Assert.Equal(Deeds.Keys.Select(k => $"{k.Split('.')[0]} (Teller): no fuel"), _test.Errors);
        // Seven moments from wake to destroy: the last object misses none, although others fail
        // before it in each.
        Assert.Equal(7, Told.Count(t => t.StartsWith("last.")));
        Assert.DoesNotContain("wake.frame", Told); // half awake, it would only fail again
    }

    [Fact]
    public void Leaving_is_told_to_the_youngest_first_and_returning_to_the_oldest()
    {
        Show(Make("old"));
        Show(Make("young"));
        _test.Frames();
        Told.Clear();

        _test.Game.Focus(false);
        _test.Game.Focus(true);
        Expect("young.unfocus old.unfocus old.focus young.focus");

        _test.Game.Suspend();
        _test.Frames(); // none runs
        _test.Game.Resume();
        // Suspending takes the focus before it pauses, and resuming goes the opposite way. The
        // frame in between adds nothing.
        Expect("young.unfocus old.unfocus young.pause old.pause old.resume young.resume old.focus young.focus");

        _test.Game.Close();
        _test.Game.Close();
        _test.Game.Resume();
        // Closing a running game first goes through unfocus and pause, and quit is told to the
        // youngest first, too. The second Close and the Resume after it have no effect.
        Expect("young.unfocus old.unfocus young.pause old.pause young.quit old.quit");
    }
}

/*
 * Checks how scenes are read, built and exchanged. The scene reader is replaced by one that holds
 * each request until the test completes the task kept under the scene's name, so a test decides
 * when a file has been read. A scene then consists of a single object that tells of waking,
 * starting and going in a static list. Tests ask for a load, release its file, run frames and
 * compare the list, which Expect empties each time.
 */
namespace Engine.Tests;

public sealed class ScenesTests : IDisposable
{
    private readonly TestGame _test = new();
    private static readonly List<string> Told = [];
    private readonly Dictionary<string, TaskCompletionSource> _files = [];

    public ScenesTests()
    {
        Told.Clear();
        Scenes.Order = ["First", "Airport", "Map"];
        // Reading and building are two steps: the task covers the file, and the function it
        // returns makes the objects when the scene's turn comes. Map is read without trouble and
        // fails only while it is built. Reading a name again would put a new task in place of the
        // old one.
        Scenes.Reader = async name =>
        {
            await (_files[name] = new()).Task;
            Told.Add($"{name} read");
            return () => name == "Map" ? throw new InvalidOperationException("a torn map") : [Make(name)];
        };
    }

    private Scenes Scenes => _test.Game.Scenes;

    public void Dispose() => _test.Dispose();

    private sealed class Teller : Component
    {
        protected override void OnWake() => Told.Add($"{Name} wakes");

        protected override void OnStart() => Told.Add($"{Name} starts");

        protected override void OnDestroy() => Told.Add($"{Name} goes");
    }

    private static SceneObject Make(string name)
    {
        var made = SceneObject.Nowhere(name);
        made.Attach(new Teller());
        return made;
    }

    private static void Expect(params string[] told)
    {
        Assert.Equal(told, Told);
        Told.Clear();
    }

    /// <summary>
    /// Hides the type of the same name, which is why the body has to write Engine.Wait.
    /// </summary>
    private static IEnumerator<Wait> Wait(SceneLoad load)
    {
        yield return Engine.Wait.For(load);
        Told.Add($"waited for {load.Name}");
    }

    [Fact]
    public void Who_waits_goes_on_after_the_new_objects_have_started()
    {
        var host = new SceneObject("host").Add<Teller>();
        host.Object.KeepAcrossScenes();
        var old = new SceneObject("old").Add<Teller>();
        Scenes.Changed.Add(s => Told.Add($"changed to {s}"));
        _test.Frames();
        Told.Clear();

        // Index 1 in the order set by the constructor, so this is Airport.
        var load = Scenes.Load(1);
        load.WhenDone(() => Told.Add("done"));
        host.Run(Wait(load));
        _test.Frames(3); // goes on while the file is read
        Assert.True(Scenes.IsLoading);
        Expect();

        _files["Airport"].SetResult();
        _test.Frames(2);
        // The old scene goes before the new one wakes. Listeners, WhenDone and waiting routines
        // follow only after the start hooks, so they find the new objects ready. The host has been
        // kept and hears nothing of all this.
        Expect("Airport read", "old goes", "Airport wakes", "Airport starts", "changed to Airport", "done", "waited for Airport");
        Assert.Equal((1, false, null, host), (Scenes.Active.Index, Scenes.IsLoading, old.Alive(), host.Alive()));
    }

    [Fact]
    public void Several_loads_come_in_the_order_they_were_asked_for()
    {
        Scenes.Load("Airport");
        Scenes.Load("First").WhenDone(() => Told.Add("done"));
        // Both files are being read at once and the later one is ready first. It still has to wait
        // for Airport, which comes, starts and goes again before First takes its place.
        _files["First"].SetResult();
        _test.Frames(2);
        Expect("First read");
        Assert.True(Scenes.IsLoading);

        _files["Airport"].SetResult();
        _test.Frames(4);
        Expect("Airport read", "Airport wakes", "Airport starts", "Airport goes", "First wakes", "First starts", "done");
        Assert.False(Scenes.IsLoading);
    }

    [Fact]
    public void When_a_scene_cannot_be_read_the_old_one_stays_and_nobody_waits_for_ever()
    {
        var old = new SceneObject("old");
        // Two ways to fail: Map breaks while it is built, and the second reader throws before it
        // returns a task. Both loads still end as done, with no scene, so nobody who waits for
        // them is stuck.
        var broken = Scenes.Load("Map");
        _files["Map"].SetResult();
        _test.Frames(3);
        Scenes.Reader = _ => throw new FileNotFoundException("no file");
        var missing = Scenes.Load("Nothing");
        _test.Frames(2);

        Assert.All([broken, missing], l => Assert.Equal((true, null), (l.IsDone, l.Scene)));
        Assert.Equal(["Scene Map: a torn map", "Scene Nothing: no file"], _test.Errors);
        Assert.Same(old, old.Alive());
        Assert.False(Scenes.IsLoading);
    }

    [Fact]
    public void What_the_dying_make_goes_too()
    {
        var last = new SceneObject("old").Add<LastWords>();
        Scenes.Load("Airport");
        _files["Airport"].SetResult();
        _test.Frames(3);
        // Smoke is made while the old scene is being taken down. It has to go with that scene and
        // not slip into the new one.
        Assert.Null(last.Made.Alive());
        Assert.Equal("Airport", Assert.Single(Scenes.Active.Roots).Name);
    }

    private sealed class LastWords : Component
    {
        public SceneObject? Made;

        protected override void OnDestroy() => Made = new SceneObject("smoke");
    }

    [Fact]
    public void Objects_keep_their_scene_when_they_leave_their_parent()
    {
        var kept = new SceneObject("kept");
        kept.KeepAcrossScenes();
        var child = new SceneObject("child", kept.Transform);
        child.Transform.SetParent(null);
        // Without a parent the child becomes a root of the scene it was in, not of the active one.
        // Otherwise the next load would take it away.
        Assert.Same(Scenes.Kept, child.Scene);

        var nowhere = Make("nowhere");
        nowhere.KeepAcrossScenes();
        // Keeping an object that belongs to no scene puts it into the kept one, and this wakes it
        // inside the call.
        Expect("nowhere wakes");
    }

    [Fact]
    public void A_prepared_scene_is_read_once_and_comes_when_it_is_loaded()
    {
        Scenes.Prepare("Airport");
        _files["Airport"].SetResult();
        _test.Frames(2);
        // Read but not awake: preparing leaves the scene as it is.
        Expect("Airport read");
        Scenes.Load("Airport");
        _test.Frames();
        // No second "read" and no second release of the file: the load uses what was prepared, so
        // a single frame is enough.
        Expect("Airport wakes", "Airport starts");
    }
}

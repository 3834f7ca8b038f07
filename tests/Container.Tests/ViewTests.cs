/*
 * Tests how components in the scene are filled by contexts and get their mediators. A Root opens a
 * Terminal context when it wakes, and that context binds the name of its object as the string to
 * inject. The lines in Told therefore show both the order of events and which root filled a
 * component. Counter is the view with a mediator, Clerk; Belt is a plain component that Counter
 * may ask for.
 */
using Engine.Tests;

namespace Container.Tests;

public sealed class ViewTests : IDisposable
{
    private static readonly List<string> Told = [];

    private readonly TestGame _test = new();

    public ViewTests() => Told.Clear();

    public void Dispose() => _test.Dispose();

    public sealed class Root : ContextView
    {
        /// <summary>
        /// The new context is not stored here; it takes the root as its view and is reached through
        /// root.Context.
        /// </summary>
        protected override void OnWake() => new Terminal(this);
    }

    public sealed class Terminal(Root root) : Context(root)
    {
        protected override void MapBindings()
        {
            InjectionBinder.Bind<string>().ToValue(View!.Name);
            MediationBinder.Bind<Counter, Clerk>();
        }
    }

    public sealed class Counter : Component
    {
        [Inject]
        public string Terminal { get; set; }

        [Inject(Optional = true)]
        public Belt? Belt { get; set; }

        protected override void OnWake() => Told.Add($"counter of {Terminal} wakes");

        [Deconstruct]
        private void Leave() => Told.Add($"counter of {Terminal} goes");
    }

    public sealed class Belt : Component
    {
        [Inject]
        public string Terminal { get; set; }

        protected override void OnWake() => Told.Add($"belt of {Terminal} wakes");
    }

    public sealed class Clerk : Mediator<Counter>
    {
        [Inject]
        public string Terminal { get; set; }

        protected override void OnRegister() => Told.Add($"clerk at {View.Name}");

        protected override void OnRemove() => Told.Add("clerk leaves");
    }

    private static Root AddRoot(string name) => new SceneObject(name).Add<Root>();

    [Fact]
    public void A_component_is_filled_by_the_root_above_it_else_by_the_first_and_gets_its_mediator()
    {
        AddRoot("A");
        var b = AddRoot("B");
        var inside = new SceneObject("Desk", b.Transform);
        inside.Add<Counter>();
        new SceneObject("Alone").Add<Belt>();
        // Desk hangs under B and is filled by B, though A is first. Alone has no root above it and
        // falls to A. The mediator registers before its view wakes.
        Assert.Equal(["clerk at Desk", "counter of B wakes", "belt of A wakes"], Told);

        Told.Clear();
        // Switching off and on leaves no line in Told: the mediator stays until the object is
        // destroyed, and then leaves before its view goes.
        inside.IsActive = false;
        inside.IsActive = true;
        inside.DestroyNow();
        Assert.Equal(["clerk leaves", "counter of B goes"], Told);
    }

    [Fact]
    public void Who_is_asked_for_before_its_turn_is_filled_and_woken_then()
    {
        var root = AddRoot("A");
        // Made outside a scene, so its components do not wake when added, and the belt can be
        // bound before Adopt wakes them.
        var hall = SceneObject.Nowhere("Hall");
        hall.Add<Counter>();
        var belt = hall.Add<Belt>();
        root.Context!.InjectionBinder.Bind<Belt>().ToValue(belt);

        _test.Game.Scenes.Active.Adopt(hall);

        // Counter was added first, but it asks for the belt, so the belt is filled and woken
        // before it. Its own turn must not wake it again.
        Assert.Equal(["belt of A wakes", "clerk at Hall", "counter of A wakes"], Told);
        Assert.Same(belt, hall.Get<Counter>()!.Belt);
    }

    [Fact]
    public void Who_woke_before_the_first_context_is_filled_by_it()
    {
        // No context exists yet, so the belt wakes with its Terminal unfilled. The first root has
        // to catch up on it.
        var early = new SceneObject("Early").Add<Belt>();
        AddRoot("A");
        Assert.Equal("A", early.Terminal);
    }

    [Fact]
    public void A_context_ends_with_its_root()
    {
        var first = AddRoot("A");
        var second = AddRoot("B");
        // Ending a later context leaves the first in place. Ending the first empties it, and the
        // next root to wake, C, takes over.
        second.Object.DestroyNow();
        Assert.True(first.Context!.IsFirst);
        first.Object.DestroyNow();
        Assert.Null(Context.First);
        AddRoot("C");
        Assert.Equal("C", Context.First!.View!.Name);
        Assert.Empty(_test.Errors);
    }
}

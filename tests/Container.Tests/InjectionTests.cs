/*
 * Tests how the injection binder makes, fills, shares and replaces instances, within one context
 * and between several. The constructor opens the first context and keeps its binder; tests that
 * need a second context make their own. Gate and Plane need each other and write to Told when they
 * are constructed and ended, which shows the order of both. The remaining tests cover priorities,
 * the wording of errors, looking without making, and which context counts as first.
 */
using Engine.Tests;

namespace Container.Tests;

public sealed class InjectionTests : IDisposable
{
    private static readonly List<string> Told = [];

    private readonly TestGame _test = new();
    private readonly Context _first;
    private readonly InjectionBinder _binder;

    public InjectionTests()
    {
        Told.Clear();
        _first = new Context();
        _binder = _first.InjectionBinder;
    }

    public void Dispose() => _test.Dispose();

    public interface ITower;

    public sealed class Tower : ITower;

    public sealed class SpareTower : ITower;

    public sealed class Gate
    {
        [Inject]
        public Plane Plane { get; private set; }

        [Inject(Optional = true)]
        public ITower? Tower { get; set; }

        /// <summary>
        /// Reads through Plane back to its Gate, so it would fail on a null if it were called
        /// before both were filled.
        /// </summary>
        [PostConstruct]
        private void Open() => Told.Add($"gate opens, plane has its {Plane.Gate.GetType().Name}");

        [Deconstruct]
        private void Close() => Told.Add("gate closes");
    }

    public sealed class Plane
    {
        [Inject]
        public Gate Gate { get; private set; }

        [PostConstruct]
        private void Fuel() => Told.Add($"plane is fuelled, gate has its {Gate.Plane.GetType().Name}");

        [Deconstruct]
        private void Park() => Told.Add("plane parks");
    }

    [Fact]
    public void Singletons_that_need_each_other_are_both_filled_before_either_is_told()
    {
        _binder.Bind<Gate>().ToSingleton();
        _binder.Bind<Plane>().ToSingleton();

        // Making the gate makes the plane, whose Gate must be this same unfinished instance, or
        // the two would go on asking for each other.
        var gate = _binder.GetInstance<Gate>();

        Assert.Same(gate, _binder.GetInstance<Plane>().Gate);
        Assert.Null(gate.Tower);
        // The plane is told first, as the gate needed it. Closing goes the other way round: the
        // gate, told last, is the first to close.
        Assert.Equal(["plane is fuelled, gate has its Plane", "gate opens, plane has its Gate"], Told);
        Told.Clear();
        _first.Close();
        Assert.Equal(["gate closes", "plane parks"], Told);
    }

    [Fact]
    public void Contexts_share_what_they_bind_for_all_and_keep_the_rest()
    {
        var second = new Context();
        second.InjectionBinder.Bind<ITower>().To<Tower>().ToSingleton().CrossContext();
        second.InjectionBinder.Bind<SpareTower>().ToSingleton();

        Assert.Same(second.InjectionBinder.GetInstance<ITower>(), _binder.GetInstance<ITower>());
        // Bound without CrossContext, so it is unknown outside the second context. FindInstance
        // answers with null where GetInstance would throw.
        Assert.Null(_binder.FindInstance<SpareTower>());
        Assert.NotSame(_binder.GetInstance<InjectionBinder>(), second.InjectionBinder.GetInstance<InjectionBinder>());

        // A shared binding ends with the context that made it, even for the others.
        second.Close();
        Assert.Null(_binder.FindInstance<ITower>());
    }

    [Theory]
    [InlineData(0, 0, typeof(SpareTower))]
    [InlineData(0, 5, typeof(SpareTower))]
    [InlineData(5, 0, typeof(Tower))]
    public void A_rebinding_wins_unless_a_higher_priority_is_bound(int held, int priority, Type expected)
    {
        _binder.Rebind<ITower>(held).To<Tower>().ToSingleton().CrossContext();
        // Fetched before the rebinding, so that the singleton exists already. An equal or higher
        // priority must replace it all the same; with 5 held against 0 the very same instance
        // stays.
        var old = _binder.GetInstance<ITower>();
        new Context().InjectionBinder.Rebind<ITower>(priority).To<SpareTower>().ToSingleton().CrossContext();

        Assert.IsType(expected, _binder.GetInstance<ITower>());
        Assert.Equal(expected == typeof(Tower), old == _binder.GetInstance<ITower>());
    }

    [Fact]
    public void Two_who_bind_the_same_type_unknowingly_are_told()
    {
        _binder.Bind<ITower>().To<Tower>().ToSingleton().CrossContext();
        var second = new Context().InjectionBinder.Bind<ITower>().To<SpareTower>();

        // Up to here the binding concerns the second context alone. Only sharing it meets the
        // tower that the first context shares, so that is the call that throws.
        var e = Assert.Throws<InvalidOperationException>(() => second.CrossContext());
        Assert.Equal("ITower is bound already, to Tower. Rebind it to replace that.", e.Message);
    }

    public sealed class Ticket
    {
        [Inject]
        public Plane Plane { get; set; }
    }

    [Fact]
    public void A_missing_binding_names_the_chain_of_askers_and_what_would_be_right()
    {
        // Gate is left unbound on purpose. Ticket asks for Plane and Plane for Gate, and the
        // message lists the askers from the innermost outwards.
        _binder.Bind<Ticket>();
        _binder.Bind<Plane>().ToSingleton();
        _binder.Bind<ITower>().To<Tower>();

        string Ask<T>()
            where T : class => Assert.Throws<MissingBindingException>(() => _binder.GetInstance<T>()).Message;

        Assert.Equal("Nothing is bound for Gate. Asked for by Plane.Gate, for Ticket.Plane.", Ask<Ticket>());
        Assert.Equal("Nothing is bound for Tower. Its class is bound as ITower: ask for that.", Ask<Tower>());
        // The failed attempt had begun a Plane, which is a singleton. Had it been kept without its
        // gate, the comparison below would fail.
        _binder.Bind<Gate>().ToSingleton();
        Assert.Same(_binder.GetInstance<Plane>().Gate, _binder.GetInstance<Gate>()); // nothing half-made was kept
    }

    [Fact]
    public void Looking_shows_what_exists_and_makes_nothing()
    {
        _binder.Bind<Gate>().ToSingleton();
        // One value under two types, which Look lists as two entries with the same instance.
        _binder.Bind<ITower>().And<object>().ToValue(new Tower());

        var seen = _binder.Look().ToDictionary(b => b.Type.Name, b => b.Instance);

        // Bound but not made yet: Look gives null instead of creating the gate, so its
        // PostConstruct has not written to Told either.
        Assert.Null(seen["Gate"]);
        Assert.IsType<Tower>(seen["ITower"]);
        Assert.Same(seen["ITower"], seen["Object"]);
        Assert.Empty(Told);
    }

    [Fact]
    public void After_the_end_of_the_first_context_the_next_one_is_first()
    {
        var second = new Context();
        Assert.False(second.IsFirst);
        _first.Close();
        // The second context is still open but does not move up. The place stays empty until
        // another context is created.
        Assert.Null(Context.First);
        Assert.True(new Context().IsFirst);
        _test.Game.Forget();
        Assert.Null(Context.First);
    }
}

/*
 * Exercises object pools through a "cart" template carrying a Wheel, which notes each time it goes
 * out or comes back. Every test first creates a pool, takes objects with Take and then looks at
 * identity, the notes or the number of children under the pool's node. Covered are growth, forced
 * reuse, replacement of destroyed objects, gradual disposal and the errors for wrong use.
 */
namespace Quillmoor.Scripts.Core.Pool;

using Engine.Tests;

public sealed class PoolTests : IDisposable
{
    /// <summary>
    /// Static because the pool makes the Wheel copies and they have no reference to the test; the
    /// constructor empties it since it outlives each test instance.
    /// </summary>
    private static readonly List<string> Told = [];

    private readonly TestGame _test = new();
    private readonly PoolManager _pools;
    private readonly SceneObject _template;

    private sealed class Wheel : PoolBehaviour
    {
        public override Type ComponentBindType => typeof(Wheel);

        public override void OnReuseObject(PoolObject poolObject) => Told.Add("out");

        public override void OnDisposeObject(PoolObject poolObject) => Told.Add("back");
    }

    public PoolTests()
    {
        Told.Clear();
        _pools = new SceneObject("pools").Add<PoolManager>();
        _template = SceneObject.Nowhere("cart");
        _template.Add<Wheel>();
    }

    public void Dispose() => _test.Dispose();

    private PoolObject Take() => _pools.InstantiateFromPool(_template);

    /// <summary>
    /// Counts the pool's objects whether in use or not, and needs CreatePool to have made the node
    /// first.
    /// </summary>
    private int Size => _pools.Transform.Find("Pool_cart")!.Children.Count;

    [Fact]
    public void The_ring_grows_when_its_next_object_is_in_use()
    {
        // The second Take finds the only object in use, so three more are added: 1 + 3 = 4.
        _pools.CreatePool(_template, 1, 3);
        var first = Take();
        var second = Take();
        Assert.NotSame(first, second);
        Assert.Equal(4, Size);
        Assert.True(second.SceneObject.IsActiveInScene);
        Assert.Same(second, _pools.GetPoolObject(second.SceneObject));

        _pools.Destroy(first.SceneObject);
        // The object was already returned through the manager, so this second return must not add
        // another "back".
        first.Destroy();
        Assert.Equal(["out", "out", "back"], Told);
        Assert.False(first.SceneObject.IsActive);
        Assert.Same(second.ResolveComponent<Wheel>().PoolObject, second);
    }

    [Fact]
    public void A_pool_of_fixed_size_takes_back_the_oldest()
    {
        _pools.CreatePool(_template, 2, 0);
        var first = Take();
        Take();
        int once = 0,
            always = 0;
        first.OnDestroyedOneTime += () => once++;
        first.OnDestroyed += () => always++;
        // With no growth allowed, the third Take gets the oldest object although its user still
        // holds it.
        Assert.Same(first, Take());
        first.Destroy();
        // The object came back twice, by forced reuse and by Destroy; the one-time handler ran for
        // the first return only.
        Assert.Equal((1, 2, 2), (once, always, Size));
    }

    [Fact]
    public void What_its_user_destroyed_is_replaced()
    {
        _pools.CreatePool(_template, 1, 0);
        // The scene object is destroyed without the pool being told, leaving a dead entry in its
        // only slot.
        Take().SceneObject.DestroyNow();
        Assert.True(Take().SceneObject.IsAlive);
    }

    [Fact]
    public void A_pool_can_go_bit_by_bit()
    {
        _pools.CreatePool(_template, 3, 1);
        var sizes = new List<int>();
        _pools.DisposePool(_template, 3);
        for (int second = 0; second < 3; second++)
        {
            // Slightly over a second, so each size is read just after a removal is due: three
            // objects over three seconds.
            _test.Seconds(1.1);
            sizes.Add(Size);
        }
        Assert.Equal([2, 1, 0], sizes);
    }

    [Fact]
    public void Wrong_use_says_what_is_wrong()
    {
        Assert.Contains("cart not found", Assert.Throws<InvalidOperationException>(Take).Message);
        _pools.CreatePool(_template, 1, 1);
        Assert.Contains("cart already exist", Assert.Throws<InvalidOperationException>(() => _pools.CreatePool(_template, 1, 1)).Message);
        Assert.Throws<ArgumentException>(() => _pools.CreatePool(SceneObject.Nowhere("other"), 0, 1));
        // Two components on the template now bind to the same type, which must be refused. The old
        // pool is disposed of first, or "already exist" would be thrown instead.
        _template.Add<Wheel>();
        _pools.DisposePool(_template);
        Assert.Contains(
            "Wheel already registered",
            Assert.Throws<InvalidOperationException>(() => _pools.CreatePool(_template, 1, 1)).Message
        );
    }
}

namespace Engine.Tests;

public sealed class LifeTests : IDisposable
{
    private readonly TestGame _test = new();
    private static readonly List<string> Told = [];

    public LifeTests() => Told.Clear();

    public void Dispose() => _test.Dispose();

    private class Teller : Component
    {
        protected override void OnWake() => Told.Add($"{Name} wake");

        protected override void OnEnable() => Told.Add($"{Name} enable");

        protected override void OnStart() => Told.Add($"{Name} start");

        protected override void OnFrame() => Told.Add($"{Name} frame");

        protected override void OnDisable() => Told.Add($"{Name} disable");

        protected override void OnDestroy() => Told.Add($"{Name} destroy");
    }

    [Fact]
    public void A_tree_wakes_from_the_top_before_anybody_is_enabled()
    {
        var top = SceneObject.Nowhere("top");
        top.Attach(new Teller());
        var below = SceneObject.Nowhere("below");
        below.Attach(new Teller());
        below.Transform.SetParent(top.Transform, keepWorld: false);
        Assert.Empty(Told);

        _test.Game.Scenes.Active.Adopt(top);
        Assert.Equal(["top wake", "below wake", "top enable", "below enable"], Told);

        Told.Clear();
        _test.Frames();
        Assert.Equal(["top start", "below start", "top frame", "below frame"], Told);
    }
}

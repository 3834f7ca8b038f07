using System.Numerics;

namespace Engine;

/// <summary>Trees that sway, strewn over a patch of ground. The same seed always plants the same ones.</summary>
public sealed class Grove : Component, IShowsModels
{
    private readonly record struct Tree(Mesh Mesh, Vector3 At, Matrix4x4 Shape, Tint Tint);

    private readonly List<Tree> _trees = [];

    [Authored]
    private Model[] _kinds = [];

    /// <summary>One for each kind, or fewer: then they repeat.</summary>
    [Authored]
    private Color[] _leaves = [];

    /// <summary>Width (x) and depth (z) around this object.</summary>
    [Authored]
    private Vector2 _area = new(10);

    [Authored]
    private int _count = 10;

    /// <summary>Metres from one to the next at least.</summary>
    [Authored]
    private float _gap = 2.2f;

    [Authored]
    private Vector2 _growth = new(0.95f, 1.4f);

    [Authored]
    private int _seed = 1;

    IEnumerable<(Model Model, float Detail)> IShowsModels.Models => _kinds.Select(k => (k, Diorama.DetailOfThings(Object)));

    protected override void OnWake()
    {
        var chance = new Chance(_seed);
        for (int tries = 0; _trees.Count < _count && tries < _count * 30; tries++)
        {
            var at = new Vector3(chance.Next(-0.5f, 0.5f) * _area.X, 0, chance.Next(-0.5f, 0.5f) * _area.Y);
            if (_trees.Exists(t => (t.At - at).Length() < _gap))
                continue;
            int kind = chance.Next(_kinds.Length);
            var shape = Matrix4x4.CreateScale(chance.Next(_growth.X, _growth.Y)) * Matrix4x4.CreateRotationY(chance.Next(MathF.Tau));
            var leaf = _leaves.Length == 0 ? Color.White : _leaves[kind % _leaves.Length];
            _trees.Add(new(_kinds[kind].Get(Diorama.DetailOfThings(Object)).Mesh, at, shape, new(leaf, Color.White, Color.White)));
        }
    }

    protected override void OnLateFrame()
    {
        var around = Transform.World;
        var stage = Game.Current.Stage;
        float t = (float)(Time.Now % 3600);
        foreach (var tree in _trees)
        {
            // the crown leans with the wind while the foot stays: a shear, cheaper than a turn
            float phase = t * 1.3f + tree.At.X * 0.35f + tree.At.Z * 0.2f;
            var lean = Matrix4x4.Identity;
            (lean.M21, lean.M23) = (0.022f * MathF.Sin(phase), 0.014f * MathF.Sin(phase * 0.7f + 1));
            lean.Translation = tree.At;
            stage.Draw(tree.Mesh, tree.Shape * lean * around, null, tree.Tint, Object.Layer);
        }
    }
}

using System.Numerics;

namespace Engine;

/// <summary>Shadows of clouds that drift over a place. The clouds themselves are above the picture.</summary>
public sealed class CloudShadows : Component, IShowsModels
{
    [Authored]
    private Model[] _kinds = [];

    [Authored]
    private int _count = 6;

    /// <summary>Width (x) and depth (z) of the sky around this object; who leaves it on one side comes back on the other.</summary>
    [Authored]
    private Vector2 _area = new(200);

    /// <summary>Metres a second along x and z.</summary>
    [Authored]
    private Vector2 _wind = new(-1, 0.3f);

    [Authored]
    private float _growth = 3;

    IEnumerable<(Model Model, float Detail)> IShowsModels.Models => _kinds.Select(k => (k, Diorama.DetailOfThings(Object)));

    protected override void OnLateFrame()
    {
        var around = Transform.World;
        var drift = new Vector2((float)(Time.Now * _wind.X % _area.X), (float)(Time.Now * _wind.Y % _area.Y));
        for (int i = 0; i < _count; i++)
        {
            // steps by the golden ratio never fall on each other
            var at = new Vector2(i * 0.618f % 1, i * 0.382f % 1 + (float)i / _count) * _area + drift;
            float size = _growth * (0.8f + 0.1f * (i % 5));
            var cloud = Matrix4x4.CreateScale(size, 0.5f, size); // its height throws no shadow worth having
            cloud.Translation = new(Wrap(at.X, _area.X), 0, Wrap(at.Y, _area.Y));
            Game.Current.Stage.DrawShadow(_kinds[i % _kinds.Length].Get(Diorama.DetailOfThings(Object)).Mesh, cloud * around, Object.Layer);
        }

        static float Wrap(float at, float size) => at - size * MathF.Floor(at / size) - size / 2;
    }
}

/*
 * Draws one quad for each live particle of the Particles component that it requires beside it.
 * OnLateFrame asks for a redraw every frame, so that Build reads the particles' present place,
 * turn, size and colour.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows the particles beside it as part of the interface.</summary>
[Requires(typeof(Particles))]
public sealed class ParticleImage : Graphic
{
    private static readonly BoxPicture Dot = BoxPicture.Of(new(8, Blur: 4));

    private Particles _particles = null!;

    public ParticleImage() => TakesTouches = false;

    /// <summary>What each of them is; left out: a soft dot.</summary>
    [Authored]
    public Picture? Picture { get; set; }

    protected override void OnWake() => _particles = Get<Particles>()!;

    protected override void OnLateFrame() => Redraw();

    /// <summary>
    /// The rectangle has no say in where the quads go: each is centred on the particle's own X and
    /// Y.
    /// </summary>
    protected override void Build(DrawList mesh, Rect rect)
    {
        var picture = Picture ?? Dot;
        foreach (ref readonly var particle in _particles.Live)
        {
            var (sin, cos) = MathF.SinCos(particle.Turn * Angles.ToRadians);
            // Dividing by the height makes SizeOf the quad's full height and keeps the
            // proportions: a 20 by 10 picture at size 6 gets halves of 6 and 3.
            var half = picture.Size / picture.Size.Y * (_particles.SizeOf(particle) / 2);
            Vector2 middle = new(particle.At.X, particle.At.Y),
                right = new Vector2(cos, sin) * half.X,
                up = new Vector2(-sin, cos) * half.Y;
            var color = _particles.ColorOf(particle);
            ref var step = ref mesh.Add(DrawKind.Quad);
            step.Picture = picture;
            step.A = new(middle - right - up, new(0, 0), color);
            step.B = new(middle + right - up, new(1, 0), color);
            step.C = new(middle + right + up, new(1, 1), color);
            step.D = new(middle - right + up, new(0, 1), color);
        }
    }
}

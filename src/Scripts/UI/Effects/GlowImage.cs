/*
 * Draws a slanted band of white light that crosses a picture in an endless loop of pause and
 * sweep. StartAnimation builds the tween, which calls Sweep; that stores the progress and asks for
 * a redraw, and Build reads it to place the band. The picture itself is drawn as the mask for the
 * light, and ResetValues copies its look from the target when there is one.
 */
namespace Quillmoor.Scripts.UI.Effects;

/// <summary>A light that sweeps across a picture every few seconds.</summary>
public sealed class GlowImage : Image
{
    private const float Lean = 0.35f, // of the height
        Width = 0.3f; // of the rectangle

    /// <summary>The picture that it takes its shape from; left out, its own.</summary>
    [Authored]
    private Image? _target;

    /// <summary>Seconds for a sweep, and before each.</summary>
    [Authored]
    private float _glowAnimTime = 0.4f,
        _glowAnimDelay = 3;

    /// <summary>When the sweeps begin by themselves.</summary>
    [Authored]
    private bool _animateOnStart = true,
        _animateOnEnable;

    /// <summary>From right to left.</summary>
    [Authored]
    private bool _animateBackwards = true;

    /// <summary>
    /// Place of the band from 0, left of the picture, to 1, right of it. Nothing is drawn at either
    /// end, so the light is unseen before the first sweep.
    /// </summary>
    private float _animationProgress;
    private Tween? _animation;

    public GlowImage() => TakesTouches = false;

    protected override void OnStart()
    {
        if (_animateOnStart)
            StartAnimation();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (_animateOnEnable)
            StartAnimation();
    }

    protected override void OnDisable()
    {
        // Only a loop that OnEnable will start again is stopped here.
        if (_animateOnEnable)
            StopAnimation();
    }

    public void StartAnimation()
    {
        // With both start flags set this runs from OnStart as well as OnEnable; killing the
        // earlier tween keeps two loops from writing the same progress.
        _animation?.Kill();
        _animation = new Sequence(this)
            .Wait(_glowAnimDelay)
            .Append(Tween.To(this, () => 0, Sweep, 1, _glowAnimTime).With(Ease.Linear))
            .Repeat(-1)
            .Unscaled();
    }

    public void StopAnimation()
    {
        _animation?.Kill();
        // Gives progress 1 when going backwards and 0 otherwise, and Build draws no light at
        // either.
        Sweep(0);
    }

    private void Sweep(float share)
    {
        _animationProgress = _animateBackwards ? 1 - share : share;
        Redraw();
    }

    protected override void OnSettle() => ResetValues();

    /// <summary>Looks like its target, whatever that shows now.</summary>
    public void ResetValues()
    {
        if (_target is not { } target)
            return;
        (Picture, KeepsAspect, IsTiled, Tile) = (target.Picture, target.KeepsAspect, target.IsTiled, target.Tile);
        (Fill, FillMethod, FillsBackwards) = (target.Fill, target.FillMethod, target.FillsBackwards);
    }

    protected override void Build(DrawList mesh, Rect rect)
    {
        if (_animationProgress is <= 0 or >= 1)
            return; // the light has left the picture
        mesh.Add(DrawKind.Mask);
        base.Build(mesh, rect);
        mesh.Add(DrawKind.MaskedContent);
        // The middle travels far enough for the slanted band to start and end just outside. For a
        // rectangle at X 0, 100 wide and 40 high, lean is 14 and half is 15, so the middle runs
        // from -29 to 129 and stands at 50 when progress is 0.5.
        float lean = Lean * rect.Height,
            half = Width * rect.Width / 2,
            middle = rect.X - half - lean + _animationProgress * (rect.Width + 2 * (half + lean));
        // The two quads meet at the middle line, where alpha is 0.6; it fades to 0 at both outer
        // edges.
        Beam(middle - half, middle, 0, 1);
        Beam(middle, middle + half, 1, 0);
        mesh.Add(DrawKind.Unmask);

        void Beam(float from, float to, float first, float last)
        {
            Color left = Color.White.WithAlpha(0.6f * first),
                right = Color.White.WithAlpha(0.6f * last);
            ref var step = ref mesh.Add(DrawKind.Quad);
            step.A = new(new(from - lean, rect.Y), default, left);
            step.B = new(new(to - lean, rect.Y), default, right);
            step.C = new(new(to + lean, rect.Top), default, right);
            step.D = new(new(from + lean, rect.Top), default, left);
        }
    }
}

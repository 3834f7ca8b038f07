using System.Numerics;

namespace Engine;

/// <summary>An effect of many small pieces that are born, move and fade: smoke, sparkles, confetti, rain. On a rectangle its
/// lengths are interface units, and a <see cref="ParticleImage"/> shows it.</summary>
public sealed class Particles : SoftRenderer
{
    private Particle[] _all = new Particle[16];
    private int _count;
    private float _time,
        _owed;

    /// <summary>Seconds that it emits, or after which it begins again.</summary>
    [Authored]
    public float Duration = 5;

    [Authored]
    public bool Loops = true;

    [Authored]
    public bool PlaysOnShow = true;

    /// <summary>Goes on while the game's time stands still.</summary>
    [Authored]
    public bool IsUnscaled;

    /// <summary>Begins as if it had run for a while: weather.</summary>
    [Authored]
    public bool IsWarm;

    /// <summary>Births a second.</summary>
    [Authored]
    public float Rate;

    [Authored]
    public IReadOnlyList<Burst> Bursts = [];

    [Authored]
    public int Most = 1000;

    // ---- a birth: least and most, drawn by chance

    [Authored]
    public Vector2 Life = new(1, 1);

    [Authored]
    public Vector2 Speed = new(1, 1);

    [Authored]
    public Vector2 Size = new(0.2f, 0.2f);

    [Authored]
    public Vector2 Turn;

    [Authored]
    public Vector2 Spin;

    [Authored]
    public Color[] Colors = [Color.White];

    /// <summary>Metres of the box around the emitter in which they are born.</summary>
    [Authored]
    public Vector3 Area;

    /// <summary>Degrees by which they stray from the emitter's up; 180: everywhere.</summary>
    [Authored]
    public float Spread = 25;

    // ---- a life

    /// <summary>Their places are relative to the emitter.</summary>
    [Authored]
    public bool MovesAlong;

    /// <summary>Metres a second, each second, downwards.</summary>
    [Authored]
    public float Gravity;

    /// <summary>Share of the speed that is lost each second.</summary>
    [Authored]
    public float Drag;

    /// <summary>Over the life from 0 to 1.</summary>
    [Authored]
    public Curve? SizeOverLife;

    [Authored]
    public ColorCurve? ColorOverLife;

    /// <summary>Where they end up: each is drawn there the more the older it is.</summary>
    [Authored]
    public Transform? Target;

    // ---- looks

    [Authored]
    public SoftForm Form;

    [Authored]
    public float Softness = 0.5f;

    [Authored]
    public float Glow;

    /// <summary>Lengths of itself that a metre a second stretches it: rain, sparks.</summary>
    [Authored]
    public float Stretch;

    /// <summary>Solid pieces in the light, tinted with the particle's colour, instead of flat shapes.</summary>
    [Authored]
    public Model? Model;

    private bool IsFlat => Transform is RectTransform;

    /// <summary>Their places are those around the emitter, not in the world.</summary>
    public bool IsLocal => MovesAlong || IsFlat;

    public bool IsPlaying { get; private set; }

    public int LiveCount => _count;

    /// <summary>May be changed; valid until the next frame.</summary>
    public Span<Particle> Live => _all.AsSpan(0, _count);

    /// <summary>Called after each step, to move them some other way.</summary>
    public event Action<Particles>? Moved;

    /// <summary>Emits from now on, from the beginning unless it plays already.</summary>
    /// <param name="withBelow">Effects on objects below play, too.</param>
    public void Play(bool withBelow = true)
    {
        if (withBelow)
            ForBelow(static p => p.Play(false));
        if (IsPlaying)
            return;
        (IsPlaying, _time, _owed) = (true, 0, 0);
        if (IsWarm)
            for (float t = 0; t < Life.Y; t += 0.05f)
                Step(0.05f);
    }

    /// <summary>No new ones; what lives goes on.</summary>
    public void Stop(bool withBelow = true)
    {
        if (withBelow)
            ForBelow(static p => p.Stop(false));
        IsPlaying = false;
    }

    /// <summary>All are gone at once; it goes on if it plays.</summary>
    public void Clear(bool withBelow = true)
    {
        if (withBelow)
            ForBelow(static p => p.Clear(false));
        _count = 0;
    }

    public void Emit(int count)
    {
        for (int i = 0; i < count && _count < Most; i++)
        {
            if (_count == _all.Length)
                Array.Resize(ref _all, 2 * _count);
            _all[_count++] = Birth();
        }
    }

    protected override void OnEnable()
    {
        if (!IsFlat)
            base.OnEnable();
        if (PlaysOnShow)
            Play(withBelow: false);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        IsPlaying = false;
        _count = 0;
    }

    protected override void OnLateFrame()
    {
        if (!IsPlaying && _count == 0)
            return;
        float seconds = IsUnscaled ? Time.UnscaledFrame : Time.Frame;
        if (seconds > 0)
            Step(seconds);
        if (Model != null)
            DrawSolid(Model.Get().Mesh);
    }

    private void Step(float seconds)
    {
        Move(seconds);
        if (IsPlaying)
            Emit(Births(seconds));
        Moved?.Invoke(this);
    }

    private int Births(float seconds)
    {
        float from = _time;
        _time += seconds;
        int count = 0;
        while (true)
        {
            for (int i = 0; i < Bursts.Count; i++)
                count += Bursts[i].Between(from, Loops ? MathF.Min(_time, Duration) : _time);
            if (_time < Duration)
                break;
            if (!Loops || Duration <= 0)
            {
                IsPlaying = false;
                break;
            }
            (from, _time) = (0, _time - Duration);
        }
        _owed += Rate * seconds;
        int whole = (int)_owed;
        _owed -= whole;
        return count + whole;
    }

    private Particle Birth()
    {
        var chance = Game.Current.LookChance;
        var at = new Vector3(chance.Next(-0.5f, 0.5f), chance.Next(-0.5f, 0.5f), chance.Next(-0.5f, 0.5f)) * Area;
        float turn = chance.Next(MathF.Tau),
            lean = MathF.Sqrt(chance.Next()) * Spread * Angles.ToRadians;
        var (sin, cos) = MathF.SinCos(lean);
        var way = new Vector3(sin * MathF.Cos(turn), cos, sin * MathF.Sin(turn));
        return new()
        {
            At = IsLocal ? at : Transform.ToWorld(at),
            Speed = (IsLocal ? way : Transform.DirectionToWorld(way)) * Between(Speed),
            Color = Colors.Length == 0 ? Color.White : Colors[chance.Next(Colors.Length)],
            Life = Between(Life),
            Size = Between(Size) * (IsLocal ? 1 : Transform.WorldScale.X),
            Turn = Between(Turn),
            Spin = Between(Spin),
        };

        float Between(Vector2 range) => chance.Next(range.X, range.Y);
    }

    private void Move(float seconds)
    {
        float kept = MathF.Pow(1 - Math.Clamp(Drag, 0, 1), seconds);
        var target = Target.Alive() is { } place ? (IsLocal ? Transform.ToLocal(place.Position) : place.Position) : default(Vector3?);
        for (int i = _count - 1; i >= 0; i--)
        {
            ref var p = ref _all[i];
            p.Age += seconds;
            if (p.Age >= p.Life)
            {
                p = _all[--_count];
                continue;
            }
            p.Speed.Y -= Gravity * seconds;
            p.Speed *= kept;
            p.At += p.Speed * seconds;
            p.Turn += p.Spin * seconds;
            if (target is { } end)
                p.At = Vector3.Lerp(p.At, end, MathF.Pow(p.Share, 9));
        }
    }

    internal override void Draw(SoftBrush brush)
    {
        if (Model != null)
            return;
        var style = new SoftStyle(Form, Softness, Glow);
        for (int i = 0; i < _count; i++)
        {
            ref readonly var p = ref _all[i];
            var (at, size, color) = Look(p);
            if (Stretch <= 0)
            {
                brush.Face(style, at, size, p.Turn, color);
                continue;
            }
            var speed = IsLocal ? Transform.DirectionToWorld(p.Speed) : p.Speed;
            var way = speed - brush.Forward * Vector3.Dot(speed, brush.Forward);
            float length = way.Length();
            way = length > 1e-4f ? way / length : brush.Up;
            brush.Draw(style, at, Vector3.Cross(way, brush.Forward) * (size / 2), way * (size / 2 * (1 + length * Stretch)), color);
        }
    }

    private void DrawSolid(Mesh mesh)
    {
        for (int i = 0; i < _count; i++)
        {
            var p = _all[i];
            var (at, size, color) = Look(p);
            var turn = Matrix4x4.CreateFromYawPitchRoll(p.Turn * Angles.ToRadians, p.Turn * 0.7f * Angles.ToRadians, 0);
            var place = Matrix4x4.CreateScale(size) * turn * Matrix4x4.CreateTranslation(at);
            Game.Current.Stage.Draw(mesh, place, null, new(color, color, color), Object.Layer);
        }
    }

    private (Vector3 At, float Size, Color Color) Look(in Particle p) =>
        (IsLocal ? Transform.ToWorld(p.At) : p.At, SizeOf(p) * (IsLocal ? Transform.WorldScale.X : 1), ColorOf(p));

    internal float SizeOf(in Particle p) => p.Size * (SizeOverLife?.At(p.Share) ?? 1);

    internal Color ColorOf(in Particle p) => ColorOverLife is { } over ? p.Color * over.At(p.Share) : p.Color;

    private void ForBelow(Action<Particles> call)
    {
        foreach (var below in Object.AllBelow<Particles>(inactive: true))
            if (below != this)
                call(below);
    }
}

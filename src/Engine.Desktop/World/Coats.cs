using System.Numerics;

namespace Engine.Desktop;

/// <summary>The programs that draw what cameras see, one for each kind of material.</summary>
internal sealed unsafe class Coats : IDisposable
{
    private const LookParts NeedsEffects = LookParts.Highlight | LookParts.Flash | LookParts.Dissolve | LookParts.DayTime;

    private readonly ShaderProgram _lit = new("place.vs", "lit.fs"),
        _effects = new("place.vs", "lit.fs", "EFFECTS"),
        _quickLit = new("place.vs", "lit.fs", "QUICK"),
        _quickEffects = new("place.vs", "lit.fs", "EFFECTS", "QUICK"),
        _plain = new("place.vs", "plain.fs"),
        _outline = new("place.vs", "plain.fs", "OUTLINE"),
        _zone = new("place.vs", "zone.fs"),
        _soft = new("soft.vs", "soft.fs"),
        _shade = new("place.vs", "lit.fs", "SHADE");
    private readonly Vector4[] _values = new Vector4[4];
    private ShaderProgram? _used;
    private MaterialLook? _worn;
    private Mesh? _on;

    /// <summary>Light that costs less. Both kinds are ready from the start: a machine that struggles has no time to compile.</summary>
    public bool IsQuick { get; set; }

    private ShaderProgram Lit => IsQuick ? _quickLit : _lit;
    private ShaderProgram Effects => IsQuick ? _quickEffects : _effects;

    /// <summary>Others have set programs of their own meanwhile.</summary>
    public void Begin() => (_used, _worn) = (null, null);

    public static void End()
    {
        Gl.DepthMask(1);
        Gl.Enable(Gl.CullFace);
        Gl.CullSide(Gl.BackSide);
    }

    /// <summary>Colour of the time of day, for materials that follow it by themselves.</summary>
    public Color Hour { get; set; } = Color.White;

    /// <summary>How far everything has dissolved that does.</summary>
    public float Dissolved { get; set; }

    /// <summary>What is drawn from now on looks like this.</summary>
    public void Wear(MaterialLook? look, Mesh mesh)
    {
        if (_used != null && look == _worn && (look == null || mesh == _on))
            return;
        (_worn, _on) = (look, mesh);
        var program = ProgramOf(look);
        if (program != _used)
            program.Use();
        _used = program;
        Follow(look?.Kind ?? MaterialKind.Lit);
        if (look == null || program == Lit)
            return;
        Fill(look, mesh);
        program.Wear(_values);
    }

    /// <summary>In place of how the material meets what is drawn already.</summary>
    public static void Meet(DrawState state)
    {
        if (state.Depth is { } depth)
        {
            Gl.DepthFunc(Gl.Never + (uint)depth.Compare);
            Gl.DepthMask((byte)(depth.Writes ? 1 : 0));
        }
        if (state.Stencil is not { } stencil)
            return;
        Gl.Enable(Gl.StencilTest);
        Gl.StencilFunc(Gl.Never + (uint)stencil.Compare, stencil.Reference, 0xFF);
        Gl.StencilOp(Deed(stencil.Fail), Deed(stencil.DepthFail), Deed(stencil.Pass));

        static uint Deed(MarkDeed deed) =>
            deed switch
            {
                MarkDeed.Keep => Gl.Keep,
                MarkDeed.Clear => 0,
                _ => Gl.Keep + (uint)deed - 1,
            };
    }

    public void MeetAsEver()
    {
        Gl.DepthFunc(Gl.Never + (uint)Comparison.LessOrEqual);
        Gl.Disable(Gl.StencilTest);
        Begin(); // the next material says anew whether it writes its depth
    }

    private static void Follow(MaterialKind kind)
    {
        // A see-through thing hides its own far side.
        Gl.DepthMask((byte)(kind is MaterialKind.Lit or MaterialKind.Outline ? 1 : 0));
        if (kind == MaterialKind.Soft)
            Gl.Disable(Gl.CullFace); // flat shapes have no far side
        else
            Gl.Enable(Gl.CullFace);
        Gl.CullSide(kind == MaterialKind.Outline ? Gl.FrontSide : Gl.BackSide);
    }

    private ShaderProgram ProgramOf(MaterialLook? look) =>
        look?.Kind switch
        {
            null => Lit,
            MaterialKind.Plain => _plain,
            MaterialKind.Outline => _outline,
            MaterialKind.Zone => _zone,
            MaterialKind.Soft => _soft,
            MaterialKind.Shade => _shade,
            _ => look.IsClear || (look.Parts & NeedsEffects) != 0 || look.Main != Color.White ? Effects : Lit,
        };

    /// <summary>The shaders say what stands where.</summary>
    private void Fill(MaterialLook look, Mesh mesh)
    {
        bool Has(LookParts part) => (look.Parts & part) != 0;
        var v = _values;
        v[0] = Seen(look.Main);
        switch (look.Kind)
        {
            case MaterialKind.Lit:
                v[0] = Linear(Has(LookParts.DayTime) ? look.Main * Hour : look.Main);
                v[1] = Has(LookParts.Highlight) ? Linear(look.Highlight) : default;
                v[2] = new(Has(LookParts.Flash) ? look.Flash : 0, 0, 0, 0);
                float height = look.DissolveHeight > 0 ? look.DissolveHeight : MathF.Max(mesh.Max.Y, 0.1f);
                v[3] = new(MathF.Max(look.Dissolved, Dissolved), height, look.DissolveDown ? -1 : 1, Has(LookParts.Dissolve) ? 1 : 0);
                break;
            case MaterialKind.Outline:
                v[1] = new(look.Width);
                break;
            case MaterialKind.Zone:
                int mode =
                    Has(LookParts.Covered) ? 1
                    : Has(LookParts.Opening) ? 2
                    : Has(LookParts.Pulse) ? 3
                    : 0;
                v[1] = look.Around with { W = look.Opened };
                v[2] = look.Zone;
                v[3] = new(look.Vignette, look.Strength, mode);
                break;
        }
    }

    private static Vector4 Seen(Color c) => new(c.R, c.G, c.B, c.A);

    public static Vector4 Linear(Color c) => new(MathF.Pow(c.R, 2.2f), MathF.Pow(c.G, 2.2f), MathF.Pow(c.B, 2.2f), c.A);

    public void Dispose()
    {
        foreach (var program in (ShaderProgram[])[_lit, _effects, _quickLit, _quickEffects, _plain, _outline, _zone, _soft, _shade])
            program.Dispose();
    }
}

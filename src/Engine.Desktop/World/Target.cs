namespace Engine.Desktop;

/// <summary>Something on the graphics card that can be drawn into.</summary>
internal sealed unsafe class Target : IDisposable
{
    private uint _id,
        _texture,
        _colors, // with several samples for each pixel, which no program reads
        _depth;

    private Target(int width, int height)
    {
        (Width, Height) = (width, height);
        fixed (uint* id = &_id)
            Gl.GenFramebuffers(1, id);
        Gl.BindFramebuffer(Gl.Framebuffer, _id);
    }

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; private init; }

    /// <summary>What programs read: colours, or the depth of a target that has no colours.</summary>
    public uint Texture => _texture;

    /// <summary>Distances only, as the sun sees them.</summary>
    public static Target OfDepth(int size)
    {
        var target = new Target(size, size);
        target._texture = Picture(size, size, Gl.Depth24, Gl.DepthComponent, Gl.UnsignedInt, Gl.Nearest);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, target._texture, 0);
        Gl.DrawBuffer(Gl.None); // some drivers draw nothing into a target that expects colours and has none
        Gl.ReadBuffer(Gl.None);
        return target;
    }

    /// <summary>Colours that programs can read.</summary>
    public static Target OfColor(int width, int height, uint format, bool hasDepth)
    {
        var target = new Target(width, height);
        target._texture = Picture(width, height, format, Gl.Rgba, Gl.Float, Gl.Linear);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.Color0, Gl.Texture2D, target._texture, 0);
        if (hasDepth)
            target._depth = Buffer(width, height, 0, Gl.MarkedDepth24, Gl.MarkedDepthAttachment);
        return target;
    }

    /// <summary>Four heights for each pixel.</summary>
    public static Target OfHeights(int size)
    {
        var target = OfColor(size, size, Gl.Rgba16F, hasDepth: false);
        EndInDepth();
        return target;
    }

    /// <summary>Colours and depth with smooth edges, to be copied elsewhere.</summary>
    public static Target Smooth(int width, int height, int samples)
    {
        var target = new Target(width, height) { Samples = samples };
        target._colors = Buffer(width, height, samples, Gl.Rgba8, Gl.Color0);
        target._depth = Buffer(width, height, samples, Gl.MarkedDepth24, Gl.MarkedDepthAttachment);
        return target;
    }

    public void Use()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, _id);
        Gl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Copies its colours, samples merged. None: into the window.</summary>
    /// <param name="parts">Colours, depth or both.</param>
    public void CopyTo(Target? other, uint parts = Gl.ColorBit)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, _id);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, other?._id ?? 0);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, parts, Gl.Nearest);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    public void Dispose()
    {
        fixed (
            uint* id = &_id,
                texture = &_texture,
                colors = &_colors,
                depth = &_depth
        )
        {
            Gl.DeleteFramebuffers(1, id);
            Gl.DeleteTextures(1, texture);
            Gl.DeleteRenderbuffers(1, colors);
            Gl.DeleteRenderbuffers(1, depth);
        }
    }

    /// <summary>Beyond the edges of a map of heights there is nothing.</summary>
    private static void EndInDepth()
    {
        float* deep = stackalloc float[] { -1e4f, -1e4f, -1e4f, -1e4f };
        Gl.TexParameterfv(Gl.Texture2D, Gl.BorderColor, deep);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapX, (int)Gl.ClampToBorder);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapY, (int)Gl.ClampToBorder);
    }

    private static uint Picture(int width, int height, uint format, uint parts, uint type, uint filter)
    {
        uint id;
        Gl.GenTextures(1, &id);
        Gl.BindTexture(Gl.Texture2D, id);
        Gl.TexImage2D(Gl.Texture2D, 0, (int)format, width, height, 0, parts, type, null);
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, (int)filter);
        Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, (int)filter);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapX, (int)Gl.ClampToEdge);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapY, (int)Gl.ClampToEdge);
        return id;
    }

    private static uint Buffer(int width, int height, int samples, uint format, uint place)
    {
        uint id;
        Gl.GenRenderbuffers(1, &id);
        Gl.BindRenderbuffer(Gl.Renderbuffer, id);
        Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, samples, format, width, height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, place, Gl.Renderbuffer, id);
        return id;
    }
}

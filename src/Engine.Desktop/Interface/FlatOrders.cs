using System.Numerics;
using Raylib_cs;

namespace Engine.Desktop;

internal enum FlatMode : byte
{
    /// <summary>Over what is there.</summary>
    Over,

    /// <summary>Takes away from what is there; for the holes of masks.</summary>
    Erase,
}

/// <summary>All that must be the same for pieces to be drawn together.</summary>
/// <param name="Target">0 is the window, others are masks.</param>
/// <param name="Mask">0: none.</param>
/// <param name="Clip">Whole pixels; none when nothing sticks out.</param>
internal readonly record struct FlatLook(uint Texture, bool IsGrey, byte Target, byte Mask, FlatMode Mode, Rect? Clip);

/// <summary>Orders to the graphics card, in the order of drawing, with as few changes between them as possible.</summary>
internal sealed class FlatOrders : IDisposable
{
    private readonly Quads _quads = new();
    private readonly FlatShader?[] _shaders = new FlatShader?[4];
    private readonly List<MaskTarget> _masks = [];
    private readonly List<Order> _orders = [];
    private Vector2 _window;

    private readonly record struct Order(FlatLook Look, int First, int Count);

    public int Quads => _quads.Count;
    public int DrawCalls => _orders.Count;

    public void Clear()
    {
        _orders.Clear();
        _quads.Clear();
    }

    public void Add(in FlatLook look, in Corner a, in Corner b, in Corner c, in Corner d)
    {
        int last = _orders.Count - 1;
        if (last >= 0 && _orders[last] is { Count: > 0 } open && open.Look == look)
            _orders[last] = open with { Count = open.Count + 1 };
        else
            _orders.Add(new(look, _quads.Count, 1));
        _quads.Add(a, b, c, d);
    }

    /// <summary>An empty order: the mask is empty there.</summary>
    public void ClearMask(byte mask, Rect area) => _orders.Add(new(new(0, false, mask, 0, FlatMode.Over, area), 0, 0));

    public void Draw(Target into)
    {
        var window = new Vector2(into.Width, into.Height);
        if (window != _window)
            DropMasks();
        _window = window;
        _quads.Send();
        into.Use();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        byte target = 0;
        foreach (ref readonly var order in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_orders))
        {
            Aim(ref target, order.Look.Target, into);
            Cut(order.Look.Clip);
            if (order.Count == 0)
                Wipe();
            else
                Paint(order);
        }
        Aim(ref target, 0, into);
        Cut(null);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    private void Paint(in Order order)
    {
        var look = order.Look;
        if (look.Mode == FlatMode.Erase)
            Rlgl.SetBlendFactors(0, 0x0303, 0x8006); // what is there, times one less the new opacity
        Rlgl.SetBlendMode(look.Mode == FlatMode.Erase ? BlendMode.Custom : BlendMode.AlphaPremultiply);
        int kind = (look.IsGrey ? 1 : 0) + (look.Mask > 0 ? 2 : 0);
        (_shaders[kind] ??= new(look.IsGrey, look.Mask > 0)).Use(_window); // after the mode, whose change forgets the shader
        if (look.Mask > 0)
        {
            Rlgl.ActiveTextureSlot(1);
            Rlgl.EnableTexture(Mask(look.Mask).Texture);
            Rlgl.ActiveTextureSlot(0);
        }
        Rlgl.EnableTexture(look.Texture);
        _quads.Draw(order.First, order.Count);
    }

    private void Aim(ref byte target, byte at, Target window)
    {
        if (target == at)
            return;
        target = at;
        if (at == 0)
            window.Use();
        else
            Rlgl.EnableFramebuffer(Mask(at).Buffer);
    }

    private static void Cut(Rect? clip)
    {
        if (clip is not { } area)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
    }

    private static void Wipe()
    {
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
    }

    private MaskTarget Mask(byte number)
    {
        while (_masks.Count < number)
            _masks.Add(new((int)_window.X, (int)_window.Y));
        return _masks[number - 1];
    }

    private void DropMasks()
    {
        _masks.ForEach(m => m.Dispose());
        _masks.Clear();
    }

    public void Dispose()
    {
        DropMasks();
        foreach (var shader in _shaders)
            shader?.Dispose();
        _quads.Dispose();
    }

    /// <summary>As large as the window: its opacity says how much shows there.</summary>
    private sealed unsafe class MaskTarget : IDisposable
    {
        public readonly uint Buffer,
            Texture;

        public MaskTarget(int width, int height)
        {
            Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
            Buffer = Rlgl.LoadFramebuffer();
            Rlgl.FramebufferAttach(Buffer, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        }

        public void Dispose()
        {
            Rlgl.UnloadFramebuffer(Buffer);
            Rlgl.UnloadTexture(Texture);
        }
    }
}

/*
 * Looks up OpenGL entry points in the system's driver library and keeps them as raw function
 * pointers, called without marshalling. The static constructor fills them through Find on the
 * first touch of a static field or property, then asks the driver for its name to settle
 * IsSoftware and Card. An OpenGL context therefore has to be current on the calling thread before
 * that first touch. The constants are compiled into their callers and do not set this off. A
 * failed call throws nothing; its error waits in the driver until LastError is read.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Engine.Desktop;

/// <summary>The graphics card's own calls, for what the window's library does not offer: large meshes, smooth edges
/// in pictures, data for whole frames. They belong to the thread that opened the window.</summary>
internal static unsafe class Gl
{
    /// <summary>
    /// Values are OpenGL's own and must stay exact. Some are bases for sums: Coats adds a
    /// Comparison to Never, so LessOrEqual has to be 3 to give 0x0203, and it adds a MarkDeed less
    /// one to Keep, so those enums must keep OpenGL's order. The names ending in Bit are flags that
    /// can be joined with |, which lets KeptMap hand one value to both clearing and copying.
    /// </summary>
    public const uint None = 0,
        Triangles = 4,
        UnsignedByte = 0x1401,
        Short = 0x1402,
        UnsignedInt = 0x1405,
        Float = 0x1406,
        ArrayBuffer = 0x8892,
        IndexBuffer = 0x8893,
        UniformBuffer = 0x8A11,
        Stream = 0x88E0,
        Static = 0x88E4,
        DepthTest = 0x0B71,
        CullFace = 0x0B44,
        Blend = 0x0BE2,
        Multisample = 0x809D,
        FrontSide = 0x0404,
        BackSide = 0x0405,
        Clockwise = 0x0900,
        CounterClockwise = 0x0901,
        ColorBit = 0x4000,
        DepthBit = 0x0100,
        Texture2D = 0x0DE1,
        Texture0 = 0x84C0,
        MinFilter = 0x2801,
        MagFilter = 0x2800,
        WrapX = 0x2802,
        WrapY = 0x2803,
        BorderColor = 0x1004,
        Nearest = 0x2600,
        Linear = 0x2601,
        LinearMipNearest = 0x2701,
        LinearMipLinear = 0x2703,
        ClampToEdge = 0x812F,
        ClampToBorder = 0x812D,
        Framebuffer = 0x8D40,
        ReadFramebuffer = 0x8CA8,
        DrawFramebuffer = 0x8CA9,
        Renderbuffer = 0x8D41,
        Color0 = 0x8CE0,
        DepthAttachment = 0x8D00,
        MarkedDepthAttachment = 0x821A,
        Depth24 = 0x81A6,
        MarkedDepth24 = 0x88F0,
        StencilTest = 0x0B90,
        StencilBit = 0x0400,
        Never = 0x0200, // and the other comparisons after it
        Keep = 0x1E00, // and the other deeds after it
        Rgba8 = 0x8058,
        Rgba16F = 0x881A,
        Rgba = 0x1908,
        DepthComponent = 0x1902,
        VertexShader = 0x8B31,
        FragmentShader = 0x8B30,
        CompileStatus = 0x8B81,
        LinkStatus = 0x8B82,
        MaxSamples = 0x8D57,
        Renderer = 0x1F01,
        TimeElapsed = 0x88BF,
        QueryResult = 0x8866,
        QueryIsReady = 0x8867,
        One = 1,
        SourceAlpha = 0x0302,
        OneMinusSourceAlpha = 0x0303;

    /// <summary>
    /// Fields are grouped by native signature. A new call needs a field here and a line in the
    /// static constructor; without the latter the pointer stays null, and calling it brings the
    /// process down instead of throwing something that can be handled. The compiler cannot compare
    /// a signature with the driver's, so a wrong parameter type shows up as corrupted arguments.
    /// </summary>
    public static readonly delegate* unmanaged<uint, void> Enable,
        Disable,
        CullSide,
        FrontFace,
        DepthFunc,
        DrawBuffer,
        ReadBuffer,
        UseProgram,
        BindVertexArray,
        EnableVertexAttribArray,
        ActiveTexture,
        GenerateMipmap,
        CompileShader,
        LinkProgram,
        DeleteShader,
        DeleteProgram,
        EndQuery,
        Clear;
    /// <summary>
    /// The first argument is mostly the target and the second the object, but VertexAttribDivisor
    /// takes an attribute's index and its step, and AttachShader the program before the shader.
    /// BeginQuery names target and query while EndQuery names the target alone, so one query per
    /// target can run at a time.
    /// </summary>
    public static readonly delegate* unmanaged<uint, uint, void> BindBuffer,
        BindTexture,
        BindFramebuffer,
        BindRenderbuffer,
        VertexAttribDivisor,
        BeginQuery,
        AttachShader;
    /// <summary>
    /// The first argument counts the names, the second points at room for that many. An array has
    /// to be pinned with fixed during the call, as CardTimer does with its four queries. Deleting
    /// the name 0 is silently ignored.
    /// </summary>
    public static readonly delegate* unmanaged<int, uint*, void> GenVertexArrays,
        GenBuffers,
        GenTextures,
        GenQueries,
        DeleteQueries,
        GenFramebuffers,
        GenRenderbuffers,
        DeleteVertexArrays,
        DeleteBuffers,
        DeleteTextures,
        DeleteFramebuffers,
        DeleteRenderbuffers;
    /// <summary>
    /// The size is in bytes. Null data reserves the storage and leaves its content undefined;
    /// calling it again replaces the whole storage.
    /// </summary>
    public static readonly delegate* unmanaged<uint, nint, void*, uint, void> BufferData;
    /// <summary>
    /// Offset and size are in bytes and must lie within what BufferData reserved, as this call does
    /// not enlarge the buffer.
    /// </summary>
    public static readonly delegate* unmanaged<uint, nint, nint, void*, void> BufferSubData;
    /// <summary>
    /// The byte is a truth value, 1 for integers that are to be scaled to the range of 0 to 1 or -1
    /// to 1. The last argument is a byte offset into the buffer bound to ArrayBuffer at the time of
    /// the call, so that one must be bound first.
    /// </summary>
    public static readonly delegate* unmanaged<uint, int, uint, byte, int, nint, void> VertexAttribPointer;
    /// <summary>
    /// Counts indices, not triangles: two triangles need 6. The nint is a byte offset into the
    /// bound index buffer, so with UnsignedInt indices the tenth one starts at 36.
    /// </summary>
    public static readonly delegate* unmanaged<uint, int, uint, nint, int, void> DrawElementsInstanced;
    public static readonly delegate* unmanaged<uint, int, int, void> DrawArrays;
    public static readonly delegate* unmanaged<uint, int, int, int, void> DrawArraysInstanced;
    /// <summary>
    /// The count is in vectors, not floats: four Vector4 values are a count of 4 and 16 floats. It
    /// writes to the program in use, so UseProgram comes first.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, float*, void> Uniform4fv;
    public static readonly delegate* unmanaged<int, int, void> Uniform1i;
    /// <summary>
    /// The name must end in a zero byte. A uniform that the linker dropped as unused gives -1, and
    /// setting a uniform at -1 is silently ignored.
    /// </summary>
    public static readonly delegate* unmanaged<uint, byte*, int> GetUniformLocation;
    public static readonly delegate* unmanaged<uint, byte*, uint> GetUniformBlockIndex;
    public static readonly delegate* unmanaged<uint, uint, uint, void> UniformBlockBinding,
        BindBufferBase;
    /// <summary>
    /// Takes effect at the next LinkProgram, so it has to come before linking.
    /// </summary>
    public static readonly delegate* unmanaged<uint, uint, byte*, void> BindAttribLocation;
    /// <summary>
    /// The internal format is an int here and the later format a uint, as OpenGL declares them, so
    /// constants such as Rgba8 need a cast in the third place.
    /// </summary>
    public static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexImage2D;
    public static readonly delegate* unmanaged<uint, uint, int, void> TexParameteri;
    public static readonly delegate* unmanaged<uint, uint, float*, void> TexParameterfv;
    public static readonly delegate* unmanaged<uint, uint, uint, uint, int, void> FramebufferTexture2D;
    public static readonly delegate* unmanaged<uint, uint, uint, uint, void> FramebufferRenderbuffer;
    /// <summary>
    /// The second argument is the number of samples; 0 gives ordinary storage with one value per
    /// pixel.
    /// </summary>
    public static readonly delegate* unmanaged<uint, int, uint, int, int, void> RenderbufferStorageMultisample;
    /// <summary>
    /// Takes two opposite corners of the source, then two of the destination, not widths and
    /// heights as Viewport does. Depth and stencil can be copied with Nearest alone.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> BlitFramebuffer;
    public static readonly delegate* unmanaged<int, int, int, int, void> Viewport;
    public static readonly delegate* unmanaged<float, float, float, float, void> ClearColor;
    /// <summary>
    /// Holds for Clear too: while it is 0, clearing the depth changes nothing. Coats.End sets it
    /// back to 1 after see-through materials have turned it off.
    /// </summary>
    public static readonly delegate* unmanaged<byte, void> DepthMask;
    public static readonly delegate* unmanaged<uint, int, uint, void> StencilFunc;
    /// <summary>
    /// Order matters: what to do when the stencil test fails, when the depth test fails, and when
    /// both pass.
    /// </summary>
    public static readonly delegate* unmanaged<uint, uint, uint, void> StencilOp;
    public static readonly delegate* unmanaged<byte, byte, byte, byte, void> ColorMask;
    public static readonly delegate* unmanaged<uint, uint, uint, uint, void> BlendFuncSeparate;
    public static readonly delegate* unmanaged<uint, uint> CreateShader;
    /// <summary>
    /// GetError hands out a stored error and resets it, so reading LastError twice can give
    /// "0x0500" and then null.
    /// </summary>
    public static readonly delegate* unmanaged<uint> CreateProgram,
        GetError;
    public static readonly delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource;
    public static readonly delegate* unmanaged<uint, uint, int*, void> GetShaderiv,
        GetProgramiv;
    public static readonly delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog,
        GetProgramInfoLog;
    public static readonly delegate* unmanaged<uint, int*, void> GetIntegerv;
    public static readonly delegate* unmanaged<uint, byte*> GetString;
    /// <summary>
    /// Asking for QueryResult waits until the card is done, which is why CardTimer asks for
    /// QueryIsReady first. The answer has 32 bits; as nanoseconds that reaches about 4.29 seconds.
    /// </summary>
    public static readonly delegate* unmanaged<uint, uint, uint*, void> GetQueryObjectuiv;
    public static readonly delegate* unmanaged<void> Finish;

    /// <summary>
    /// Runs once. If a lookup throws, the runtime remembers the failure and later uses of the class
    /// throw TypeInitializationException, without another try.
    /// </summary>
    static Gl()
    {
        Enable = (delegate* unmanaged<uint, void>)Find("glEnable");
        Disable = (delegate* unmanaged<uint, void>)Find("glDisable");
        CullSide = (delegate* unmanaged<uint, void>)Find("glCullFace");
        FrontFace = (delegate* unmanaged<uint, void>)Find("glFrontFace");
        DepthFunc = (delegate* unmanaged<uint, void>)Find("glDepthFunc");
        DrawBuffer = (delegate* unmanaged<uint, void>)Find("glDrawBuffer");
        ReadBuffer = (delegate* unmanaged<uint, void>)Find("glReadBuffer");
        UseProgram = (delegate* unmanaged<uint, void>)Find("glUseProgram");
        BindVertexArray = (delegate* unmanaged<uint, void>)Find("glBindVertexArray");
        EnableVertexAttribArray = (delegate* unmanaged<uint, void>)Find("glEnableVertexAttribArray");
        ActiveTexture = (delegate* unmanaged<uint, void>)Find("glActiveTexture");
        GenerateMipmap = (delegate* unmanaged<uint, void>)Find("glGenerateMipmap");
        CompileShader = (delegate* unmanaged<uint, void>)Find("glCompileShader");
        LinkProgram = (delegate* unmanaged<uint, void>)Find("glLinkProgram");
        DeleteShader = (delegate* unmanaged<uint, void>)Find("glDeleteShader");
        DeleteProgram = (delegate* unmanaged<uint, void>)Find("glDeleteProgram");
        Clear = (delegate* unmanaged<uint, void>)Find("glClear");
        BindBuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindBuffer");
        BindTexture = (delegate* unmanaged<uint, uint, void>)Find("glBindTexture");
        BindFramebuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindFramebuffer");
        BindRenderbuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindRenderbuffer");
        VertexAttribDivisor = (delegate* unmanaged<uint, uint, void>)Find("glVertexAttribDivisor");
        AttachShader = (delegate* unmanaged<uint, uint, void>)Find("glAttachShader");
        GenVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glGenVertexArrays");
        GenBuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenBuffers");
        GenTextures = (delegate* unmanaged<int, uint*, void>)Find("glGenTextures");
        GenFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenFramebuffers");
        GenRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");
        DeleteVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glDeleteVertexArrays");
        DeleteBuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteBuffers");
        DeleteTextures = (delegate* unmanaged<int, uint*, void>)Find("glDeleteTextures");
        DeleteFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteFramebuffers");
        DeleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");
        BufferData = (delegate* unmanaged<uint, nint, void*, uint, void>)Find("glBufferData");
        BufferSubData = (delegate* unmanaged<uint, nint, nint, void*, void>)Find("glBufferSubData");
        VertexAttribPointer = (delegate* unmanaged<uint, int, uint, byte, int, nint, void>)Find("glVertexAttribPointer");
        DrawElementsInstanced = (delegate* unmanaged<uint, int, uint, nint, int, void>)Find("glDrawElementsInstanced");
        DrawArrays = (delegate* unmanaged<uint, int, int, void>)Find("glDrawArrays");
        DrawArraysInstanced = (delegate* unmanaged<uint, int, int, int, void>)Find("glDrawArraysInstanced");
        Uniform4fv = (delegate* unmanaged<int, int, float*, void>)Find("glUniform4fv");
        Uniform1i = (delegate* unmanaged<int, int, void>)Find("glUniform1i");
        GetUniformLocation = (delegate* unmanaged<uint, byte*, int>)Find("glGetUniformLocation");
        GetUniformBlockIndex = (delegate* unmanaged<uint, byte*, uint>)Find("glGetUniformBlockIndex");
        UniformBlockBinding = (delegate* unmanaged<uint, uint, uint, void>)Find("glUniformBlockBinding");
        BindBufferBase = (delegate* unmanaged<uint, uint, uint, void>)Find("glBindBufferBase");
        BindAttribLocation = (delegate* unmanaged<uint, uint, byte*, void>)Find("glBindAttribLocation");
        TexImage2D = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find("glTexImage2D");
        TexParameteri = (delegate* unmanaged<uint, uint, int, void>)Find("glTexParameteri");
        TexParameterfv = (delegate* unmanaged<uint, uint, float*, void>)Find("glTexParameterfv");
        FramebufferTexture2D = (delegate* unmanaged<uint, uint, uint, uint, int, void>)Find("glFramebufferTexture2D");
        FramebufferRenderbuffer = (delegate* unmanaged<uint, uint, uint, uint, void>)Find("glFramebufferRenderbuffer");
        RenderbufferStorageMultisample = (delegate* unmanaged<uint, int, uint, int, int, void>)Find("glRenderbufferStorageMultisample");
        BlitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Find("glBlitFramebuffer");
        Viewport = (delegate* unmanaged<int, int, int, int, void>)Find("glViewport");
        ClearColor = (delegate* unmanaged<float, float, float, float, void>)Find("glClearColor");
        DepthMask = (delegate* unmanaged<byte, void>)Find("glDepthMask");
        StencilFunc = (delegate* unmanaged<uint, int, uint, void>)Find("glStencilFunc");
        StencilOp = (delegate* unmanaged<uint, uint, uint, void>)Find("glStencilOp");
        ColorMask = (delegate* unmanaged<byte, byte, byte, byte, void>)Find("glColorMask");
        BlendFuncSeparate = (delegate* unmanaged<uint, uint, uint, uint, void>)Find("glBlendFuncSeparate");
        CreateShader = (delegate* unmanaged<uint, uint>)Find("glCreateShader");
        CreateProgram = (delegate* unmanaged<uint>)Find("glCreateProgram");
        GetError = (delegate* unmanaged<uint>)Find("glGetError");
        ShaderSource = (delegate* unmanaged<uint, int, byte**, int*, void>)Find("glShaderSource");
        GetShaderiv = (delegate* unmanaged<uint, uint, int*, void>)Find("glGetShaderiv");
        GetProgramiv = (delegate* unmanaged<uint, uint, int*, void>)Find("glGetProgramiv");
        GetShaderInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("glGetShaderInfoLog");
        GetProgramInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("glGetProgramInfoLog");
        GetIntegerv = (delegate* unmanaged<uint, int*, void>)Find("glGetIntegerv");
        GetString = (delegate* unmanaged<uint, byte*>)Find("glGetString");
        GenQueries = (delegate* unmanaged<int, uint*, void>)Find("glGenQueries");
        DeleteQueries = (delegate* unmanaged<int, uint*, void>)Find("glDeleteQueries");
        BeginQuery = (delegate* unmanaged<uint, uint, void>)Find("glBeginQuery");
        EndQuery = (delegate* unmanaged<uint, void>)Find("glEndQuery");
        GetQueryObjectuiv = (delegate* unmanaged<uint, uint, uint*, void>)Find("glGetQueryObjectuiv");
        Finish = (delegate* unmanaged<void>)Find("glFinish");
        // GetString must have been assigned above before this call. The text belongs to the driver
        // and is copied into a managed string; a null pointer becomes an empty name, which counts
        // as a real card.
        string card = Marshal.PtrToStringUTF8((nint)GetString(Renderer)) ?? "";
        // Names of well-known software renderers, compared with exact case. It has to be settled
        // before Card, which reads it.
        IsSoftware = card.Contains("llvmpipe") || card.Contains("softpipe") || card.Contains("SwiftShader");
        Card = IsSoftware ? new(card, 0, 0) : new(card, 33, 1024);
    }

    /// <summary>There is no graphics card: the processor draws.</summary>
    public static readonly bool IsSoftware;

    /// <summary>That a pixel can have.</summary>
    public static int MostSamples
    {
        get
        {
            // The driver writes straight into this local, which lives on the stack and needs no
            // pinning. The driver is asked at each read, so the context must be current here as
            // well.
            int most;
            GetIntegerv(MaxSamples, &most);
            return most;
        }
    }

    /// <summary>The number of what went wrong since this was last asked, if anything did.</summary>
    public static string? LastError => GetError() is var number and not 0 ? $"0x{number:X4}" : null;

    /// <summary>What knows this version has at least that much memory; nobody says how much it really is.</summary>
    public static readonly GraphicsCard Card;

    /// <summary>The address of a call; newer ones come through the driver's own search.</summary>
    private static void* Find(string name)
    {
        // On macOS there is no search function: null skips that step, and the framework's exports
        // serve for every name.
        var (library, search) =
            OperatingSystem.IsWindows() ? ("opengl32.dll", "wglGetProcAddress")
            : OperatingSystem.IsMacOS() ? ("/System/Library/Frameworks/OpenGL.framework/OpenGL", null)
            : ("libGL.so.1", "glXGetProcAddressARB");
        // Loading again for each name yields the library already in memory. The handle is not
        // freed, which keeps the addresses valid.
        nint handle = NativeLibrary.Load(library);
        // The search function is itself an export of the library. GetBytes adds no terminator, so
        // the zero is appended by hand. On Windows the search returns 0 for the oldest calls, such
        // as glClear, and control falls through to the plain export below, while glGenBuffers is
        // found here.
        if (search != null && NativeLibrary.TryGetExport(handle, search, out nint find))
            fixed (byte* text = Encoding.ASCII.GetBytes(name + "\0"))
                if (((delegate* unmanaged<byte*, nint>)find)(text) is var found and not 0)
                    return (void*)found;
        // Throws EntryPointNotFoundException for a name the library does not export, so a missing
        // call stops the static constructor and leaves no null pointer behind.
        return (void*)NativeLibrary.GetExport(handle, name);
    }
}

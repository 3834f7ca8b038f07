/*
 * Builds a shader program that draws tinted pictures, optionally in grey or through a mask. The
 * constructor compiles the variant and ties its samplers to texture slots 0 and 1, where the
 * caller binds picture and mask. Use then enables the program and passes the window size before
 * quads are drawn.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Puts flat pictures on the screen.</summary>
internal sealed unsafe class FlatShader : IDisposable
{
    /// <summary>
    /// Pixels become clip space from -1 to 1: in a window 800 wide, x = 200 gives -0.5.
    /// </summary>
    private const string Place = """
        #version 330
        layout(location = 0) in vec2 at;
        layout(location = 1) in vec2 within;
        layout(location = 2) in vec4 tint;
        uniform vec2 window;
        out vec2 place;
        out vec4 colour;
        void main() {
            place = within;
            colour = tint;
            gl_Position = vec4(at / window * 2 - 1, 0, 1);
        }
        """;

    /// <summary>
    /// The mask is read at the fragment's own pixel, unfiltered, so it must match the window in
    /// size.
    /// </summary>
    private const string Paint = """
        #version 330
        in vec2 place;
        in vec4 colour;
        uniform sampler2D picture;
        uniform sampler2D mask;
        out vec4 result;
        void main() {
            vec4 c = texture(picture, place);
        #ifdef GREY
            c.rgb = vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114)));
        #endif
            c *= colour;
        #ifdef MASKED
            c *= texelFetch(mask, ivec2(gl_FragCoord.xy), 0).a;
        #endif
            result = c;
        }
        """;

    private readonly uint _id;
    private readonly int _window;

    public FlatShader(bool isGrey, bool isMasked)
    {
        var first = Paint.IndexOf('\n') + 1;
        // The switches go after the first line because GLSL wants #version before them.
        var paint = Paint.Insert(first, (isGrey ? "#define GREY\n" : "") + (isMasked ? "#define MASKED\n" : ""));
        fixed (
            byte* vertex = Text(Place),
                fragment = Text(paint)
        )
            _id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        _window = Find("window");
        // Uniforms are set on the enabled program, so this precedes both Set calls.
        Rlgl.EnableShader(_id);
        Set(Find("picture"), 0);
        Set(Find("mask"), 1);

        static byte[] Text(string s) => Encoding.ASCII.GetBytes(s + '\0');
        int Find(string name)
        {
            fixed (byte* n = Text(name))
                return Rlgl.GetLocationUniform(_id, (sbyte*)n);
        }
        static void Set(int place, int slot)
        {
            // An unmasked variant has no active mask uniform; its location is -1 and is skipped.
            if (place >= 0)
                Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
        }
    }

    public void Use(Vector2 window)
    {
        Rlgl.EnableShader(_id);
        Rlgl.SetUniform(_window, &window, (int)ShaderUniformDataType.Vec2, 1);
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(_id);
}

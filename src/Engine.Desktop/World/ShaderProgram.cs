using System.Text;

namespace Engine.Desktop;

/// <summary>A program on the graphics card, made of files in the folder Shaders.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private static readonly string[] Inputs = ["corner", "normalShine", "light", "rowX", "rowY", "rowZ", "ownA", "ownB", "ownC"];
    private readonly uint _id;
    private readonly int _look;

    /// <param name="switches">Names that the files ask for with #ifdef.</param>
    public ShaderProgram(string vertex, string fragment, params ReadOnlySpan<string> switches)
    {
        var head = new StringBuilder("#version 330\n#extension GL_ARB_texture_gather : enable\n");
        foreach (var name in switches)
            head.Append("#define ").Append(name).Append('\n');
        head.Append(Source("scene.glsl"));
        uint a = Compile(Gl.VertexShader, head + Source(vertex), vertex),
            b = Compile(Gl.FragmentShader, head + Source(fragment), fragment);
        _id = Gl.CreateProgram();
        Gl.AttachShader(_id, a);
        Gl.AttachShader(_id, b);
        for (int i = 0; i < Inputs.Length; i++)
            fixed (byte* name = Text(Inputs[i]))
                Gl.BindAttribLocation(_id, (uint)i, name);
        Gl.LinkProgram(_id);
        Gl.DeleteShader(a);
        Gl.DeleteShader(b);
        int done;
        Gl.GetProgramiv(_id, Gl.LinkStatus, &done);
        if (done == 0)
            throw new InvalidOperationException(
                $"The shaders {vertex} and {fragment} do not fit together: {Complaint(_id, Gl.GetProgramInfoLog)}"
            );

        Use();
        for (int i = 0; i < Maps.Length; i++)
            Gl.Uniform1i(Place(Maps[i]), i);
        _look = Place("look");
        fixed (byte* name = Text("Scene"))
            if (Gl.GetUniformBlockIndex(_id, name) is var block and not uint.MaxValue)
                Gl.UniformBlockBinding(_id, block, 0);
    }

    /// <summary>Pictures that a program may read, by the place where they are bound.</summary>
    public static readonly string[] Maps = ["sunMap", "aboveMap", "nearMap", "farMap", "picture"];
    public const uint Picture = 4;

    public void Use() => Gl.UseProgram(_id);

    /// <summary>Sets the values of a material.</summary>
    public void Wear(ReadOnlySpan<System.Numerics.Vector4> look)
    {
        fixed (void* values = look)
            Gl.Uniform4fv(_look, look.Length, (float*)values);
    }

    public void Dispose() => Gl.DeleteProgram(_id);

    private int Place(string name)
    {
        fixed (byte* text = Text(name))
            return Gl.GetUniformLocation(_id, text);
    }

    private static uint Compile(uint kind, string source, string file)
    {
        uint shader = Gl.CreateShader(kind);
        fixed (byte* text = Text(source))
            Gl.ShaderSource(shader, 1, &text, null);
        Gl.CompileShader(shader);
        int done;
        Gl.GetShaderiv(shader, Gl.CompileStatus, &done);
        return done != 0 ? shader : throw new InvalidOperationException($"{file}: {Complaint(shader, Gl.GetShaderInfoLog)}");
    }

    private static string Complaint(uint id, delegate* unmanaged<uint, int, int*, byte*, void> log)
    {
        var text = stackalloc byte[2000];
        int length;
        log(id, 2000, &length, text);
        return Encoding.UTF8.GetString(text, length);
    }

    private static string Source(string file)
    {
        using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(file)!;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    private static byte[] Text(string text) => Encoding.ASCII.GetBytes(text + "\0");
}

/*
 * Draws clouds as many copies of one mesh stacked in height, and makes the colour table their
 * material uses. CloudsGen passes its height and position to the material and draws the slices in
 * each frame. GradientGen turns a list of colours into a LutPicture and sets it on its own
 * material, on waking and, if asked, in each frame. LutPicture can also write itself as a PNG,
 * which SaveTexture stores.
 */
namespace Quillmoor.Scenes.TestScenes.Ostrel_Weather;

using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;

/// <summary>For trials of weather: a layer of clouds, drawn as a stack of slices.</summary>
public sealed class CloudsGen : Component
{
    private static readonly int WorldPos = ShaderValues.Id("CloudsWorldPos"),
        Height = ShaderValues.Id("CloudsHeight");

    /// <summary>
    /// The number of slices, and so of draws per frame; zero or less draws nothing.
    /// </summary>
    [Authored]
    public int CloudsResolution = 20;

    /// <summary>
    /// With 20 slices and a height of 10, they lie from 2.5 above the object to 2.25 below it, 0.25
    /// apart.
    /// </summary>
    [Authored]
    public float CloudsHeight;

    [Authored]
    public Material CloudsMaterial;

    [Authored]
    public bool ShadowCasting;

    public Mesh? CloudsMesh { get; set; }

    /// <summary>From the top down, over half of the height.</summary>
    public IEnumerable<Vector3> Slices =>
        Enumerable
            .Range(0, Math.Max(0, CloudsResolution))
            .Select(i => Transform.Position + Vector3.UnitY * CloudsHeight * (0.25f - 0.5f * i / CloudsResolution));

    protected override void OnFrame()
    {
        CloudsMaterial.Set(WorldPos, Transform.Position.Y);
        CloudsMaterial.Set(Height, CloudsHeight);
        // A mesh that was set goes before the renderer's own. With neither, only the material's
        // values are updated.
        if ((CloudsMesh ?? Get<MeshRenderer>()?.Mesh) is not { } mesh)
            return;
        // Scale, then rotation, then the shift to the slice: in another order, the shift itself
        // would be scaled or turned.
        var shape = Matrix4x4.CreateScale(Transform.LocalScale) * Matrix4x4.CreateFromQuaternion(Transform.Rotation);
        foreach (var at in Slices)
            Game.Current.Stage.Draw(mesh, shape * Matrix4x4.CreateTranslation(at), CloudsMaterial, castsShadow: ShadowCasting);
    }
}

/// <summary>Makes the table of colours that shades such clouds.</summary>
public sealed class GradientGen : Component
{
    [Authored]
    public Material CloudsMaterial;

    [Authored]
    public string TextureProperty = "";

    /// <summary>
    /// When off, later changes to the colours or the size show only after another call of
    /// GenerateLutTexture.
    /// </summary>
    [Authored]
    public bool RealtimeGeneration;

    /// <summary>Evenly spread, from left to right.</summary>
    [Authored]
    public List<Color> LutGradient = [Color.White];

    [Authored]
    public Vector2 LutTextureSize;

    public LutPicture? LutTexture { get; private set; }

    protected override void OnWake() => GenerateLutTexture();

    protected override void OnFrame()
    {
        if (RealtimeGeneration)
            GenerateLutTexture();
    }

    public LutPicture GenerateLutTexture()
    {
        int width = (int)LutTextureSize.X;
        LutTexture = new([.. Enumerable.Range(0, width).Select(x => ColorAt(x / (float)width))], (int)LutTextureSize.Y);
        CloudsMaterial.Set(ShaderValues.Id(TextureProperty), LutTexture);
        return LutTexture;
    }

    public void SaveTexture() => Game.Current.Data.Write("clouds-lut.png", GenerateLutTexture().ToPng());

    private Color ColorAt(float share)
    {
        // With three colours, a share of 0.75 gives place 1.5, an even mix of the second and
        // third. Shares stay below 1, so the upper index remains within the list.
        float place = share * (LutGradient.Count - 1);
        return Color.Mix(LutGradient[(int)place], LutGradient[(int)MathF.Ceiling(place)], place % 1);
    }
}

/// <summary>A picture whose columns have one colour each.</summary>
public sealed class LutPicture(Color[] columns, int height) : Picture
{
    public override Vector2 Size => new(columns.Length, height);
    public IReadOnlyList<Color> Columns => columns;

    public byte[] ToPng()
    {
        // A PNG row begins with its filter type, here 0 for none. The columns do not vary with
        // height, so this one row is written for each line.
        byte[] row = [0, .. columns.SelectMany(c => new[] { c.R, c.G, c.B, c.A }).Select(channel => (byte)MathF.Round(channel * 255))];
        using var pixels = new MemoryStream();
        // The packer has to be closed before the bytes are taken, as only then are the last of
        // them written. ToArray still works on the memory stream that this closes too.
        using (var packer = new ZLibStream(pixels, CompressionLevel.Optimal))
            for (int y = 0; y < height; y++)
                packer.Write(row);
        byte[] header = [.. BigEndian((uint)columns.Length), .. BigEndian((uint)height), 8, 6, 0, 0, 0]; // 8 bits each of RGBA
        return
        [
            0x89,
            .. "PNG\r\n\x1A\n"u8,
            .. Chunk([.. "IHDR"u8, .. header]),
            .. Chunk([.. "IDAT"u8, .. pixels.ToArray()]),
            .. Chunk([.. "IEND"u8]),
        ];
    }

    /// <summary>
    /// Expects the four letters of the type followed by the data. The checksum, the usual CRC-32,
    /// covers both, while the length counts the data alone: IEND has a length of 0.
    /// </summary>
    private static byte[] Chunk(byte[] named)
    {
        uint crc = ~0u;
        foreach (byte next in named)
        {
            crc ^= next;
            for (int bit = 0; bit < 8; bit++)
                crc = (crc >> 1) ^ ((crc & 1) * 0xEDB88320);
        }
        return [.. BigEndian((uint)named.Length - 4), .. named, .. BigEndian(~crc)];
    }

    private static byte[] BigEndian(uint value)
    {
        var bytes = new byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, value);
        return bytes;
    }
}

using Raylib_cs;

namespace Engine.Desktop;

internal static unsafe class WindowIcon
{
    /// <summary>The system chooses among the sizes.</summary>
    /// <param name="file">Content of an .ico file whose pictures are PNG files.</param>
    public static void Show(byte[] file)
    {
        if (OperatingSystem.IsMacOS())
            return; // programs have icons there, windows none
        var pictures = new Raylib_cs.Image[BitConverter.ToUInt16(file, 4)];
        for (int i = 0; i < pictures.Length; i++)
        {
            int entry = 6 + 16 * i,
                length = BitConverter.ToInt32(file, entry + 8),
                at = BitConverter.ToInt32(file, entry + 12);
            pictures[i] = Raylib.LoadImageFromMemory(".png", file[at..(at + length)]);
        }
        fixed (Raylib_cs.Image* first = pictures)
            Raylib.SetWindowIcons(first, pictures.Length);
        Array.ForEach(pictures, Raylib.UnloadImage);
    }
}

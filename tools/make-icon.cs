#:project ../src/Engine.Desktop

// The program's icon is the emblem of the loading screen without its wings. After a change of that picture, at the root:
// dotnet run tools/make-icon.cs
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

const string Badge = "content/interface/Loading/badge.svg",
    Icon = "src/App/Quillmoor.ico";
const int Left = 136,
    Side = 158; // where the emblem stands in that picture

var emblem = Regex.Replace(File.ReadAllText(Badge), "(?<=<svg[^>]*>).*?(?=<rect)", "", RegexOptions.Singleline);
using var svg = new SKSvg();
var picture = svg.FromSvg(emblem)!;
var files = new[] { 16, 24, 32, 48, 64, 128, 256 }.Select(size => (size, Draw(size))).ToArray();

using var icon = new BinaryWriter(File.Create(Icon));
icon.Write([0, 0, 1, 0, (byte)files.Length, 0]);
int at = 6 + 16 * files.Length;
foreach (var (size, file) in files)
{
    icon.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]); // 256 is written as 0
    icon.Write(file.Length);
    icon.Write(at);
    at += file.Length;
}
foreach (var (_, file) in files)
    icon.Write(file);

byte[] Draw(int size)
{
    using var surface = SKSurface.Create(new SKImageInfo(size, size));
    surface.Canvas.Scale((float)size / Side);
    surface.Canvas.Translate(-Left, 0);
    surface.Canvas.DrawPicture(picture);
    using var image = surface.Snapshot();
    return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
}

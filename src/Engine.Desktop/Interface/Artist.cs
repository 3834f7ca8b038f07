using System.Runtime.CompilerServices;
using SkiaSharp;
using Svg.Skia;

namespace Engine.Desktop;

/// <summary>Draws boxes and vector files into pixels, on any thread.</summary>
internal static class Artist
{
    /// <summary>The first picture costs a third of a second: better on another thread, while the game is being made.</summary>
    public static void WarmUp()
    {
        using var nothing = new MemoryStream(
            "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'><circle r='4'/></svg>"u8.ToArray()
        );
        Vector(nothing, 8, 8);
        RuntimeHelpers.RunClassConstructor(typeof(Letters).TypeHandle);
    }

    /// <summary>A white box that touches the picture's edges, or lies inside them by half its blur.</summary>
    public static Pixels Box(BoxPicture box, int width, int height) =>
        new(
            width,
            height,
            canvas =>
            {
                var shape = box.Shape;
                canvas.Scale(width / box.Size.X, height / box.Size.Y);
                using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
                // Within this share of the distance the blur has faded to less than what eight bits can show.
                if (shape.Blur > 0)
                    paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shape.Blur / 5);
                var edge = SKRect.Create(box.Margin, box.Margin, box.Size.X - 2 * box.Margin, box.Size.Y - 2 * box.Margin);
                using var outer = new SKRoundRect(edge, shape.Radius);
                if (shape.IsHole)
                {
                    using var around = new SKRoundRect(edge);
                    canvas.DrawRoundRectDifference(around, outer, paint);
                    return;
                }
                if (shape.Stroke <= 0)
                {
                    canvas.DrawRoundRect(outer, paint);
                    return;
                }
                edge.Inflate(-shape.Stroke, -shape.Stroke);
                using var inner = new SKRoundRect(edge, MathF.Max(0, shape.Radius - shape.Stroke));
                canvas.DrawRoundRectDifference(outer, inner, paint);
            }
        );

    /// <summary>A picture of the content, stretched to that size.</summary>
    public static Pixels Vector(Stream file, int width, int height)
    {
        using var svg = new SKSvg();
        var picture = svg.Load(file) ?? throw new FormatException("It is empty.");
        var bounds = picture.CullRect;
        if (bounds.Width <= 0 || bounds.Height <= 0)
            throw new FormatException("It has no size.");
        return new(
            width,
            height,
            canvas =>
            {
                canvas.Scale(width / bounds.Width, height / bounds.Height);
                canvas.Translate(-bounds.Left, -bounds.Top);
                canvas.DrawPicture(picture);
            }
        );
    }

    /// <summary>What nobody can overlook stands in for a picture that is missing.</summary>
    public static Pixels Missing(int width, int height) =>
        new(
            width,
            height,
            canvas =>
            {
                canvas.Clear(SKColors.Magenta);
                using var paint = new SKPaint { Color = SKColors.Black };
                const int checks = 4;
                for (int i = 0; i < checks * checks; i++)
                    if ((i / checks + i) % 2 == 0)
                        canvas.DrawRect(
                            i % checks * width / (float)checks,
                            i / checks * height / (float)checks,
                            width / (float)checks,
                            height / (float)checks,
                            paint
                        );
            }
        );
}

using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Tests;
using SkiaSharp;

namespace Engine.Desktop.Tests;

/// <summary>What a player would see, against pictures that somebody has looked at.</summary>
public sealed class PictureTests
{
    private const int Block = 6;

    // Another renderer changes the mean colour of 3 in 10,000 blocks by so much, a title that moved by one pixel of 27.
    private const int Visible = 24;
    private const double Tolerance = 0.001;

    /// <summary>Everything flat, at two sizes that hold no whole number of pixels for a unit.</summary>
    [Theory]
    [InlineData(375, 667)]
    [InlineData(810, 1000)]
    public void Flat_parts_look_as_they_should(int width, int height)
    {
        Assert.SkipUnless(VirtualDisplay.Ensure(out var display, out string reason), reason);
        using var screen = display;
        var size = new Vector2(width, height);
        using var test = new TestGame(o => o with { ScreenSize = size, ContentFolder = Folder("Content") });
        test.Game.Resources.Get<SceneObject>("Parts")!.Copy(Canvas.Create("Canvas").Transform);
        var drawn = Path.Combine(Path.GetTempPath(), $"parts-{width}x{height}.png");
        using (var window = new Window(test.Game, "Test", size))
        {
            test.Frames(2);
            window.Show();
            window.Save(drawn);
        }
        Assert.Contains("broken", Assert.Single(test.Errors));

        var known = Path.Combine(Folder("Pictures"), Path.GetFileName(drawn));
        double share = File.Exists(known) ? Difference(known, drawn) : 1;
        Assert.True(share <= Tolerance, $"{share:P2} of the picture looks different. If {drawn} is right, copy it to {known}.");
    }

    /// <summary>Whatever pops up is far smaller than a pixel in its first frames.</summary>
    [Fact]
    public void What_grows_out_of_nothing_can_be_drawn()
    {
        Assert.SkipUnless(VirtualDisplay.Ensure(out var display, out string reason), reason);
        using var screen = display;
        using var test = new TestGame(o => o with { ScreenSize = new(300, 500), ContentFolder = Folder("Content") });
        var canvas = Canvas.Create("Canvas");
        var parts = test.Game.Resources.Get<SceneObject>("Parts")!.Copy(canvas.Transform);
        var sign = Canvas.Create("Sign");
        var label = new SceneObject("Text", sign.Transform).Add<Label>();
        label.Text = "Full";
        using var window = new Window(test.Game, "Test", new(300, 500));
        foreach (float scale in (float[])[0, 0.001f, 0.01f, 0.1f])
        {
            (parts.Transform.LocalScale, label.FontSize) = (new(scale), 30 * scale);
            test.Frames(1);
            window.Show();
            test.Game.Background.Wait(); // pictures are made beside the frames
        }
        window.Show();
        Assert.Contains("broken", Assert.Single(test.Errors));
    }

    /// <summary>Two cards with the same airplane share one photograph, and the studio rests afterwards. A larger window gets a finer
    /// one, and no card is empty meanwhile.</summary>
    [Fact]
    public void A_portrait_is_taken_once_for_each_size_of_the_window()
    {
        Assert.SkipUnless(VirtualDisplay.Ensure(out var display, out string reason), reason);
        using var screen = display;
        using var test = new TestGame(o => o with { ScreenSize = new(300, 500), ContentFolder = Folder("Content") });
        var canvas = Canvas.Create("Canvas").Transform;
        var images = Enumerable.Range(0, 2).Select(_ => new SceneObject("Card", canvas).Add<Image>()).ToArray();
        foreach (var image in images)
        {
            image.RectTransform.SizeDelta = new(100); // 40 pixels
            image.Object.Add<Portrait>().Model = test.Game.Resources.Get<Model>("Cube");
        }
        using var window = new Window(test.Game, "Test", new(300, 500));
        Watch(10, () => true);
        var first = Taken(38);
        var file = Path.GetTempFileName();
        window.Save(file);
        using var picture = SKBitmap.Decode(file);
        File.Delete(file);
        Assert.True(picture.GetPixel(150, 250).Green > 150);
        Assert.Equal(SKColors.Black, picture.GetPixel(150, 225));

        test.Game.Screen.Resize(new(600, 1000));
        Watch(10, () => images[0].Picture == first); // the window may still be moving
        Watch(20, () => images[0].Picture is CameraPicture { IsDrawn: true } or CameraPicture { Before.IsDrawn: true });
        Taken(75);

        void Watch(int frames, Func<bool> holds)
        {
            for (int i = 0; i < frames; i++)
            {
                test.Game.Background.Wait();
                test.Frames(1);
                window.Show();
                Assert.True(holds(), $"not in frame {i}");
            }
        }

        Picture Taken(int pixels)
        {
            Assert.Equal(new(pixels), images[0].Picture!.Size);
            Assert.Same(images[0].Picture, images[1].Picture);
            Assert.Empty(Camera.All);
            return images[0].Picture!;
        }
    }

    private static string Folder(string name, [CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, name);

    /// <summary>The share of small blocks whose mean colour is visibly another.</summary>
    private static double Difference(string known, string drawn)
    {
        using SKBitmap a = Means(known),
            b = Means(drawn);
        if (a.Info.Size != b.Info.Size)
            return 1;
        int off = a
            .Pixels.Zip(b.Pixels)
            .Count(p =>
                Math.Max(
                    Math.Abs(p.First.Red - p.Second.Red),
                    Math.Max(Math.Abs(p.First.Green - p.Second.Green), Math.Abs(p.First.Blue - p.Second.Blue))
                ) > Visible
            );
        return (double)off / (a.Width * a.Height);
    }

    private static SKBitmap Means(string file)
    {
        using var picture = SKBitmap.Decode(file);
        var means = new SKBitmap(picture.Width / Block, picture.Height / Block);
        for (int y = 0; y < means.Height; y++)
        for (int x = 0; x < means.Width; x++)
        {
            var sum = Vector3.Zero;
            for (int i = 0; i < Block * Block; i++)
            {
                var c = picture.GetPixel(x * Block + i % Block, y * Block + i / Block);
                sum += new Vector3(c.Red, c.Green, c.Blue);
            }
            sum /= Block * Block;
            means.SetPixel(x, y, new((byte)sum.X, (byte)sum.Y, (byte)sum.Z));
        }
        return means;
    }
}

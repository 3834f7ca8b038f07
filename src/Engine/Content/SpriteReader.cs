/*
 * Takes a picture's size and border from the attributes of its root element and leaves the drawing
 * itself unread. Read reports a missing size or broken XML and returns a Sprite either way, after
 * broken XML one of size 100.
 */
using System.Globalization;
using System.Xml;

namespace Engine;

/// <summary>Size and borders of a picture, from the first element of its file.</summary>
internal static class SpriteReader
{
    internal static Sprite Read(ContentFile file, Resources resources)
    {
        try
        {
            using var reader = XmlReader.Create(file.FullPath, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            reader.MoveToContent();
            var box = Numbers(reader.GetAttribute("viewBox"));
            // Each side falls back alone: with viewBox "0 0 24 32" and only width="48", the size
            // is 48 by 32.
            float width = Length(reader.GetAttribute("width")) ?? (box.Length == 4 ? box[2] : 0),
                height = Length(reader.GetAttribute("height")) ?? (box.Length == 4 ? box[3] : 0);
            var border = Numbers(reader.GetAttribute("data-border"));
            if (width <= 0 || height <= 0)
                resources.Report(new(file.Shown, 1, 1, "The picture has no size: write width and height, or viewBox."));
            return new(file.Path, new(width, height), border.Length == 4 ? new(border) : new(border.FirstOrDefault()));
        }
        catch (XmlException e)
        {
            resources.Report(file.At(e));
            return new(file.Path, new(100), default);
        }
    }

    /// <summary>
    /// What cannot be read counts as 0 and is not dropped, so later numbers keep their places.
    /// </summary>
    private static float[] Numbers(string? text) =>
        (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(n => Length(n) ?? 0).ToArray();

    private static float? Length(string? text) =>
        float.TryParse(text?.Replace("px", ""), NumberStyles.Float, CultureInfo.InvariantCulture, out float length) ? length : null;
}

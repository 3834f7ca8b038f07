namespace Core.SaveService;

using System.Buffers;
using System.Globalization;
using System.Text;

/// <summary>Where one record after another becomes text. It keeps its room, so a save leaves nothing behind but its file.</summary>
internal sealed class SaveText() : TextWriter(CultureInfo.InvariantCulture)
{
    private static readonly UTF8Encoding Utf8 = new(false, throwOnInvalidBytes: true);

    private readonly ArrayBufferWriter<char> _letters = new();
    private readonly ArrayBufferWriter<byte> _bytes = new();

    public override Encoding Encoding => Utf8;

    public void Clear() => _letters.ResetWrittenCount();

    public override void Write(char value) => _letters.Write([value]);

    public override void Write(string? value) => _letters.Write(value.AsSpan());

    public override void Write(char[] buffer, int index, int count) => _letters.Write(buffer.AsSpan(index, count));

    /// <summary>Good until the next call.</summary>
    public ReadOnlySpan<byte> ToUtf8()
    {
        _bytes.ResetWrittenCount();
        Utf8.GetBytes(_letters.WrittenSpan, _bytes);
        return _bytes.WrittenSpan;
    }

    public override string ToString() => new(_letters.WrittenSpan);
}

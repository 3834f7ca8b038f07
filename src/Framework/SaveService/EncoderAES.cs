namespace Core.SaveService;

using System.Buffers.Text;
using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

/// <summary>Texts as Base64 of their cipher and back. Can be used from any thread.</summary>
public sealed class EncoderAES(byte[] key, byte[] vector)
{
    /// <summary>A damaged cipher decrypts to nonsense; a piece of that is no text.</summary>
    private static readonly UTF8Encoding Strict = new(false, throwOnInvalidBytes: true);

    public string Encrypt(string text) => Convert.ToBase64String(Encrypt(Strict.GetBytes(text)));

    public string Decrypt(string text) => Strict.GetString(Decrypt(Convert.FromBase64String(text)));

    public byte[] Encrypt(byte[] bytes)
    {
        using var aes = Create();
        return aes.EncryptCbc(bytes, vector);
    }

    /// <summary>What <see cref="Encrypt(string)"/> does, from UTF-8 to UTF-8, without the copies in between.</summary>
    public byte[] EncryptToBase64(ReadOnlySpan<byte> text)
    {
        using var aes = Create();
        var file = new byte[Base64.GetMaxEncodedToUtf8Length(aes.GetCiphertextLengthCbc(text.Length))];
        Base64.EncodeToUtf8InPlace(file, aes.EncryptCbc(text, vector, file), out _);
        return file;
    }

    public byte[] Decrypt(byte[] bytes)
    {
        using var aes = Create();
        return aes.DecryptCbc(bytes, vector);
    }

    private Aes Create()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }

    /// <summary>False for a text that is no cipher, or a damaged one.</summary>
    public bool TryToDecrypt(string? text, [NotNullWhen(true)] out string? result)
    {
        result = null;
        if (string.IsNullOrEmpty(text) || text.Length % 4 != 0 || text.AsSpan().ContainsAny(" \t\r\n"))
            return false;
        try
        {
            result = Decrypt(text);
            return true;
        }
        catch (Exception e) when (e is FormatException or CryptographicException or DecoderFallbackException)
        {
            Log.Warning("Can't parse save data: " + (text.Length > 64 ? $"{text[..64]}... ({text.Length} letters)" : text));
            return false;
        }
    }
}

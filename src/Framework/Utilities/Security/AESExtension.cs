namespace Core.Utilities.Security;

using System.Security.Cryptography;
using System.Text;

/// <summary>The key that this program's files are written with. Whoever changes it cannot read older ones.</summary>
public sealed class SecuritySettings : Asset
{
    /// <summary>32 letters.</summary>
    [Authored]
    public string Key = "";

    /// <summary>16 letters.</summary>
    [Authored]
    public string Vector = "";
}

/// <summary>Keeps texts from being read or changed in passing. The same text always gives the same cipher.</summary>
public static class AESExtension
{
    private static (byte[] Key, byte[] Vector)? _secret;

    /// <summary>Once, on the main thread; the calls below may then come from any.</summary>
    /// <exception cref="ArgumentException">Key or vector has the wrong length.</exception>
    public static void Configure(SecuritySettings settings) =>
        _secret = (Encoding.UTF8.GetBytes(settings.Key), Encoding.UTF8.GetBytes(settings.Vector)) is ({ Length: 32 }, { Length: 16 }) secret
            ? secret
            : throw new ArgumentException("The security settings need a key of 32 letters and a vector of 16.");

    public static string Encrypt(string plainText)
    {
        using var aes = CreateCipher(out var vector);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), vector));
    }

    public static string? Decrypt(string? cipherText)
    {
        if (string.IsNullOrEmpty(cipherText))
        {
            Log.Error("Input string is null or empty");
            return cipherText;
        }
        using var aes = CreateCipher(out var vector);
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(cipherText), vector));
    }

    /// <param name="result">The text itself when it cannot be decrypted.</param>
    public static bool TryToDecrypt(string? cipherText, out string? result)
    {
        try
        {
            result = Decrypt(cipherText);
            return result != null;
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            result = cipherText;
            return false;
        }
    }

    private static Aes CreateCipher(out byte[] vector)
    {
        var secret =
            _secret ?? throw new InvalidOperationException("There is no key yet: the utilities package sets it while the program starts.");
        var aes = Aes.Create();
        (aes.Key, vector) = (secret.Key, secret.Vector);
        return aes;
    }
}

/*
 * Turns text into lowercase hex digests with MD5 or SHA-256, and draws random strings; a raw nonce
 * from GenerateRandomString can go into GenerateSHA256NonceFromRawNonce for its digest.
 */
namespace Core.Utilities.Security;

using System.Security.Cryptography;
using System.Text;

public static class CoreMD5
{
    public static string ComputeMD5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));
}

/// <summary>Texts that nobody can guess, and their digests.</summary>
public static class GenerateStrings
{
    /// <summary>
    /// There are 64 characters, so each one drawn adds 6 random bits: 32 of them carry 192.
    /// </summary>
    private const string Alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";

    public static string GenerateRandomString(int length) =>
        length < 1
            ? throw new ArgumentException("Expected nonce to have positive length")
            : RandomNumberGenerator.GetString(Alphabet, length);

    public static string GenerateSHA256NonceFromRawNonce(string rawNonce) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(rawNonce)));
}

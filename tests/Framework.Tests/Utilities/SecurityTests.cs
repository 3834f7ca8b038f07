/*
 * Checks the text encryption and the reading of token claims. AESExtension is configured
 * statically, so the constructor sets key and vector before each test; the test game collects the
 * errors that unreadable tokens leave.
 */
namespace Core.Tests.Utilities;

using Core.Utilities.JWT;
using Core.Utilities.Security;
using Engine.Tests;

public sealed class SecurityTests : IDisposable
{
    private readonly TestGame _test = new();

    public SecurityTests() => AESExtension.Configure(new() { Key = "0123456789abcdef0123456789ABCDEF", Vector = "0123456789abcdef" });

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("{\"coins\":12}")]
    [InlineData("Привет, ✈")]
    public void What_was_encrypted_comes_back(string text)
    {
        var cipher = AESExtension.Encrypt(text);
        // Key and vector are fixed, so equal texts give equal ciphers.
        Assert.Equal(cipher, AESExtension.Encrypt(text));
        Assert.True(AESExtension.TryToDecrypt(cipher, out var back));
        Assert.Equal(text, back);
    }

    [Theory]
    [InlineData("no cipher at all")]
    [InlineData("c29tZXRoaW5nIGVsc2U=")]
    public void What_cannot_be_decrypted_stays_as_it_is(string text)
    {
        Assert.False(AESExtension.TryToDecrypt(text, out var back));
        // A failed decryption hands back its input unchanged, so the caller has a text either way.
        Assert.Equal(text, back);
    }

    [Fact]
    public void Tokens_show_their_claims()
    {
        // {"user_id":"né","exp":86400} takes both letters of the web's alphabet and no padding
        var claims = Convert.ToBase64String("{\"user_id\":\"n\u00e9?>\",\"exp\":86400}"u8).TrimEnd('=').Replace('+', '-').Replace('/', '_');
        var payload = $"head.{claims}.sign".DecodePayload();
        Assert.Equal(("né?>", 86400d), (payload!.UserID, payload.ExpirationTimeSeconds));
        // The percent sign is not Base64, and the next token has two parts where three are needed.
        // Both give null and together two logged errors; the readable token adds none.
        Assert.Null("head.%.sign".DecodePayload());
        Assert.Null("one.two".DecodePayload());
        Assert.Equal(2, _test.Errors.Count);
    }
}

namespace Core.SaveService.Installer;

using Core.Api.SaveService;

/// <summary>The key that saves are written with. Whoever changes it takes the players' saves away.</summary>
public sealed class EncodingSetting : Asset, IEncodingSettings
{
    /// <summary>32 bytes.</summary>
    [Authored]
    public byte[] encryptionKeys = [];

    /// <summary>16 bytes.</summary>
    [Authored]
    public byte[] encryptionVector = [];

    public byte[] EncryptionKeys => encryptionKeys;
    public byte[] EncryptionVector => encryptionVector;
}

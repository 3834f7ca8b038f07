namespace Quillmoor.Scripts;

/// <summary>Advertisements that the player watches. There are none yet.</summary>
public sealed class AdvertisingModel
{
    /// <summary>One covers the whole screen.</summary>
    public bool IsAdvertisingActive => false;
}

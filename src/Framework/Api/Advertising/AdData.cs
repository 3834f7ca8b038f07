namespace Core.Api.Advertising.Base;

using Core.Api.TessalySDK.Ads;

/// <summary>An ad on the whole screen.</summary>
public sealed class AdData
{
    public AdTypeEnum AdType;

    /// <summary>The place of the game that asked for it.</summary>
    public string? PlacementId;

    /// <summary>Where it came from, as the network says.</summary>
    public string? Origin;
}

/*
 * Names the kinds of advert and the places for a banner, and defines advertising parameters whose
 * DelegateList is empty in the null version.
 */
namespace Core.Api.TessalySDK.Ads;

public enum AdTypeEnum
{
    None,
    Inter,
    RV,
    Banner,
}

public enum AdBannerPosition
{
    Top,
    TopLeft,
    TopRight,
    Center,
    Bottom,
    BottomLeft,
    BottomRight,
}

public interface IAdvertisingParameters
{
    string[] DelegateList { get; }
}

public sealed class NullAdvertisingParameters : IAdvertisingParameters
{
    public string[] DelegateList { get; } = [];
}

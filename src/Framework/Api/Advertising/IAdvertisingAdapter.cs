namespace Core.Api.Advertising.Adapter;

using Core.Api.Advertising.Base;

/// <summary>The service's way to the ad networks.</summary>
public interface IAdvertisingAdapter : IAds;

public sealed class NullAdvertisingAdapter : NullAds, IAdvertisingAdapter;

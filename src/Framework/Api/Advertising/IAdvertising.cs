/*
 * Gives the ad service a type of its own; its null version inherits all its behaviour from
 * NullAds.
 */
namespace Core.Api.Advertising;

using Core.Api.Advertising.Base;

/// <summary>Shows ads.</summary>
public interface IAdvertising : IAds;

public sealed class NullAdvertisingService : NullAds, IAdvertising;

namespace Core.Api.TessalySDK.IAP;

using Platform.Store;

/// <summary>One thing that a purchase grants.</summary>
public sealed class Payload
{
    public string? Type;
    public string? Subtype;
    public string? Data;
    public double Quantity;
}

/// <summary>A product as the backend describes it.</summary>
public sealed class ProductItem
{
    public string? Id;
    public bool Enable;
    public int OrderId;
    public List<Payload>? Payloads;
    public string? BundleId;
    public string? StringId1;
    public string? StringId2;
    public string? StringDiscount;
    public ProductType ProductType;
}

public sealed class ProductSettings
{
    public string? Id;
}

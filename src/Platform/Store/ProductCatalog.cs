namespace Platform.Store;

using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>The list of products that comes with the game.</summary>
public static class ProductCatalog
{
    private static readonly JsonSerializerOptions Form = new() { IncludeFields = true, Converters = { new JsonStringEnumConverter() } };

    /// <summary>The valid ones: those with an id.</summary>
    public static List<ProductCatalogItem> Load() =>
        JsonSerializer
            .Deserialize<List<ProductCatalogItem>>(Game.Current.Resources.Get<string>(nameof(ProductCatalog)) ?? "[]", Form)!
            .FindAll(product => !string.IsNullOrWhiteSpace(product.Id));
}

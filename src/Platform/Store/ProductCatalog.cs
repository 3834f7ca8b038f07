namespace Platform.Store;

using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>The list of products that comes with the game.</summary>
public static class ProductCatalog
{
    /// <summary>The valid ones: those with an id.</summary>
    public static List<ProductCatalogItem> Load() =>
        JsonSerializer
            .Deserialize(Game.Current.Resources.Get<string>(nameof(ProductCatalog)) ?? "[]", CatalogJson.Default.ListProductCatalogItem)!
            .FindAll(product => !string.IsNullOrWhiteSpace(product.Id));
}

/// <summary>The build writes the reader, so that the start need not make one.</summary>
[JsonSourceGenerationOptions(IncludeFields = true, UseStringEnumConverter = true)]
[JsonSerializable(typeof(List<ProductCatalogItem>))]
internal sealed partial class CatalogJson : JsonSerializerContext;

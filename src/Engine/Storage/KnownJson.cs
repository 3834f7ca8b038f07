using System.Text.Json.Serialization;

namespace Engine;

/// <summary>The JSON that every start reads. The build writes its readers: making them at run time takes a tenth of a second.</summary>
[JsonSourceGenerationOptions(PropertyNameCaseInsensitive = true, WriteIndented = true)]
[JsonSerializable(typeof(Language[]), TypeInfoPropertyName = "Languages")]
[JsonSerializable(typeof(Dictionary<string, string>), TypeInfoPropertyName = "Values")]
[JsonSerializable(typeof(Dictionary<string, Dictionary<string, string>>), TypeInfoPropertyName = "Terms")]
internal sealed partial class KnownJson : JsonSerializerContext;

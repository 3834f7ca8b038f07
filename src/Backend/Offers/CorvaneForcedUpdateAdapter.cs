/*
 * Requests the forced-update record once per Initialize call, converts it to the game's own type
 * and keeps it in ForcedUpdateData. The private classes mirror the JSON and are used for nothing
 * else.
 */
namespace Core.CorvaneProvider;

using Core.Api.ForcedUpdate.Adapter;
using global::ForcedUpdate.Data;

/// <summary>Asks which version of the game may still run.</summary>
public sealed class CorvaneForcedUpdateAdapter : IForcedUpdateAdapter
{
    private const string GetForceUpdate = "/config/v2/built-in/forced-update";

    [Inject]
    public ILogService LogService { get; set; }

    public ForcedUpdateData? ForcedUpdateData { get; private set; }

    public async Task<bool> Initialize()
    {
        var response = await CorvaneWebRequestBuilder.Get(GetForceUpdate);
        // Without a body there is nothing to convert; the property keeps its earlier value.
        if (response.BodyString == "")
            return false;
        try
        {
            // Read is used rather than TryRead because both outcomes matter: broken JSON ends with
            // false, while a null record is converted to a disabled update and ends with true.
            ForcedUpdateData = Convert(CorvaneJson.Read<CorvaneForcedUpdateData>(response.BodyString));
        }
        catch (JsonException e)
        {
            LogService.LogError($"Error while deserializing. Error: {e}");
            return false;
        }
        return true;
    }

    private ForcedUpdateData Convert(CorvaneForcedUpdateData? data)
    {
        // A version that cannot be parsed becomes null and the rest of the record is still used.
        if (data?.Content is { } content)
            return new(
                content.IsDisabled,
                Version.TryParse(content.UpdateVersionString, out var version) ? version : null,
                content.PopupId,
                content.Message
            );
        LogService.LogWarning($"Corvane forced update {(data == null ? "data" : "content")} is null");
        // Missing data must not stop the game, so the update is reported as disabled.
        return new(isDisabled: true, new(0, 0), "", "");
    }

    private sealed class CorvaneForcedUpdateData
    {
        public ForcedUpdateContentData? Content;
    }

    private sealed class ForcedUpdateContentData
    {
        public bool IsDisabled;

        [JsonProperty("version")]
        public string UpdateVersionString = "";

        [JsonProperty("popup")]
        public string PopupId = "";
        public string Message = "";
    }
}

namespace ForcedUpdate.Data;

/// <summary>What the backend demands.</summary>
public sealed class ForcedUpdateData(bool isDisabled, Version? updateVersion, string popupId, string message)
{
    public bool IsDisabled { get; } = isDisabled;

    /// <summary>The lowest that may run.</summary>
    public Version? UpdateVersion { get; } = updateVersion;

    public string PopupId { get; } = popupId;
    public string Message { get; } = message;
}

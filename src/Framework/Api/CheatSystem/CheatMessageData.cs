namespace Core.Api.CheatSystem;

public enum CheatMessageTypes
{
    /// <summary>Hides the entry.</summary>
    None,
    Info,
    Warning,
    Error,
}

/// <summary>What a message entry shows; the text may hold tags.</summary>
public sealed record CheatMessageData(CheatMessageTypes MessageType = CheatMessageTypes.None, string Message = "")
{
    public CheatMessageTypes MessageType { get; set; } = MessageType;
    public string Message { get; set; } = Message;
}

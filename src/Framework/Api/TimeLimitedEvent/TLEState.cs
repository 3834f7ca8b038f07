namespace Core.Api.TimeLimitedEvent.Enum;

public enum TLEState
{
    None,

    /// <summary>Before the start.</summary>
    PreProccess,
    Ongoing,

    /// <summary>Over, but not yet cleared away.</summary>
    PostProccess,
}

namespace Core.Api.TimeLimitedOffer.Enum;

public enum TLOState
{
    None,

    /// <summary>Before the start.</summary>
    PreProccess,
    Ongoing,

    /// <summary>Over, but not yet cleared away.</summary>
    PostProccess,
}

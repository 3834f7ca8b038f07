namespace Core.Api.TimeLimitedOffer.Settings;

public interface ITLOSettings
{
    /// <summary>Minutes of real time between two looks.</summary>
    byte CheckerInterval { get; }

    /// <summary>False: the first content seen under a key stays, whatever comes later.</summary>
    bool UpdateTLOCustomData { get; }
}

public sealed class NullTLOSettings : ITLOSettings
{
    public byte CheckerInterval => (byte)0;

    public bool UpdateTLOCustomData => false;
}

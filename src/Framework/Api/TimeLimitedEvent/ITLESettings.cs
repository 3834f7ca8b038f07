namespace Core.Api.TimeLimitedEvent.Settings;

public interface ITLESettings
{
    /// <summary>Minutes of real time between two looks.</summary>
    byte CheckerInterval { get; }

    /// <summary>False: the first content seen under a key stays, whatever comes later.</summary>
    bool UpdateTLECustomData { get; }
}

public sealed class NullTLESettings : ITLESettings
{
    public byte CheckerInterval => (byte)0;

    public bool UpdateTLECustomData => false;
}

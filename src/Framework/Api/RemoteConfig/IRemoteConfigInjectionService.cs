namespace core.api.Runtime.RemoteConfig.InjectionConfigService;

using static Core.Api.Injection.NullObject;

/// <summary>Fills the fields of a receiver that are marked with <see cref="InjectConfigAttribute"/>.</summary>
public interface IRemoteConfigInjectionService
{
    void InjectConfigs(IConfigReceiver receiver);
}

public interface IConfigReceiver
{
    void OnAllConfigsResolved();
}

public interface IConfigReceiver<T> : IConfigReceiver
{
    void OnConfigResolved(T config);
}

/// <param name="configKey">Of the remote configuration.</param>
/// <param name="configType">What its JSON is read as; none: the field's own type.</param>
/// <param name="linkedMethod">Called after the field is set, with nothing or with the value.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InjectConfigAttribute(string configKey, Type? configType = null, string? linkedMethod = null) : Attribute
{
    public string ConfigKey { get; } = configKey;
    public Type? ConfigType { get; } = configType;
    public string? LinkedMethod { get; } = linkedMethod;
}

public sealed class NullRemoteConfigInjectionService : IRemoteConfigInjectionService
{
    public void InjectConfigs(IConfigReceiver receiver) => Warn(this);
}

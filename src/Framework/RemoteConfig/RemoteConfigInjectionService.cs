/*
 * Walks the fields of a receiver by reflection, and for each one with InjectConfigAttribute
 * fetches the text of its key and deserializes it. A value that could be read goes into the field
 * first, then to the typed OnConfigResolved, then to the linked method, so both find the field
 * already set. OnAllConfigsResolved closes the pass.
 */
namespace Quillmoor.Scripts.RemoteConfigs;

using System.Reflection;
using Container;
using global::Core.Api.LogService;
using global::Core.Api.RemoteConfig;
using global::core.api.Runtime.RemoteConfig.InjectionConfigService;
using Newtonsoft.Json;

/// <summary>Reads remote values into the marked fields of a receiver and tells it of each.</summary>
public sealed class RemoteConfigInjectionService : IRemoteConfigInjectionService
{
    private const string ErrorMethodInvokeMsg =
        "Invoke method should have 0 or 1 argument, if argument exists, type should be equal to resolve type.";

    /// <summary>
    /// Reflection leaves out the private fields and methods of a base class, so a mark on such a
    /// field has no effect.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IRemoteConfigService RemoteConfigService { get; set; }

    /// <summary>What has no value, or one that cannot be read, stays as it is.</summary>
    public void InjectConfigs(IConfigReceiver receiver)
    {
        foreach (var field in receiver.GetType().GetFields(Own))
            if (field.GetCustomAttribute<InjectConfigAttribute>() is { } mark)
                Inject(receiver, field, mark);
        receiver.OnAllConfigsResolved();
    }

    private void Inject(IConfigReceiver receiver, FieldInfo field, InjectConfigAttribute mark)
    {
        // The type named in the mark wins over the field's own, and its value must then fit the
        // field, or SetValue throws.
        var type = mark.ConfigType ?? field.FieldType;
        if (Read(mark.ConfigKey, type) is not { } value)
            return;
        field.SetValue(receiver, value);
        var listener = typeof(IConfigReceiver<>).MakeGenericType(type);
        if (listener.IsInstanceOfType(receiver))
            Call(listener.GetMethod(nameof(IConfigReceiver<>.OnConfigResolved))!, receiver, value);
        if (mark.LinkedMethod != null)
            CallLinked(receiver, mark.LinkedMethod, type, value);
    }

    private object? Read(string key, Type type)
    {
        // Without a storage callback a stored file is not loaded; what the device has is used
        // instead.
        if (!RemoteConfigService.TryGetConfig<string>(key, out var text, out _))
        {
            LogService.LogError("RemoteLoader => IRemoteConfigService can't fetch: " + key);
            return null;
        }
        try
        {
            return JsonConvert.DeserializeObject(text ?? "", type);
        }
        catch (JsonException e)
        {
            LogService.LogError($"The config {key} cannot be read as {type.Name}: {e.Message}");
            return null;
        }
    }

    private static void CallLinked(IConfigReceiver receiver, string name, Type type, object value)
    {
        // With overloads the first match counts. A wrong name throws out of InjectConfigs, so
        // later fields and OnAllConfigsResolved are not reached.
        var method =
            receiver.GetType().GetMethods(Own).FirstOrDefault(m => m.Name == name)
            ?? throw new MissingMethodException(receiver.GetType().Name, name);
        // A single parameter must have exactly the type that was read; a base class or interface
        // of it is refused.
        var parameters = method.GetParameters();
        if (parameters.Length == 0)
            Call(method, receiver);
        else if (parameters.Length == 1 && parameters[0].ParameterType == type)
            Call(method, receiver, value);
        else
            throw new InvalidOperationException(ErrorMethodInvokeMsg);
    }

    /// <summary>
    /// An exception from the receiver comes out as itself, not inside a TargetInvocationException.
    /// </summary>
    private static void Call(MethodInfo method, object receiver, params object[] arguments) =>
        method.Invoke(receiver, BindingFlags.DoNotWrapExceptions, null, arguments, null);
}

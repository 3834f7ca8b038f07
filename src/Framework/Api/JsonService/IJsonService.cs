namespace Core.Api.JsonService;

using static Core.Api.Injection.NullObject;

public interface IJsonService
{
    string? Serialization<T>(T value);
    Task<string?> SerializationAsync<T>(T value);
    T? Deserialization<T>(string text);
    Task<T?> DeserializationAsync<T>(string text);
    bool TrySerialization<T>(T value, out string? text);
    Task<(bool Success, string? Text)> TrySerializationAsync<T>(T value);
    Task<(bool Success, T? Value)> TryDeserializationAsync<T>(string text);
    bool TryDeserialization<T>(string text, out T? value);
}

public sealed class NullJsonService : IJsonService
{
    public string? Serialization<T>(T value) => Warn<string?>(this, default);

    public Task<string?> SerializationAsync<T>(T value) => Warn(this, Task.FromResult<string?>(default));

    public T? Deserialization<T>(string text) => Warn<T?>(this, default);

    public Task<T?> DeserializationAsync<T>(string text) => Warn(this, Task.FromResult<T?>(default));

    public bool TrySerialization<T>(T value, out string? text)
    {
        text = default;
        return Warn(this, false);
    }

    public Task<(bool Success, string? Text)> TrySerializationAsync<T>(T value) =>
        Warn(this, Task.FromResult<(bool Success, string? Text)>(default));

    public Task<(bool Success, T? Value)> TryDeserializationAsync<T>(string text) =>
        Warn(this, Task.FromResult<(bool Success, T? Value)>(default));

    public bool TryDeserialization<T>(string text, out T? value)
    {
        value = default;
        return Warn(this, false);
    }
}

namespace Core.JsonService.Runtime.Services
{
    public interface IJsonReader
    {
        T? Read<T>(string json);
        bool TryRead<T>(string json, out T? result);
        Task<T?> ReadAsync<T>(string json);
        Task<(bool Success, T? Result)> TryReadAsync<T>(string json);
    }

    public interface IJsonWriter
    {
        string? Write<T>(T value);
        Task<string?> WriteAsync<T>(T value);
        bool TryWrite<T>(T value, out string? json);
        Task<(bool Success, string? Json)> TryWriteAsync<T>(T value);
    }
}

namespace core.api.Runtime.JsonService
{
    using Core.JsonService.Runtime.Services;
    using static Core.Api.Injection.NullObject;

    public sealed class NullJsonReader : IJsonReader
    {
        public T? Read<T>(string json) => Warn<T?>(this, default);

        public bool TryRead<T>(string json, out T? result)
        {
            result = default;
            return Warn(this, false);
        }

        public Task<T?> ReadAsync<T>(string json) => Warn(this, Task.FromResult<T?>(default));

        public Task<(bool Success, T? Result)> TryReadAsync<T>(string json) => Warn(this, Task.FromResult((false, default(T?))));
    }

    public sealed class NullJsonWriter : IJsonWriter
    {
        public string? Write<T>(T value) => Warn<string?>(this, null);

        public Task<string?> WriteAsync<T>(T value) => Warn(this, Task.FromResult<string?>(null));

        public bool TryWrite<T>(T value, out string? json)
        {
            json = null;
            return Warn(this, false);
        }

        public Task<(bool Success, string? Json)> TryWriteAsync<T>(T value) => Warn(this, Task.FromResult((false, (string?)null)));
    }
}

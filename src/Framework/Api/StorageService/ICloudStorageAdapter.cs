namespace Core.Api.StorageService.Adapter;

/// <summary>One place where such files can lie.</summary>
public interface ICloudStorageAdapter : ICloudFiles;

public sealed class NullCloudStorageAdapter : NullCloudFiles, ICloudStorageAdapter;

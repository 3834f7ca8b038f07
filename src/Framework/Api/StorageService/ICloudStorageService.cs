namespace Core.Api.StorageService;

/// <summary>Files in the cloud, wherever they lie.</summary>
public interface ICloudStorageService : ICloudFiles;

public sealed class NullCloudStorageService : NullCloudFiles, ICloudStorageService;

/*
 * Defines how to ask for free, used and total space by storage type, and how to show or close the
 * low-space popup. The null version answers the yes-or-no checks with room, so callers that depend
 * on them go on, and it drops event handlers, so none of them is ever called.
 */
namespace Core.Api.LocalStorageService;

using static Core.Api.Injection.NullObject;

public enum StorageType
{
    Internal,
    External,
}

/// <summary>Room on the device, in bytes.</summary>
public interface ILocalStorageService
{
    event Action<StorageType, long> OnLowStorageSpace;
    event Action OnPopupClosed;
    bool IsExternalStorageDetected { get; }
    StorageType GameDataStorageType { get; }
    bool IsLocalSpaceAvailable();
    bool IsLocalSpaceAvailable(StorageType storageType);
    long GetAvailableSpace(StorageType storageType);
    long GetBusySpace(StorageType storageType);
    long GetTotalSpace(StorageType storageType);
    void ShowLowSpacePopup();
    void CloseLowSpacePopup();
}

/// <summary>Takes it that there is room.</summary>
public sealed class NullLocalStorageService : ILocalStorageService
{
    public event Action<StorageType, long> OnLowStorageSpace
    {
        add { }
        remove { }
    }

    public event Action OnPopupClosed
    {
        add { }
        remove { }
    }

    public bool IsExternalStorageDetected => false;

    /// <summary>
    /// The zero member of the enum, so Internal.
    /// </summary>
    public StorageType GameDataStorageType => default;

    public bool IsLocalSpaceAvailable() => Warn(this, true);

    public bool IsLocalSpaceAvailable(StorageType storageType) => Warn(this, true);

    /// <summary>
    /// A marker and no size: -1 lies below any amount asked for, so ask IsLocalSpaceAvailable
    /// whether there is room instead of comparing this number.
    /// </summary>
    public long GetAvailableSpace(StorageType storageType) => Warn(this, -1L);

    public long GetBusySpace(StorageType storageType) => Warn(this, -1L);

    public long GetTotalSpace(StorageType storageType) => Warn(this, -1L);

    public void ShowLowSpacePopup() => Warn(this);

    public void CloseLowSpacePopup() => Warn(this);
}

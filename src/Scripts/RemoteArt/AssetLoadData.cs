namespace Quillmoor.Scripts.Models;

/// <summary>How far one group of art has come.</summary>
public sealed class AssetLoadData
{
    private const int MAX_RETRY_COUNT = 5;

    public bool SizeChecked { get; private set; }
    public bool LoadStarted { get; private set; }

    /// <summary>It is on the device.</summary>
    public bool IsSuccess { get; private set; }

    /// <summary>The last try has ended, well or badly.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Bytes; -1 when none are missing.</summary>
    public long ToDownload { get; private set; } = -1;
    public long Downloaded { get; set; } = -1;
    public int RetryCount { get; set; }
    public Routine? Coroutine { get; set; }

    public bool CanRetry => RetryCount < MAX_RETRY_COUNT;
    public bool HasFailed => IsReady && !IsSuccess;

    public void SetSize(long size) => (SizeChecked, ToDownload) = (true, size == 0 ? ToDownload : size);

    public void Begin() => (LoadStarted, IsReady, Downloaded) = (true, false, 0);

    public void Success() => (Downloaded, IsSuccess, IsReady) = (ToDownload, true, true);

    public void Fail() => (IsSuccess, IsReady) = (false, true);

    /// <summary>It still counts as begun, or the progress would show all done while it waits.</summary>
    public void Retry()
    {
        Begin();
        RetryCount++;
    }

    public void ResetDownloadState()
    {
        Coroutine?.Stop();
        (LoadStarted, IsSuccess, IsReady, RetryCount, Downloaded) = (false, false, false, 0, -1);
    }
}

namespace Core.Api.DailyRewardService;

using Core.Api.DailyRewardService.Data;
using static Core.Api.Injection.NullObject;

public interface IDailyRewardService
{
    bool IsInitialized { get; }
    bool IsEnable { get; }
    event Action<bool> OnInitialized;
    event Action<bool> OnDailyRewardEnabled;
    event Action OnNewRewardAvailable;
    event Action<bool> OnMultiplierActive;
    void SetActiveDailyRewardKey(string key);
    void SetEnableDailyReward(bool state);
    bool CanShowDailyReward();
    bool CanShowDailyRewardOnStart();
    List<MilestoneRewardData>? GetMilestoneRewards();
    bool TryGetDailyRewardData(out DailyRewardData? data);
    bool TryGetDailyRewardData(string key, out DailyRewardData? data);
    int GetActiveDayIndex();
    void SetRewardReceived();
    TimeSpan GetTimeToNextDay();
    bool IsRewardReceived();
    void SetMultiplierAdsDisplayed();
    bool IsMultiplierActive();
    bool CanShowMultiplier();

    /// <param name="useLocal">The device's clock, not the server's.</param>
    void SetUseLocalTime(bool useLocal);
    string GetUsingTimeType();
    Task<bool> TryFetch();
}

/// <summary>Where the calendars come from.</summary>
public interface IDailyRewardAdapter
{
    Dictionary<string, DailyRewardData> DailyRewardData { get; }
    Task<bool> TryFetch();
    bool TryGetDailyRewardData(string key, out DailyRewardData? data);
}

public sealed class NullDailyRewardService : IDailyRewardService
{
    public bool IsInitialized => false;

    public bool IsEnable => false;

    public event Action<bool> OnInitialized
    {
        add { }
        remove { }
    }

    public event Action<bool> OnDailyRewardEnabled
    {
        add { }
        remove { }
    }

    public event Action OnNewRewardAvailable
    {
        add { }
        remove { }
    }

    public event Action<bool> OnMultiplierActive
    {
        add { }
        remove { }
    }

    public void SetActiveDailyRewardKey(string key) => Warn(this);

    public void SetEnableDailyReward(bool state) => Warn(this);

    public bool CanShowDailyReward() => Warn(this, false);

    public bool CanShowDailyRewardOnStart() => Warn(this, false);

    public List<MilestoneRewardData>? GetMilestoneRewards() => Warn<List<MilestoneRewardData>?>(this, default);

    public bool TryGetDailyRewardData(out DailyRewardData? data)
    {
        data = default;
        return Warn(this, false);
    }

    public bool TryGetDailyRewardData(string key, out DailyRewardData? data)
    {
        data = default;
        return Warn(this, false);
    }

    public int GetActiveDayIndex() => Warn(this, 0);

    public void SetRewardReceived() => Warn(this);

    public TimeSpan GetTimeToNextDay() => Warn<TimeSpan>(this, default);

    public bool IsRewardReceived() => Warn(this, false);

    public void SetMultiplierAdsDisplayed() => Warn(this);

    public bool IsMultiplierActive() => Warn(this, false);

    public bool CanShowMultiplier() => Warn(this, false);

    public void SetUseLocalTime(bool useLocal) => Warn(this);

    public string GetUsingTimeType() => Warn(this, "");

    public Task<bool> TryFetch() => Task.FromResult(false);
}

public sealed class NullDailyRewardAdapter : IDailyRewardAdapter
{
    public Dictionary<string, DailyRewardData> DailyRewardData { get; } = [];

    public Task<bool> TryFetch() => Warn(this, Task.FromResult<bool>(false));

    public bool TryGetDailyRewardData(string key, out DailyRewardData? data)
    {
        data = default;
        return Warn(this, false);
    }
}

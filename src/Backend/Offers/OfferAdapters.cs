/*
 * Fetches popups for returning players, daily rewards and piggy banks from the remote
 * configuration and turns them into the framework's data. Each adapter's TryFetch goes through the
 * shared FetchAll, where null means that the fetch brought nothing and an empty list still counts
 * as success. Popups and daily rewards are then held in memory, so their TryGet lookups find
 * nothing before a TryFetch has filled them. Piggy banks are not held: they are filtered,
 * converted, sorted and handed straight to the caller.
 */
namespace Core.CorvaneProvider;

using Core.Api.DailyRewardService;
using Core.Api.DailyRewardService.Data;
using Core.Api.PiggyBank;
using Core.Api.PiggyBank.Remote;
using Core.Api.WelcomeBackService;
using Core.Api.WelcomeBackService.Data;

/// <summary>Reads all configurations of one kind for a service of the framework.</summary>
public abstract class CorvaneListAdapter<T>(ConfigType type, string ifNone)
{
    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IRemoteConfigService RemoteConfigService { get; set; }

    /// <summary>
    /// Only null logs the warning, and the adapters turn it into a failed fetch; an empty list
    /// passes without a word.
    /// </summary>
    protected async Task<List<ConfigResult<T>>?> FetchAll()
    {
        var configs = await RemoteConfigService.GetConfigsByType<T>(type, CancellationToken.None, uint.MaxValue);
        if (configs == null)
            LogService.LogWarning(ifNone);
        return configs;
    }
}

/// <summary>The popups for players who come back, their rewards linked to the catalogue.</summary>
public sealed class CorvaneWelcomeBackAdapter()
    : CorvaneListAdapter<WelcomeBackPopupData>(ConfigType.Popup, "[Welcome Back Adapter] Has no any welcome popups from the Corvane"),
        IWelcomeBackAdapter
{
    /// <summary>
    /// Merged over fetches and not cleared: a key missing from a later answer keeps its old popup,
    /// and a key that comes again is replaced in its old position.
    /// </summary>
    private readonly OrderedDictionary<string, WelcomeBackPopupData> _cachedConfigs = [];

    [Inject]
    public IRemoteIAPService RemoteIAPService { get; set; }

    /// <summary>
    /// Builds a new list on each access. Adding to it does not reach the cache, but the popups in
    /// it are the cached objects themselves.
    /// </summary>
    public List<WelcomeBackPopupData> PopupData => [.. _cachedConfigs.Values];

    public bool TryGetPopupData(string key, out WelcomeBackPopupData? data) => _cachedConfigs.TryGetValue(key, out data);

    public async Task<bool> TryFetch()
    {
        var configs = await FetchAll();
        foreach (var (key, popup, _) in configs ?? [])
            if (popup == null)
                LogService.LogError("WelcomeBackPopupData is null or empty");
            else
                Keep(key, popup);
        return configs != null;
    }

    /// <summary>
    /// Rewards that are null or no ProductContent are dropped, and a missing list becomes an empty
    /// one, so the linking below can run over whatever is left. The catalogue is asked only here,
    /// so a reward gets its entity at fetch time.
    /// </summary>
    private void Keep(string key, WelcomeBackPopupData popup)
    {
        popup.Id = key;
        popup.Rewards = [.. popup.Rewards?.OfType<ProductContent>() ?? []];
        popup.Rewards.ForEach(reward => reward.EntityData = RemoteIAPService.GetEntity(reward.Id));
        _cachedConfigs[key] = popup;
    }
}

public sealed class CorvaneDailyRewardAdapter()
    : CorvaneListAdapter<DailyRewardData>(ConfigType.DailyReward, "[Daily Reward Adapter] Has no any daily reward from the Corvane"),
        IDailyRewardAdapter
{
    public Dictionary<string, DailyRewardData> DailyRewardData { get; } = [];

    public bool TryGetDailyRewardData(string key, out DailyRewardData? data) => DailyRewardData.TryGetValue(key, out data);

    public async Task<bool> TryFetch()
    {
        if (await FetchAll() is not { } configs)
            return false;
        // Cleared only once a new list is there, so a failed fetch leaves the last rewards in use.
        DailyRewardData.Clear();
        // Of two entries with the same key the first is kept, unlike the popups, where the last
        // one wins.
        foreach (var (key, data, _) in configs)
            if (data != null)
                DailyRewardData.TryAdd(key, data);
        return true;
    }
}

public sealed class PiggyBankRemoteData
{
    public int Order;
    public bool Disabled;
    public int CountdownTimer;
    public string? ExpirationType;
    public int PurchaseMilestone;
    public int TimerMilestone;
    public int[] Milestones = [];
    public PiggyBankRemoteDataAIP IAP = new();
}

public sealed class PiggyBankRemoteDataAIP
{
    public string AppleStoreId = "";
    public string GoogleStoreId = "";
}

public sealed class CorvanePiggyBankAdapter()
    : CorvaneListAdapter<PiggyBankRemoteData>(ConfigType.PiggyBank, "[Piggy Bank Adapter] Has no any piggy banks from the Corvane"),
        IPiggyBankAdapter
{
    public async Task<(bool Success, PiggyBankData Data)> TryFetch()
    {
        if (await FetchAll() is not { } configs)
            return (false, new());
        // The demand for at least one milestone guards the clamp in RemoteDataToBaseData: for an
        // empty array its upper bound would be -1, below the lower bound of 0, and Math.Clamp
        // would throw. Banks with equal Order keep the order in which they came.
        var sound = configs.Where(config => config.Result is { Disabled: false, Milestones: [_, ..], IAP: not null });
        return (true, new([.. sound.Select(config => RemoteDataToBaseData(config.Key, config.Result!)).OrderBy(bank => bank.Order)]));
    }

    private static PiggyBankItem RemoteDataToBaseData(string key, PiggyBankRemoteData bank)
    {
        // Pulls an index into the array: with three milestones, 5 becomes 2 and -1 becomes 0.
        byte Milestone(int index) => (byte)Math.Clamp(index, 0, bank.Milestones.Length - 1);
        // Only the exact text "resetMilestone" chooses ResetMilestone; null and any other text
        // give ResetStreak.
        return new(
            key,
            bank.Order,
            (ushort)bank.CountdownTimer,
            [.. bank.Milestones.Select(amount => (ulong)amount)],
            bank.ExpirationType == "resetMilestone" ? ExpirationType.ResetMilestone : ExpirationType.ResetStreak,
            Milestone(bank.PurchaseMilestone),
            Milestone(bank.TimerMilestone),
            new(bank.IAP.GoogleStoreId)
        );
    }
}

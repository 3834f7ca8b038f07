/*
 * Moves an upgradable item through its purchase, its constructions and its levels, keeping nearly
 * all progress in the bound save record. SetData and SetRanksInfoData supply the tables first,
 * because SetUpgradableSaveData cuts the record to fit them. A timed rank runs from Upgrade
 * through BuildingTick, which ends in Ready, to FinishConstruction, which grants it; levels are
 * granted at once by UpgradeLevel. UpgradeStatus says whether a level or a rank comes next, and
 * events are raised after the record has changed.
 */
namespace Quillmoor.Scripts;

/// <summary>Anything that players upgrade: in ranks, which may have to be built, and in small levels between them.
/// This part holds its state and the steps that change it; whoever calls a step has taken the money.</summary>
public partial class UpgradableData : IBuildingTimerDataProvider, IUpgradeTimeProvider, IAnalyticsTransaction
{
    [Authored]
    protected string? _name;

    [Authored]
    protected eUpgradeType _upgradeType = eUpgradeType.ByTimer;

    private string? _description;
    private int _ranksLimit;
    /// <summary>
    /// The last flag lives only from SkipConstruction to the Ready event that reports it.
    /// </summary>
    private bool _isAvailableFromStart,
        _useLevelSystem,
        _lastConstructionSkippedByHC;
    /// <summary>
    /// The type a fresh record starts with; the present one is in SaveData.
    /// </summary>
    private ePurchaseType _purchaseType;
    /// <summary>
    /// The kind of step just finished, for listeners: by the time they are told, UpgradeStatus may
    /// already name the next one. It is not saved.
    /// </summary>
    private eUpgradeStatus _lastUpgradeStatus;
    /// <summary>
    /// Seconds before the managers' percentage, which TimeBuilding adds.
    /// </summary>
    private float _timeBuilding;
    /// <summary>
    /// Index 0 belongs to rank 1.
    /// </summary>
    private int[] _levelsPerRank = [];
    private UpgradableSaveData? _saveData;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    /// <summary>With whether the wait was skipped for hard currency.</summary>
    public GameEvent<eUpgradeState, bool> OnUpgradeStateChanged { get; } = new();
    public GameEvent OnLevelUpgraded { get; } = new();

    /// <summary>After every level and rank.</summary>
    public GameEvent<UpgradableData> OnUpgraded { get; } = new();

    /// <summary>What is written before a record is bound gets lost.</summary>
    public UpgradableSaveData SaveData => _saveData ?? new();

    public virtual string Name => LocalizationModel.GetLocale(_name ?? "");
    public virtual string Description => LocalizationModel.GetLocale(_description ?? "");
    public virtual ePurchaseType PurchaseType => SaveData.PurchaseType;
    public virtual eUpgradeState UpgradeState => SaveData.UpgradeState;
    public virtual int CurrentRank => SaveData.CurrentRank;
    public virtual string? TransactionId
    {
        get => SaveData.TransactionId;
        set => SaveData.TransactionId = value;
    }
    public virtual float CurrentTimeBuilding
    {
        get => SaveData.CurrentTimeBuilding;
        set => SaveData.CurrentTimeBuilding = value;
    }
    public eUpgradeType UpgradeType => _upgradeType;
    public eUpgradeStatus UpgradeStatus => SaveData.UpgradeStatus;
    public eUpgradeStatus LastUpgradeStatus => _lastUpgradeStatus;
    public int CurrentLevelProgress => SaveData.CurrentLevelProgress;

    /// <summary>The highest rank; 0 when there is no end.</summary>
    public int Ranks => _ranksLimit;
    public bool IsAvailableFromStart => _isAvailableFromStart;
    public bool UseLevelSystem => _useLevelSystem;
    public bool IsMaxRank => _ranksLimit != 0 && CurrentRank >= _ranksLimit;
    /// <summary>
    /// With a table of 5 and 8, ranks 0 and 1 give 5, rank 2 gives 8, and a rank past the table
    /// gives 0.
    /// </summary>
    public int LevelsForNextRank => IsMaxRank ? 0 : _levelsPerRank.ElementAtOrDefault(Math.Max(0, CurrentRank - 1));
    /// <summary>
    /// Also true when the rank has no levels, since 0 &gt;= 0; the rank is then the next step.
    /// </summary>
    public bool IsMaxLevelProgress => CurrentLevelProgress >= LevelsForNextRank;
    public float Normalized => _ranksLimit == 0 ? 0 : (float)CurrentRank / _ranksLimit;

    /// <summary>
    /// Rank 0 asks for index -1, which ElementAtOrDefault answers with 0.
    /// </summary>
    public int GetLevelsForRank(int rank) => rank == _ranksLimit ? 0 : _levelsPerRank.ElementAtOrDefault(rank - 1);

    // ---- tables and saves

    /// <summary>Comes first: it forgets all advantages.</summary>
    public void SetData(
        string name,
        int ranksLimit,
        string description,
        bool isAvailableFromStart,
        ePurchaseType purchaseType,
        float buildTime,
        bool useLevelSystem
    )
    {
        (_name, _description, _ranksLimit, _timeBuilding) = (name, description, ranksLimit, buildTime);
        (_isAvailableFromStart, _purchaseType, _useLevelSystem) = (isAvailableFromStart, purchaseType, useLevelSystem);
        // Adding keeps the first formula of an advantage, so without clearing, newly loaded tables
        // would not replace the old ones.
        _upgradeAdvantages.Clear();
        _levelUpgradeAdvantages.Clear();
        _debuffs.Clear();
    }

    public void SetRanksInfoData(int[]? levelsPerRank, float[]? rankMultipliers) =>
        (_levelsPerRank, _rankMultipliers) = (levelsPerRank ?? [], rankMultipliers ?? []);

    /// <summary>A record that has come further than the tables reach is cut back.</summary>
    public void SetUpgradableSaveData(UpgradableSaveData saveData)
    {
        // The record is kept, not copied: every later step writes into the caller's object.
        _saveData = saveData;
        // With no limit, Math.Min would push every rank down to 0.
        if (_ranksLimit != 0)
            saveData.CurrentRank = Math.Min(saveData.CurrentRank, _ranksLimit);
        // Comes after the rank is cut, because the count of levels depends on it. With a limit of
        // 5, a record at rank 7 and level 3 ends at rank 5 and level 0.
        saveData.CurrentLevelProgress = Math.Min(saveData.CurrentLevelProgress, LevelsForNextRank);
    }

    public virtual void SetDefaultValues()
    {
        var save = SaveData;
        EndConstruction();
        save.PurchaseType = _purchaseType;
        save.CurrentRank = _isAvailableFromStart ? 1 : 0;
        save.CurrentLevelProgress = 0;
        // Needs the rank set above, from which LevelsForNextRank is read.
        if (_useLevelSystem)
            save.UpgradeStatus = LevelsForNextRank == 0 ? eUpgradeStatus.Rank : eUpgradeStatus.Level;
    }

    /// <summary>With no level left to buy, the rank comes next, whatever an older table let the record say.</summary>
    public void CheckStartExtendedUpgradeSystem()
    {
        // While levels are left to buy, the status in the record stands.
        if (!_useLevelSystem || IsMaxRank || !IsMaxLevelProgress)
            return;
        SaveData.UpgradeStatus = eUpgradeStatus.Rank;
        SaveData.CurrentLevelProgress = LevelsForNextRank;
    }

    public void SetUpgradeStatus(eUpgradeStatus status) => SaveData.UpgradeStatus = status;

    /// <summary>
    /// Writes the state alone: the timer stays as it is and no event is raised.
    /// </summary>
    public void SetUpgradeState(eUpgradeState state) => SaveData.UpgradeState = state;

    // ---- constructions

    public virtual void SetLocked() => SaveData.PurchaseType = ePurchaseType.Locked;

    public virtual void SetAvailable() => SaveData.PurchaseType = ePurchaseType.AvailableToPurchase;

    public virtual void SetBuilding() => BeginBuilding(TimeBuilding);

    /// <summary>
    /// Replaces the stored build time as well, and starts the timer without the managers'
    /// percentage.
    /// </summary>
    public virtual void SetTutorialBuilding(int buildingTime) => BeginBuilding(_timeBuilding = buildingTime);

    public virtual void SetPurchased()
    {
        // A rank already reached is kept; only 0 is lifted to 1.
        SaveData.CurrentRank = Math.Max(1, SaveData.CurrentRank);
        SaveData.PurchaseType = ePurchaseType.Purchased;
        EndConstruction();
        OnUpgradeStateChanged.Raise(eUpgradeState.Finished, false);
    }

    /// <summary>
    /// Call it only while a construction runs, as a tick with no time left raises Ready again. With
    /// 0.5 seconds left, a tick of 1 gives -0.5, which is then set to 0.
    /// </summary>
    public virtual void BuildingTick(float deltaTime)
    {
        var save = SaveData;
        save.CurrentTimeBuilding -= deltaTime;
        if (save.CurrentTimeBuilding > 0)
            return;
        SetTimer(eUpgradeState.Ready, 0);
        OnUpgradeStateChanged.Raise(eUpgradeState.Ready, _lastConstructionSkippedByHC);
        _lastConstructionSkippedByHC = false;
    }

    public virtual void SkipConstruction()
    {
        // Has to be set before the tick, which passes it on with the event and clears it.
        _lastConstructionSkippedByHC = true;
        // Taking off all the time that is left ends in Ready; FinishConstruction is still needed
        // to grant the rank.
        BuildingTick(CurrentTimeBuilding);
    }

    public virtual void FinishConstruction()
    {
        // A new building got rank 1 when it was begun, so going through OnUpgradeReady would lift
        // it to 2.
        if (PurchaseType == ePurchaseType.Building)
            SetPurchased();
        else
            OnUpgradeReady();
    }

    private void BeginBuilding(float seconds)
    {
        SaveData.CurrentRank = 1;
        SaveData.PurchaseType = ePurchaseType.Building;
        SetTimer(eUpgradeState.InProgress, seconds);
    }

    private void EndConstruction()
    {
        // The price has been paid, so the next one may ask for goods again.
        SaveData.SkipResources = false;
        SetTimer(eUpgradeState.Finished, 0);
    }

    /// <summary>
    /// Time left and total start equal, which puts progress at 1 - 60 / 60 = 0 for a minute's work.
    /// Callers raise the event.
    /// </summary>
    private void SetTimer(eUpgradeState state, float seconds)
    {
        var save = SaveData;
        (save.UpgradeState, save.CurrentTimeBuilding, save.TotalTimeBuilding) = (state, seconds, seconds);
    }

    // ---- ranks and levels

    /// <summary>Begins the next rank. Ask <see cref="IsMaxRank"/> first.</summary>
    public virtual void Upgrade()
    {
        if (IsMaxRank)
            throw new InvalidOperationException("Unable to upgrade, current level is maximum");
        // With a timer the rank stays as it is until FinishConstruction; any other type grants it
        // here.
        if (_upgradeType == eUpgradeType.ByTimer)
            SetTimer(eUpgradeState.InProgress, UpgradeTime);
        else
            OnUpgradeReady();
        OnUpgradeStateChanged.Raise(UpgradeState, false);
    }

    /// <summary>The new rank is there.</summary>
    public virtual void OnUpgradeReady()
    {
        var save = SaveData;
        if (PurchaseType is ePurchaseType.Purchased or ePurchaseType.Building)
            save.CurrentRank++;
        EndConstruction();
        // Runs between the new rank and the new status, because the calculation by steps reads
        // both.
        OnUpgradePropertiesCalculations();
        _lastUpgradeStatus = eUpgradeStatus.Rank;
        if (_useLevelSystem && !IsMaxRank)
        {
            // A rank without levels leaves the status at Rank, so the next rank can follow
            // directly.
            if (LevelsForNextRank > 0)
                save.UpgradeStatus = eUpgradeStatus.Level;
            save.CurrentLevelProgress = 0;
        }
        TellRank();
    }

    public void UpgradeLevel()
    {
        if (IsMaxLevelProgress)
            return;
        SaveData.CurrentLevelProgress++;
        // Must come before the status changes below, or the last level would be worked out with
        // the rank formula.
        OnUpgradePropertiesCalculations();
        _lastUpgradeStatus = eUpgradeStatus.Level;
        if (IsMaxLevelProgress)
            SaveData.UpgradeStatus = eUpgradeStatus.Rank;
        OnUpgraded.Raise(this);
        OnLevelUpgraded.Raise();
    }

    /// <summary>
    /// Needs a limit above 0, which becomes the rank. The steps between are not walked;
    /// FullRecalculateAdvantage can give the values they lead to.
    /// </summary>
    public void UpgradeToMaxRank()
    {
        SaveData.CurrentRank = _ranksLimit;
        SaveData.PurchaseType = ePurchaseType.Purchased;
        SetTimer(eUpgradeState.Finished, 0);
        TellRank();
    }

    /// <summary>Brings derived values one step on. <see cref="UpgradeStatus"/> still says which step that was.</summary>
    public virtual void OnUpgradePropertiesCalculations() { }

    private void TellRank()
    {
        OnUpgraded.Raise(this);
        OnUpgradeStateChanged.Raise(eUpgradeState.Finished, false);
    }
}

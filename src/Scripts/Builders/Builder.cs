namespace Quillmoor.Scripts;

using Newtonsoft.Json;

public enum eBuilderStatus
{
    Free = 0,
    Build = 1,

    /// <summary>Done, until the player collects it.</summary>
    Waiting = 2,
    Cooldown = 3,
    ReadyToReset = 4,
}

/// <summary>Works on one construction at a time. Two with the same id are the same.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class Builder : IUniqIdProvider, IEquatable<Builder>
{
    [JsonProperty]
    private BuilderTypes _type = BuilderTypes.Permanent;

    [JsonProperty]
    private float _rentTimeLeft;

    [JsonProperty]
    private long _cooldownEndTime;

    [JsonProperty]
    private eBuilderStatus _builderStatus;

    [JsonProperty]
    private string _targetUniqID = "";
    private IBuilderUser? _targetTimer;

    public Builder() { }

    public Builder(BuilderRentInfo info)
        : this(info.Type, info.Name, info.RentalTime * 3600) { }

    public Builder(BuilderTypes type, string uniqID, float rentTimeLeft) => (_type, UniqID, _rentTimeLeft) = (type, uniqID, rentTimeLeft);

    [JsonProperty]
    public string UniqID { get; private set; } = "";
    public BuilderTypes Type => _type;

    /// <summary>Seconds.</summary>
    public float RentTimeLeft => _rentTimeLeft;
    public float CooldownLeft => _cooldownEndTime - TimeManager.CurrentTimeStamp;
    public bool Busy => _builderStatus is eBuilderStatus.Build or eBuilderStatus.Waiting;
    public bool Free => _builderStatus == eBuilderStatus.Free;
    public bool OnCooldown => _builderStatus == eBuilderStatus.Cooldown;
    public eBuilderStatus BuilderStatus => _builderStatus;
    public string TargetID => _targetUniqID;

    /// <summary>Not saved: the start finds it again by <see cref="TargetID"/>.</summary>
    public IBuilderUser? Target => _targetTimer;

    public void SetBuildTarget<T>(T target)
        where T : IBuilderUser => (_builderStatus, _targetTimer, _targetUniqID) = (eBuilderStatus.Build, target, target.UniqID);

    /// <summary>He is free again.</summary>
    public void ReleaseTarget() => (_builderStatus, _targetTimer, _targetUniqID) = (eBuilderStatus.Free, null, "");

    public void UpdateBuildProgress()
    {
        if (!Busy || _targetTimer is not { CurrentTimeBuilding: <= 0 } target)
            return;
        if (target.UpgradeState == eUpgradeState.Ready)
            _builderStatus = eBuilderStatus.Waiting;
        else if (target.UpgradeState == eUpgradeState.Finished)
            ReleaseTarget();
    }

    /// <returns>Seconds of the rent that are left.</returns>
    public float UpdateRentTime(float delta)
    {
        if (_type != BuilderTypes.Permanent && _rentTimeLeft > 0)
            _rentTimeLeft -= delta;
        if (OnCooldown && CooldownLeft < 1)
            _builderStatus = eBuilderStatus.ReadyToReset;
        return _rentTimeLeft;
    }

    public void TrtySetCooldown(float time) =>
        (_builderStatus, _cooldownEndTime) = (eBuilderStatus.Cooldown, TimeManager.CurrentTimeStamp + (long)time);

    /// <summary>A rest that began while the clock was ahead is no longer than any other.</summary>
    /// <param name="time">Seconds of a whole one.</param>
    public void LimitCooldown(float time) => _cooldownEndTime = Math.Min(_cooldownEndTime, TimeManager.CurrentTimeStamp + (long)time);

    public void SetBuilderStatus(eBuilderStatus status) => _builderStatus = status;

    public bool Equals(Builder? other) => UniqID == other?.UniqID;

    public override bool Equals(object? other) => Equals(other as Builder);

    public override int GetHashCode() => UniqID.GetHashCode();

    public static bool operator ==(Builder? left, Builder? right) => Equals(left, right);

    public static bool operator !=(Builder? left, Builder? right) => !Equals(left, right);
}

/// <summary>All builders that the player has hired.</summary>
public sealed class BuildersSaveData
{
    public const string SaveKeyConst = "BuildersSaveData";

    public HashSet<Builder> allBuilders = [];

    /// <summary>How often each was bought.</summary>
    public Dictionary<string, int> buildersBuyCounter = [];
}

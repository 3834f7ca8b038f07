namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core;

public enum eDebuffType
{
    undefined = 0,

    [LinkedType(typeof(TlmGateNegativeImpact))]
    TlmGateNegativeImpact = 1,
}

/// <summary>What one kind of debuff changes.</summary>
public sealed record DebuffData(eDebuffType Type, List<AdvantageModeratorInfo> Info);

/// <summary>The factor on one advantage, by the debuff's level.</summary>
public sealed record AdvantageModeratorInfo(eFacilityAdvantage Advantage, Formula MultiplierFormula);

/// <summary>One effect of a running debuff.</summary>
public sealed class AdvantageModerator(eFacilityAdvantage advantage, Formula adjustFormula, int level)
{
    private readonly eFacilityAdvantage _advantage = advantage;
    private int _level = level;

    public void SetLevel(int level) => _level = level;

    public float AdjustValue(float current, eFacilityAdvantage advantage) =>
        advantage == _advantage && _level >= 1 ? adjustFormula.GetValueFloat(_level) * current : current;
}

/// <summary>A handicap on something that can be upgraded.</summary>
public interface IDebuff
{
    eDebuffType Type { get; }
    int Level { get; }
    List<AdvantageModerator> AdvantageModerators { get; }

    void InitDebuff(UpgradableData target, DebuffData data, int level);

    void Activate();

    void Update(int level);

    void Release();
}

/// <summary>Multiplies advantages of its target while it is active.</summary>
public abstract class ADebuff<T> : IDebuff
    where T : UpgradableData
{
    private int _level;

    /// <summary>None when it was put on something of another kind.</summary>
    public T? Target { get; private set; }
    public DebuffData Data { get; private set; } = new(eDebuffType.undefined, []);
    public virtual eDebuffType Type => Data.Type;
    public virtual int Level => _level;
    public virtual List<AdvantageModerator> AdvantageModerators { get; } = [];

    public virtual void InitDebuff(UpgradableData target, DebuffData data, int level) =>
        (Target, Data, _level) = (target as T, data, level);

    public virtual void Activate()
    {
        AdvantageModerators.Clear();
        AdvantageModerators.AddRange(Data.Info.Select(info => new AdvantageModerator(info.Advantage, info.MultiplierFormula, _level)));
    }

    public virtual void Update(int level)
    {
        _level = level;
        AdvantageModerators.ForEach(moderator => moderator.SetLevel(level));
    }

    public virtual void Release() => AdvantageModerators.Clear();
}

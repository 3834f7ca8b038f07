namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>All that a building has at one level.</summary>
public sealed class ObjectsEvolutionLevelData
{
    [Authored]
    public List<Transform> Transforms = [];
}

/// <summary>A building that grows: what a new level lacks is pressed flat, what it brings pops up, the rest stands still.</summary>
public sealed class ObjectsEvolutionTweenedController : Component
{
    private const float Speed = 0.5f;

    /// <summary>From level 0 on.</summary>
    [Authored]
    private List<ObjectsEvolutionLevelData> _levelsObjects = [];

    public int CurrentLevel { get; private set; }
    public int MaxLevel => _levelsObjects.Count - 1;

    private List<Transform> Shown => _levelsObjects.ElementAtOrDefault(CurrentLevel)?.Transforms ?? [];

    public void Init(int startLevel)
    {
        CurrentLevel = Clamp(startLevel);
        foreach (var part in _levelsObjects.SelectMany(level => level.Transforms))
            part.Object.IsActive = Shown.Contains(part);
    }

    public void UpdateLevel(int newLevel)
    {
        var before = Shown;
        CurrentLevel = Clamp(newLevel);
        foreach (var gone in before.Except(Shown))
            Run(gone.SetActiveWithScale(false, 0, 0, Speed));
        foreach (var added in Shown.Except(before))
            Run(added.SetActiveWithScale(true, 0, 0, Speed));
    }

    private int Clamp(int level) => Math.Max(0, Math.Min(level, MaxLevel));
}

/// <summary>A building whose animator follows an airport's rank.</summary>
public sealed class ObjectsEvolutionAnimatedController : Component
{
    private static readonly int UPGRADE_LEVEL = Animator.Hash("UpgradeLevel");

    [Authored]
    private SceneObject _disabledObjectView,
        _enabledObjectView;

    [Authored]
    private Animator? _targetObjectAnimator;

    protected override void OnStart()
    {
        _disabledObjectView.IsActive = false;
        Run(InstantUpdate());
    }

    private IEnumerator<Wait> InstantUpdate()
    {
        yield return Wait.Frame; // its owner names the rank first
        _targetObjectAnimator?.FastForward();
    }

    public void UpdateLevel(AirportUpgradable airport)
    {
        int level = Math.Max(0, airport.CurrentRank);
        _targetObjectAnimator?.Set(UPGRADE_LEVEL, level);
        _enabledObjectView.IsActive = level >= 1 && airport.PurchaseType == ePurchaseType.Purchased;
    }
}

namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Something that an island has from one rank on, and what lets it appear.</summary>
public abstract class LevelSet<T> : LevelSet
    where T : Component
{
    [Authored]
    public T Animator;

    public override bool IsNull() => Animator.Alive() == null;
}

/// <summary>A runway; it takes the place of the one before.</summary>
public sealed class LevelAnimationSet : LevelSet<Animator>;

public sealed class RoadsAnimationSet : LevelSet<AirportViewRoadsAnimator>;

public sealed class LevelEnvironmentSet : LevelSet<AirportViewEnvironmentAnimator>;

public sealed class AnimatorLevels : SetList<LevelAnimationSet>;

public sealed class RoadsLevels : SetList<RoadsAnimationSet>;

public sealed class TransformLevels : SetList<LevelEnvironmentSet>;

/// <summary>A road of an island, which unrolls behind its builders.</summary>
public sealed class AirportViewRoadsAnimator : Component
{
    private const string BuildState = "RoadsBuild";
    private const float BuildersStay = 1; // seconds after the work

    [Authored]
    private Animator _roadsAnimator;

    [Authored]
    private List<SceneObject> _builders = [];

    /// <returns>Seconds that it takes.</returns>
    public float Build()
    {
        Object.IsActive = true;
        _roadsAnimator.Play(BuildState);
        _roadsAnimator.Advance(0);
        float seconds = _roadsAnimator.GetState().Seconds;
        new Sequence(this).Wait(seconds + BuildersStay).Call(HideBuilders);
        return seconds;
    }

    public void PlayInstantly()
    {
        Object.IsActive = true;
        _roadsAnimator.FastForward();
        HideBuilders();
    }

    public void HideBuilders() => _builders.ForEach(builder => builder.IsActive = false);
}

/// <summary>Lets the things below it drop in from above, a few at a time.</summary>
public sealed class AirportViewEnvironmentAnimator : Component
{
    private const int ItemParts = 8;
    private const float ItemsPackDelay = 0.3f,
        TimeToSpawnItem = 0.5f,
        TimeToSpawnShadow = 0.15f,
        ObjectHeightOffset = 4;

    /// <returns>Seconds that it usually takes.</returns>
    public float StartSpawnAnimation()
    {
        Object.IsActive = true;
        int stack = Math.Max(1, Transform.Children.Count / ItemParts);
        foreach (var (i, item) in Transform.Children.Index())
        {
            var (place, size) = (item.LocalPosition, item.LocalScale);
            (item.LocalPosition, item.LocalScale) = (place + ObjectHeightOffset * Vector3.UnitY, Vector3.Zero);
            new Sequence(item)
                .Wait(i / stack * ItemsPackDelay)
                .Append(item.MoveLocalTo(place, TimeToSpawnItem).With(Ease.InQuad))
                .Join(item.ScaleTo(size, TimeToSpawnItem).With(Ease.Linear));
        }
        return ItemParts * ItemsPackDelay + TimeToSpawnItem + TimeToSpawnShadow;
    }
}

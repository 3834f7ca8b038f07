/*
 * Draws the levels of the trophy road and the one pointer that they share. SetData has to come
 * first, because it gives an item its level, its full experience and the pointer. SetTrophyRewards
 * then makes the tiles, and SetProgress, called on each item with the same data, marks a level as
 * reached, next or still to come. Only an item whose level is the player's takes the pointer to
 * itself and writes the total experience on it.
 */
namespace Quillmoor.Scripts.UI.Trophy;

using System.Numerics;
using Quillmoor.Scripts.Common;

/// <param name="ExperienceFillValue">How far the player is on the way to the next level, 0 to 1.</param>
public readonly record struct TrophyRoadExperienceData(int CurrentLevel, long CurrentLevelExperience, float ExperienceFillValue);

/// <summary>A level of the trophy road. While it is the player's, the pointer climbs the line above it.</summary>
public class TrophyRoadItem : Component
{
    [Authored]
    private RectTransform _pointerLine,
        _pointerRoot;

    /// <summary>
    /// The same pointer is handed to the other items too, and is null until SetData has run.
    /// </summary>
    private TrophyExperiencePointer _experiencePointer = null!;

    [Authored]
    protected Label LevelLabel { get; private set; }
    protected int Level { get; private set; }

    /// <summary>All that it took to get here.</summary>
    protected long FullExperience { get; private set; }

    /// <summary>
    /// FullExperience is summed here and then kept: for level 4 it is the steps to levels 2, 3 and
    /// 4, and for level 1 it is 0. It follows a changed formula only when SetData is called again.
    /// </summary>
    public virtual void SetData(int level, TrophyExperiencePointer experiencePointer, GlobalExperienceModel globalExperienceModel)
    {
        (Level, _experiencePointer, FullExperience) = (level, experiencePointer, globalExperienceModel.GetLevelFullExperience(level));
        LevelLabel.Text = $"{level}";
    }

    /// <param name="onComplete">When the pointer has climbed.</param>
    public virtual void SetProgress(TrophyRoadExperienceData data, bool withAnimation, Action? onComplete)
    {
        if (data.CurrentLevel != Level)
            return;
        _experiencePointer.SetToPosition(
            _pointerRoot,
            (Math.Clamp(data.ExperienceFillValue, 0, 1) - 0.5f) * _pointerLine.Size.Y,
            withAnimation,
            onComplete
        );
        // Shows the total and not the part within the level: 600 to get here and 50 since then
        // make 650.
        _experiencePointer.SetExperienceText((FullExperience + data.CurrentLevelExperience).ToIdleFormat(2, 1));
    }
}

/// <summary>A level with the way up to it, and what it brings.</summary>
public sealed class TrophyRoadUnlockableItem : TrophyRoadItem
{
    private const float FillAnimationTime = 0.5f;

    [Authored]
    private TrophyRewardItem _rewardItemPrefab;

    [Authored]
    private RectTransform _rewardsRoot;

    [Authored]
    private Image _progressFill;

    [Authored]
    private Label _levelExperienceText;

    [Authored]
    private SceneObject _reachedContainer,
        _nextContainer;

    [Authored]
    private Color _reachedColor;

    /// <summary>
    /// In the order in which LevelRewards.Of yields them, so that a place always means the same
    /// tile.
    /// </summary>
    private readonly List<TrophyRewardItem> _rewardItems = [];
    private Tween? _filling;

    public override void SetData(int level, TrophyExperiencePointer experiencePointer, GlobalExperienceModel globalExperienceModel)
    {
        base.SetData(level, experiencePointer, globalExperienceModel);
        _levelExperienceText.Text = FullExperience.ToIdleFormat(2, 1);
    }

    /// <summary>Again after a change of language: their texts are written only here.</summary>
    public void SetTrophyRewards(LevelRewards rewards)
    {
        foreach (var (place, reward) in rewards.Of(Level, Level).Index())
        {
            // A tile is made only for a place that has none yet. A level with two rewards makes
            // two tiles on the first call, and the next call just rewrites them.
            if (place == _rewardItems.Count)
                _rewardItems.Add(_rewardItemPrefab.Copy(_rewardsRoot));
            _rewardItems[place].Show(reward);
        }
    }

    public override void SetProgress(TrophyRoadExperienceData data, bool withAnimation, Action? onComplete)
    {
        // With the player on level 4, items 1 to 4 are reached, 5 is next, and 6 is neither, so
        // its line stays empty.
        bool isReached = data.CurrentLevel >= Level,
            isNext = data.CurrentLevel + 1 == Level;
        // A fill still running from the last call would overwrite the value set below.
        _filling?.Kill();
        if (isNext && withAnimation)
            _filling = _progressFill.FillTo(data.ExperienceFillValue, FillAnimationTime);
        else
            _progressFill.Fill =
                isNext ? data.ExperienceFillValue
                : isReached ? 1
                : 0;
        (_reachedContainer.IsActive, _nextContainer.IsActive) = (isReached, isNext);
        LevelLabel.Color = isReached ? _reachedColor : Color.White;
        _levelExperienceText.Color = _levelExperienceText.Color.WithAlpha(isReached ? 1 : 0.6f);
        // Reaches only the tiles that exist by now, so SetTrophyRewards has to run before this for
        // them to show the right state.
        _rewardItems.ForEach(item => item.SetReceived(isReached));
        // The base passes onComplete to the pointer only if this is the player's level, so the
        // other items never call it.
        base.SetProgress(data, withAnimation, onComplete);
    }
}

/// <summary>Grey with a padlock until the player is there, white with a check from then on.</summary>
public sealed class TrophyRewardItem : NewLevelRewardItem
{
    [Authored]
    private SceneObject _lockIcon,
        _checkIcon;

    [Authored]
    private CanvasGroup _ground;

    public void SetReceived(bool isReceived) =>
        (_lockIcon.IsActive, _checkIcon.IsActive, _ground.Alpha) = (!isReceived, isReceived, isReceived ? 1 : 0.5f);
}

/// <summary>Where the player's experience stands.</summary>
public sealed class TrophyExperiencePointer : Component
{
    private const float PointerPosX = -15,
        MoveAnimationTime = 0.5f;

    [Authored]
    private Label _experienceText;

    private Tween? _move;

    public RectTransform Rect => (RectTransform)Transform;

    public void SetExperienceText(string text) => _experienceText.Text = text;

    /// <param name="onComplete">Only after an animation.</param>
    public void SetToPosition(RectTransform parent, float positionY, bool withAnimation, Action? onComplete)
    {
        // Stops a move towards an older place, which may belong to another parent.
        _move?.Kill();
        // The parent changes before the move, because the anchored place below is relative to it.
        if (Rect.Parent != parent)
            Rect.SetParent(parent, true);
        var place = new Vector2(PointerPosX, positionY);
        if (withAnimation)
            _move = Rect.MoveAnchoredTo(place, MoveAnimationTime).OnComplete(() => onComplete?.Invoke());
        else
            Rect.AnchoredPosition = place;
    }
}

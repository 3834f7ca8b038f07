namespace Quillmoor.Scripts.UI.LevelProgress;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>After the last level, what the next rank takes pushes the levels out of their place.</summary>
public sealed class ButtonsBlockAnimations : Component
{
    private const float LeftPos = -310,
        RightPos = 310,
        MoveTime = 0.35f;

    [Authored]
    private CanvasGroup _constructionGroup;

    [Authored]
    private CanvasGroup _levelProgressGroup;

    private Tween? _sequence;

    public bool IsRunning => _sequence is { IsOver: false };

    private RectTransform Construction => (RectTransform)_constructionGroup.Transform;
    private RectTransform Levels => (RectTransform)_levelProgressGroup.Transform;

    /// <summary>Nothing happens while it moves already.</summary>
    public void ShowMoveConstructionAnimation(Action? onComplete)
    {
        if (IsRunning)
            return;
        Construction.Shift = new(RightPos, 0);
        _sequence = new Sequence(this)
            .Append(Construction.ShiftTo(Vector2.Zero, MoveTime))
            .Join(_constructionGroup.DoFade(1, MoveTime))
            .Join(Levels.ShiftTo(new(LeftPos, 0), MoveTime))
            .Join(_levelProgressGroup.FadeTo(0, MoveTime / 2))
            .OnComplete(() =>
            {
                Levels.Object.IsActive = false;
                Reset();
                onComplete?.Invoke();
            })
            .Unscaled();
    }

    public void Reset()
    {
        _sequence?.Kill();
        _sequence = null;
        Construction.Shift = Levels.Shift = Vector2.Zero;
        _constructionGroup.Alpha = _levelProgressGroup.Alpha = 1;
    }

    protected override void OnDisable() => Reset();
}

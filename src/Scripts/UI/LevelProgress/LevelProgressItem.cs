namespace Quillmoor.Scripts.UI.LevelProgress;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>The levels bought of a rank, as steps. A glow travels with each new one, and the last one makes the bar flash.</summary>
public class LevelProgressItem : Component
{
    private const float MoveTime = 0.25f;
    private const int MostWideSteps = 12;

    [Authored]
    private Label _progress;

    [Authored]
    private Label _nextRank;

    [GetComponentInChildren("All")]
    private Image _all;

    [GetComponentInChildren("Done")]
    private Image _done;

    [GetComponentInChildren("Glow")]
    private Box _glow;

    [GetComponentInChildren("UnderGlow")]
    private Box _underGlow;

    [GetComponentInChildren("CenterGlow")]
    private Box _centerGlow;

    private Tween? _move,
        _burst;
    private float _target;

    /// <summary>For the screen that uses it; forgotten when it goes.</summary>
    public bool HasInitialValue { get; set; }

    public void SetLevelProgress(int currentLevel, int maxLevels, int nextRank)
    {
        _nextRank.Text = $"{nextRank}";
        SetSlider(currentLevel, maxLevels);
    }

    /// <summary>A move that leads there anyway goes on.</summary>
    public void SetSlider(int currentLevel, int maxLevels)
    {
        float before = _target;
        Write(currentLevel, maxLevels);
        if (_move is { IsPlaying: true } && before == _target)
            return;
        _move?.Kill();
        Reset();
        Fill(_target);
    }

    /// <param name="completeCallback">Only after the last level of a rank.</param>
    public void SetNewLevelWithAnim(int currentLevel, int maxLevels, Action? completeCallback = null)
    {
        Write(currentLevel, maxLevels);
        _move?.Kill();
        _glow.Color = Color.White;
        var move = new Sequence(this).Append(Tween.To(_done, () => _done.Fill, Fill, _target, MoveTime));
        if (currentLevel == maxLevels)
            move.Call(() => ShowLastLevelAnimation(completeCallback));
        _move = move.Append(_glow.FadeTo(0, 0.15f)).Unscaled();
    }

    public void Reset()
    {
        _underGlow.Transform.LocalScale = _centerGlow.Transform.LocalScale = Vector3.Zero;
        _underGlow.Color = _centerGlow.Color = _glow.Color = Color.White.WithAlpha(0);
    }

    private void Write(int currentLevel, int maxLevels)
    {
        _target = maxLevels > 0 ? Math.Clamp((float)currentLevel / maxLevels, 0, 1) : 1;
        _progress.Text = $"{currentLevel}/{maxLevels}";
        _all.Repeats = _done.Repeats = Math.Max(1, maxLevels);
        _all.Picture = _done.Picture = Game.Current.Resources.Get<Sprite>(maxLevels <= MostWideSteps ? "ui/step-wide" : "ui/step");
    }

    private void Fill(float share)
    {
        _done.Fill = share;
        _glow.RectTransform.AnchorMin = _glow.RectTransform.AnchorMax = new(share, 0.5f);
    }

    private void ShowLastLevelAnimation(Action? completeCallback)
    {
        _burst?.Kill();
        _underGlow.Transform.LocalScale = _centerGlow.Transform.LocalScale = Vector3.Zero;
        _burst = new Sequence(this)
            .Append(_underGlow.DoFade(1, 0.35f))
            .Join(_underGlow.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .Join(_centerGlow.DoFade(0.5f, 0.35f))
            .Join(_centerGlow.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .Wait(0.15f)
            .OnComplete(() => completeCallback?.Invoke())
            .Unscaled();
    }

    protected override void OnDisable()
    {
        _move?.Kill();
        _burst?.Kill();
        Reset();
        HasInitialValue = false;
    }
}

/// <summary>That of an airport.</summary>
public sealed class AirportLevelProgressItem : LevelProgressItem;

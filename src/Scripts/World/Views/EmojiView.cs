namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core.Pool;

public enum EmojiType
{
    Null = 0,
    Happy = 10,
    SuperHappy = 11,
    Normal = 12,
    Sad = 13,
    Mad = 14,
    Burger = 50,
    Sandwich = 51,
    ComplexMeal = 52,
    Nuts = 53,
    Croissant = 54,
    Pasta = 55,
    Fruits = 56,
    Water = 100,
    Cola = 101,
    Coffee = 102,
    Juice = 103,
    Wc = 150,
}

/// <summary>A bubble with a mood or a wish. It pops up over somebody, rises and fades.</summary>
public sealed class EmojiView : PoolBehaviour
{
    /// <summary>Metres above the target where it appears, and by which it rises.</summary>
    [Authored]
    private float _yOffset = 3,
        _targetyOffset = 2;

    [Authored]
    private Image _spriteRenderer;

    [Authored]
    private Pulsation _pulsation;

    [Authored]
    private Canvas _canvas;

    private Tween? _scaling,
        _rising,
        _fading;
    private OnAirplaneSwitched? _onAirplaneSwitched;

    public bool IsDisplayed { get; private set; }
    public override Type ComponentBindType => typeof(EmojiView);

    public void SetAirplaneSwitchedListener(OnAirplaneSwitched signal) => _onAirplaneSwitched = signal;

    /// <summary>Cameras that hide this layer hide the bubble.</summary>
    public void SetLayer(int layer) => _canvas.Object.Layer = layer;

    public void Initialize(Transform target, Picture? picture)
    {
        (_spriteRenderer.Color, _spriteRenderer.Picture) = (_spriteRenderer.Color.WithAlpha(1), picture);
        var start = target.Position + _yOffset * target.WorldScale.Y * Vector3.UnitY;
        (Transform.LocalScale, Transform.Position) = (Vector3.Zero, start);
        _scaling = Transform.ScaleTo(1, 0.3f).With(Ease.OutBounce);
        _rising = Transform.MoveTo(start + _targetyOffset * Vector3.UnitY, 2).OnComplete(_pulsation.StartPulse);
        Run(SetTransparencyAnimation(1, 1));
        IsDisplayed = true;
        _onAirplaneSwitched?.Add(Hide);
    }

    public IEnumerator<Wait> SetTransparencyAnimation(float delay, float time)
    {
        yield return Wait.Seconds(delay);
        _fading = _spriteRenderer.FadeTo(0, time);
    }

    public void Hide()
    {
        if (!Object.IsActiveInScene || !IsDisplayed)
            return;
        EndDisplay();
        _scaling = Transform.ScaleTo(0, 0.5f).OnComplete(Destroy);
    }

    public override void OnDisposeObject(PoolObject poolObject)
    {
        EndDisplay();
        _rising?.Kill();
        _fading?.Kill();
    }

    protected override void OnDestroy() => _onAirplaneSwitched?.Remove(Hide);

    private void EndDisplay()
    {
        IsDisplayed = false;
        _pulsation.StopPulse();
        _scaling?.Kill();
        _onAirplaneSwitched?.Remove(Hide);
    }
}

/*
 * Shows a sum of money that floats up from a payer, and the icon of an airplane that waits at a
 * gate. A MoneyEffectCreationArgs carries where the effect appears and what it is worth;
 * Initialize places the effect, writes the value and starts one tween. The instance is pooled, so
 * Initialize has to set again whatever an earlier showing changed.
 */
namespace Quillmoor.Scripts.UI;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Pool;

public enum EffectType
{
    Default = 0,
    Boosted = 10,
}

/// <param name="Duration">Seconds until it goes back to its pool.</param>
public sealed record MoneyEffectCreationArgs(Vector3 Position, float Duration, int Value, EffectType Type = EffectType.Default)
    : IComponentFactoryArgs;

/// <summary>Money that somebody pays in the world: it pops up, rises and fades.</summary>
public sealed class CharacterMoneyEffect : PoolBehaviour
{
    private const float Rise = 1.6f; // metres

    [Authored]
    private EffectType _effectType;

    /// <summary>From whoever pays.</summary>
    [Authored]
    private Vector3 _offset;

    [Authored]
    private Label _moneyValueText;

    [Authored]
    private Transform _moneyValueEffectTransform;

    [Authored]
    private CanvasGroup _moneyValueEffectCanvasGroup;

    private Tween? _show;

    public EffectType EffectType => _effectType;

    public override Type ComponentBindType => typeof(CharacterMoneyEffect);

    public void Initialize(MoneyEffectCreationArgs args)
    {
        Transform.Position = args.Position + _offset;
        // It takes the main camera's rotation once, here, so a camera that turns later is not
        // followed. Without a main camera it stands unrotated.
        Transform.Rotation = Camera.Main?.Transform.Rotation ?? Quaternion.Identity;
        _moneyValueText.Text = args.Value.ToIdleFormat(2, 1);
        // A tween left from an earlier showing would go on moving and fading the same parts.
        _show?.Kill();
        var (part, group) = (_moneyValueEffectTransform, _moneyValueEffectCanvasGroup);
        part.Object.IsActive = true;
        (part.LocalScale, part.LocalPosition, group.Alpha) = (Vector3.Zero, Vector3.Zero, 1);
        // The stages last 0.45 + 0.4 + 0.35 = 1.2 seconds, whatever Duration says.
        _show = new Sequence(this)
            .Append(part.ScaleTo(1, 0.45f).With(Ease.Linear))
            .Join(part.MoveLocalTo(Rise * Vector3.UnitY, 0.45f))
            .Wait(0.4f)
            .Append(group.FadeTo(0, 0.35f))
            .Join(part.ScaleTo(0, 0.35f).With(Ease.InBack));
    }

    public void Hide()
    {
        // Nothing happens to an effect that is not active in the scene.
        if (Object.IsActiveInScene)
            Destroy();
    }
}

/// <summary>Over a gate that nobody can pay for: the airplane that waits.</summary>
public sealed class CargoNotEnoughMoney : Component
{
    [Authored]
    private Portrait _planeIcon;

    public void UpdateData(Model? airplane) => _planeIcon.Model = airplane;
}

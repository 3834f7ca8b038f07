namespace Quillmoor.Scripts;

using System.Numerics;

public enum CharacterEffectType
{
    None = 0,
    Sleep = 1,
    Money = 2,
    SpeedUp = 3,
    Disappear = 4,
}

/// <summary>Snoring, hurrying or a puff of smoke at a character. It stays where it appeared.</summary>
public sealed class CharacterEffectView : PoolViewBehaviour
{
    [Authored]
    public CharacterEffectType EffectType { get; private set; }

    [Authored]
    private Vector3 _offset;

    [Inject]
    public OnAirplaneSwitched OnAirplaneSwitchedSignal { get; set; }

    public override Type ComponentBindType => typeof(CharacterEffectView);

    protected override void OnEnable() => Hear(OnAirplaneSwitchedSignal, Hide);

    public void Initialize(Transform? target)
    {
        Transform.LocalScale = Vector3.One;
        if (target.Alive() != null)
            Transform.Position = target!.Position + _offset;
    }

    public void Hide()
    {
        if (Object.IsActiveInScene)
            Destroy();
    }
}

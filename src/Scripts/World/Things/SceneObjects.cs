namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>Swells for a moment, again and again.</summary>
public sealed class Pulsation : CachedBehaviour
{
    [Authored]
    private float _delay = 1.5f,
        _duration = 1,
        _upScale = 1.35f;

    [Authored]
    private Curve _pulseCurve = new(Vector2.Zero, new Vector2(0.5f, 1), new Vector2(1, 0));

    [Authored]
    private bool _isLoop = true;

    /// <summary>It waits for <see cref="StartPulse"/>.</summary>
    [Authored]
    private bool _customStart;

    private Routine? _pulse;
    private Tween? _swelling;

    protected override void OnEnable()
    {
        if (!_customStart)
            StartPulse();
    }

    protected override void OnDisable()
    {
        StopPulse();
        _swelling?.Kill();
        Transform.LocalScale = Vector3.One;
    }

    public void StartPulse()
    {
        StopPulse();
        _pulse = Run(Pulse());
    }

    public void StopPulse() => _pulse?.Stop();

    private IEnumerator<Wait> Pulse()
    {
        do
        {
            _swelling?.Kill(complete: true);
            _swelling = Transform.ScaleTo(_upScale, _duration).With(_pulseCurve.At);
            yield return Wait.Seconds(_duration + _delay);
        } while (_isLoop);
    }
}

/// <summary>A thing that is put down somewhere for a while, and then returns to where it first was.</summary>
public sealed class TemporaryObject : CachedBehaviour
{
    private (Vector3 Position, Quaternion Rotation, Transform? Parent)? _home;

    /// <summary>It goes along with that, without belonging to it.</summary>
    public Transform? Carrier { get; set; }

    protected override void OnLateFrame()
    {
        if (Carrier.Alive() is { } carrier)
            Transform.Position = carrier.Position;
    }

    public void Place(Vector3 position)
    {
        _home ??= (Transform.Position, Transform.Rotation, Transform.Parent);
        Transform.Position = position;
    }

    /// <summary>Also hides it.</summary>
    public void Restore()
    {
        (Object.IsActive, Carrier) = (false, null);
        if (_home is not var (position, rotation, parent))
            return;
        Transform.SetParent(parent.Alive());
        (Transform.Position, Transform.Rotation) = (position, rotation);
    }
}

/// <summary>Hides with all that floats over the world, and stays hidden whoever switches it on meanwhile.</summary>
public sealed class ObjectActiveState : ViewCached
{
    private bool _wasHideByHands;

    [Inject]
    public ObjectActiveStateSignal ObjectActiveStateSignal { get; set; }

    protected override void OnStart() => Hear(ObjectActiveStateSignal, SetActive);

    protected override void OnEnable()
    {
        if (_wasHideByHands)
            Object.IsActive = false;
    }

    public void SetActive(bool state)
    {
        _wasHideByHands = !state;
        Object.IsActive = state;
    }
}

/// <summary>Other objects come and go with this one.</summary>
public sealed class SceneObjectActiveStateLink : Component
{
    [Authored]
    private SceneObject[] _linkedObjects = [];

    protected override void OnEnable() => Switch(true);

    protected override void OnDisable() => Switch(false);

    private void Switch(bool isActive)
    {
        foreach (var linked in _linkedObjects)
            linked.Alive()?.IsActive = isActive;
    }
}

/// <summary>Tells when its object is gone.</summary>
public sealed class DestroyEvent : Component
{
    public GameEvent OnDestroyed { get; } = new();

    protected override void OnDestroy() => OnDestroyed.Raise();
}

/// <summary>The meals that are left on a cart.</summary>
public sealed class CartCapacity : CachedBehaviour
{
    [Authored]
    private Transform[] _foods = [];

    public int MaxCapacity => _foods.Length;

    public void SetCapacity(int capacity)
    {
        for (int i = _foods.Length - 1; i >= 0; i--)
            if (Object.IsActiveInScene)
                Run(_foods[i].SetActiveWithAnimation(i < capacity));
            else
                _foods[i].Object.IsActive = i < capacity;
    }
}

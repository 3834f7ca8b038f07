namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.Core.Pool;

public interface IInteractable
{
    /// <summary>It is free. A search reserves it by writing false.</summary>
    bool CanInteract { get; set; }
    InteractablePointType InteractablePointType { get; }
}

/// <summary>Searches prefer these, the lightest first.</summary>
public interface IInteractableWeight
{
    int Weight { get; }
}

/// <summary>A place that characters walk to and use. They find it, run its <see cref="Interact"/> and then its <see cref="Release"/>.</summary>
public abstract partial class InteractableBehaviour : ViewCached, IInteractable
{
    [Authored]
    protected Transform? _alignPlaceholder;

    [Authored]
    private Transform? _technicianPlaceholder;

    /// <summary>The scene with whose coming it is reset.</summary>
    [Authored]
    private string _resetOnScene = "";

    [Authored]
    private InteractablePointType _interactablePointType;

    /// <summary>Of who began to use it last.</summary>
    protected CharacterType _characterType;

    [Inject]
    public InteractablesManager InteractablesManager { get; set; }

    [Inject]
    public BaseLoadingViewFactory BaseLoadingViewFactory { get; set; }

    /// <summary>Tells apart those of one type.</summary>
    [Authored]
    public int FacilityIndex { get; private set; }

    /// <summary>Where its user stands, and which way it faces.</summary>
    public Transform AlignPlaceholder => _alignPlaceholder ?? Transform;
    public Transform TechnicianPlaceholder => _technicianPlaceholder ?? AlignPlaceholder;

    public virtual InteractablePointType InteractablePointType
    {
        get => _interactablePointType;
        set => _interactablePointType = value;
    }
    public abstract bool CanInteract { get; set; }
    public virtual bool IsBroken => false;

    protected override void OnStart()
    {
        InteractablesManager.Register(this);
        AtEnd(() => InteractablesManager.Remove(this));
        if (_resetOnScene != "")
            Hear(Game.Current.Scenes.Changed, ResetWith);
    }

    private void ResetWith(Scene scene)
    {
        if (scene.Name == _resetOnScene)
            ResetInteractable();
    }

    public virtual void SetFacilityIndex(int index) => FacilityIndex = index;

    public virtual void ResetInteractable() { }

    public virtual IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        _characterType = context.CharacterType;
        yield break;
    }

    public virtual IEnumerator<Wait> Release(CharacterInteractableContext context)
    {
        yield break;
    }

    /// <summary>In place of <see cref="Release"/>, for whoever vanishes.</summary>
    public virtual void ReleaseInstantly(CharacterInteractableContext context) { }

    public void ReleaseInstantly(PoolObject poolObject) => ReleaseInstantly(poolObject.ResolveComponent<Character>().Context);

    public BaseLoadingView CreateBaseLoadingView(Vector3 position, float duration, bool boosterState) =>
        BaseLoadingViewFactory.Create(new(position, duration, boosterState));

    /// <summary>Of those that are active; the first of equally near ones.</summary>
    public static T? GetClosest<T>(IEnumerable<T> enumerable, Vector3 currentPosition)
        where T : InteractableBehaviour =>
        enumerable
            .Where(place => place.Object.IsActiveInScene)
            .MinBy(place => Vector3.DistanceSquared(place.Transform.Position, currentPosition));
}

namespace Quillmoor.Scripts.Core.Physics;

/// <summary>Hears of everybody who touches its object's colliders, and remembers who still does.</summary>
/// <typeparam name="T">What is remembered of each.</typeparam>
public abstract class ContactRelay<T> : CachedBehaviour
{
    private protected readonly Dictionary<int, T> Intersections = [];

    public bool HasIntersections => Intersections.Count > 0;
    public int IntersectionsCount => Intersections.Count;

    public bool Contains(Collider other) => Intersections.ContainsKey(other.Id);

    protected override void OnWake()
    {
        foreach (var collider in Object.Components.OfType<Collider>())
        {
            collider.Entered.Add(OnEntered);
            collider.Left.Add(OnLeft);
        }
    }

    private protected abstract void OnEntered(Contact contact);

    private protected abstract void OnLeft(Contact contact);
}

/*
 * Maps body ids to their listeners, so that a tap on a body reaches OnClicked.
 */
namespace Quillmoor.Scripts.Clickable;

/// <summary>Knows which body in the world belongs to whom.</summary>
public sealed class ClickableManager
{
    private readonly Dictionary<int, BaseClickableListener> _clickableObjectsMap = [];

    /// <summary>
    /// ObjectId must be set before; a second listener with the same id makes Add throw.
    /// </summary>
    public void Register(BaseClickableListener clickableListener) =>
        _clickableObjectsMap.Add(clickableListener.ObjectId, clickableListener);

    public void Remove(BaseClickableListener clickableListener)
    {
        // Compared first, so a listener that is not registered cannot remove another's entry.
        if (_clickableObjectsMap.GetValueOrDefault(clickableListener.ObjectId) == clickableListener)
            _clickableObjectsMap.Remove(clickableListener.ObjectId);
    }

    /// <returns>Whether anybody listens to that body.</returns>
    public bool SendClickEvent(Collider objectCollider)
    {
        if (!_clickableObjectsMap.TryGetValue(objectCollider.Id, out var listener))
            return false;
        listener.OnClicked();
        return true;
    }
}

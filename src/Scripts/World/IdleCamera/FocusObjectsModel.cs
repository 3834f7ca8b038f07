namespace Quillmoor.Scripts.Models;

using System.Numerics;

/// <summary>Something in the world that the camera can look at.</summary>
public interface IFocusObject
{
    Vector3 ObjectFocusPoint { get; }

    /// <summary>How wide the view then is, in metres; 0 leaves it as it was.</summary>
    float ObjectFocusWidth { get; }
}

/// <summary>A point to look at that is no object.</summary>
public sealed record CustomTarget(Vector3 ObjectFocusPoint, float ObjectFocusWidth) : IFocusObject;

/// <summary>Asks for a look at something, which may not be there yet.</summary>
public sealed class FocusRequestParams
{
    public required IUniqIdProvider Target;
    public Action? OnFocusCallback;

    /// <summary>Once.</summary>
    public void InvokeCallback()
    {
        var call = OnFocusCallback;
        OnFocusCallback = null;
        call?.Invoke();
    }
}

/// <summary>Knows by name what the camera can look at.</summary>
public sealed class FocusObjectsModel
{
    private readonly Dictionary<string, IFocusObject> _focusObjectsMap = [];

    /// <summary>Waits for its target; only the latest does.</summary>
    private FocusRequestParams? _lastTargetObject;

    [Inject]
    public FocusOnObjectSignal FocusOnObjectSignal { get; set; }

    public void Register(IUniqIdProvider id, IFocusObject target)
    {
        if (!_focusObjectsMap.TryAdd(id.UniqID, target))
        {
            var known = _focusObjectsMap[id.UniqID];
            Log.Error($"Cannot register [{NameOf(target)}] with id [{id.UniqID}]. This ID registered by [{NameOf(known)}]");
        }
        else if (_lastTargetObject is { } request && request.Target.UniqID == id.UniqID)
        {
            _lastTargetObject = null;
            Focus(request, target);
        }
    }

    public void Unregister(IUniqIdProvider id)
    {
        if (!_focusObjectsMap.Remove(id.UniqID))
            Log.Error($"Cannot remove [{id.UniqID}], there is no object with target ID.");
    }

    public void FocusOnObject(FocusRequestParams request)
    {
        if (_focusObjectsMap.TryGetValue(request.Target.UniqID, out var target))
            Focus(request, target);
        else
            _lastTargetObject = request;
    }

    private void Focus(FocusRequestParams request, IFocusObject target)
    {
        FocusOnObjectSignal.Dispatch(target);
        request.InvokeCallback();
    }

    private static string NameOf(IFocusObject target) => target is Component { Name: var name } ? name : target.GetType().Name;
}

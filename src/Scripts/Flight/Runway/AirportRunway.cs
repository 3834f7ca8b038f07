namespace Quillmoor.Scripts;

/// <summary>Scenery that belongs to one class of airplanes.</summary>
public sealed class PlaneEnvSet
{
    [Authored]
    public eAirplaneClass PlaneClass;

    [Authored]
    public SceneObject Environment;
}

/// <summary>The airfield. The airplane stays at the origin with its cabin and people; this moves and tilts past it.</summary>
public sealed class AirportRunway : Component
{
    [Authored]
    private Animator _animator;

    [Authored]
    private List<PlaneEnvSet> _environments = [];

    private Action? _onCompleteAnimation,
        _onCompleteLanding;

    public void SetLandingEnvironmentType(eAirplaneClass planeClass)
    {
        foreach (var set in _environments)
            set.Environment.IsActive = set.PlaneClass == planeClass;
    }

    public void ShowTakeOffAnimation() => _animator.SetTrigger("TakeoffTrigger");

    /// <summary>Each of the two is called once at most.</summary>
    public void ShowTakeInAnimation(Action? onCompleteTakeIn, Action? onCompleteLanding)
    {
        _animator.SetTrigger("TakeinTrigger");
        (_onCompleteAnimation, _onCompleteLanding) = (onCompleteTakeIn, onCompleteLanding);
    }

    /// <summary>Called by the clip: the airplane has rolled out.</summary>
    public void CompeleteTakeInAnimation() => CallOnce(ref _onCompleteAnimation);

    /// <summary>Called by the clip: the wheels touch.</summary>
    public void CompleteLanding() => CallOnce(ref _onCompleteLanding);

    private static void CallOnce(ref Action? callback)
    {
        var due = callback;
        callback = null;
        due?.Invoke();
    }
}

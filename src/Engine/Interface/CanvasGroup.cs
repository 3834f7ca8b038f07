namespace Engine;

/// <summary>Holds for the object and everything below it.</summary>
public sealed class CanvasGroup : Component
{
    [Authored]
    public float Alpha { get; set; } = 1;

    /// <summary>Off: buttons and the like below look disabled and ignore clicks, but still catch them.</summary>
    [Authored]
    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowControls(Owner);
        }
    } = true;

    /// <summary>Off: touches pass through to what lies behind.</summary>
    [Authored]
    public bool BlocksTouches { get; set; } = true;

    /// <summary>Groups further up do not count here.</summary>
    [Authored]
    public bool IgnoresParents { get; set; }

    /// <summary>Buttons and the like, there and below, look the way they work now.</summary>
    internal static void ShowControls(SceneObject? thing)
    {
        if (thing is { IsActiveInScene: true })
            foreach (var control in thing.AllBelow<Control>())
                control.Show();
    }

    protected override void OnEnable() => ShowUnlessWorking();

    protected override void OnDisable() => ShowUnlessWorking();

    private void ShowUnlessWorking()
    {
        if (!Interactable)
            ShowControls(Owner);
    }

    /// <summary>Whether all groups from here upwards let controls work.</summary>
    internal static bool LetsWork(SceneObject thing)
    {
        for (Transform? t = thing.Transform; t != null; t = t.Parent)
            if (t.Object.Get<CanvasGroup>() is { Enabled: true } group)
            {
                if (!group.Interactable)
                    return false;
                if (group.IgnoresParents)
                    return true;
            }
        return true;
    }
}

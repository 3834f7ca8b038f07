namespace Engine;

/// <summary>Something that players operate. It works while it is interactable, and so are all groups above.</summary>
[Requires(typeof(RectTransform))]
public abstract class Control : Component
{
    [Authored]
    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (IsOn)
                Show();
        }
    } = true;

    /// <summary>Whether it answers to fingers now.</summary>
    public virtual bool IsWorking => IsOn && Interactable && CanvasGroup.LetsWork(Object);

    /// <summary>Values that content files set, and copies take over, are no changes.</summary>
    private protected bool IsInUse => Owner?.Scene != null;

    protected RectTransform RectTransform => (RectTransform)Transform;

    protected override void OnEnable() => Show();

    /// <summary>Looks the way it is.</summary>
    protected internal virtual void Show() { }
}

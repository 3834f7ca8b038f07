namespace Quillmoor.Scripts.UI.NavigationBar;

/// <summary>A badge with how many things wait behind a button.</summary>
public class ButtonNotification : Component
{
    [Authored]
    private SceneObject _content;

    [Authored]
    private Label _countTMP;

    private int _count;

    /// <summary>Whenever it is switched on, its count decides whether it is seen.</summary>
    [Authored]
    protected bool ApplyStartVisualizationLogic { get; set; } = true;

    protected override void OnEnable()
    {
        if (ApplyStartVisualizationLogic)
            ShowCount(_count);
    }

    public void SetCount(int count) => (_count, _countTMP.Text) = (count, count < 100 ? $"{count}" : "99+");

    public void Show() => _content.IsActive = true;

    public virtual void Hide() => _content.IsActive = false;

    /// <summary>Without anything to count it is away.</summary>
    public void ShowCount(int count)
    {
        SetCount(count);
        if (count > 0)
            Show();
        else
            Hide();
    }
}

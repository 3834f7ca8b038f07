namespace Quillmoor.Scripts.UI.Utils;

/// <summary>Shows that something takes a while, until everyone who asked for it is done.</summary>
public sealed class ThrobberController : Component
{
    private int _counter;

    public void Show()
    {
        _counter++;
        Object.IsActive = true;
    }

    /// <param name="force">Whoever else still needs it.</param>
    public void Hide(bool force = false)
    {
        _counter = force ? 0 : Math.Max(0, _counter - 1);
        Object.IsActive = _counter > 0;
    }
}

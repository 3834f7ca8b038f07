namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.Core;

/// <summary>A part of a screen that can come and go.</summary>
public class UIElementHideable : ViewCached
{
    public bool IsActive => Object.IsActive;

    public virtual void Hide() => Object.IsActive = false;

    public virtual void Show() => Object.IsActive = true;
}

/// <summary>Keeps room for something.</summary>
public sealed class UIElementPlaceholder : UIElementHideable;

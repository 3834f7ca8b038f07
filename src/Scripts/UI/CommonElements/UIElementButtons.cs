namespace Quillmoor.Scripts.UI;

// Each kind has two names: screens that change the way of clicking ask for the second one. Templates have that, and so fit
// either.

/// <summary>A button whose way of clicking can change.</summary>
public abstract class AUIElementCustomButtonGeneric : AUIElementButtonGeneric;

/// <summary>A button with a text.</summary>
public class UIElementButtonLabel : AUIElementCustomButtonGeneric;

public sealed class UIElementCustomButtonLabel : UIElementButtonLabel;

/// <summary>A button that costs something.</summary>
public class UIElementButtonPrice : AUIElementCustomButtonGeneric
{
    [Authored("price")]
    public UIElementPriceSet PriceItem { get; private set; }
}

public sealed class UIElementCustomButtonPrice : UIElementButtonPrice;

namespace Quillmoor.Scripts.UI;

/// <summary>A button with a text.</summary>
public sealed class UIElementButtonLabel : AUIElementButtonGeneric;

public sealed class UIElementCustomButtonLabel : AUIElementCustomButtonGeneric;

/// <summary>A button that costs something.</summary>
public interface IPriceButton
{
    UIElementPriceSet PriceItem { get; }
}

public sealed class UIElementButtonPrice : AUIElementButtonGeneric, IPriceButton
{
    [Authored("price")]
    public UIElementPriceSet PriceItem { get; private set; }
}

public sealed class UIElementCustomButtonPrice : AUIElementCustomButtonGeneric, IPriceButton
{
    [Authored("price")]
    public UIElementPriceSet PriceItem { get; private set; }
}

namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>What can be set on buttons of screens, one after the other: each call gives back the button.</summary>
public static class UIElementButtonExtension
{
    /// <summary>What a click does; the last one counts.</summary>
    public static T SetCallback<T>(this T button, Action? callback)
        where T : AUIElementButtonGeneric => button.With(b => b.Callback = callback);

    public static T SetButtonInteractivity<T>(this T button, bool isOn)
        where T : AUIElementButtonGeneric => button.With(b => b.SetInteractivity(isOn));

    /// <summary>Off, the button and all that belongs to it look disabled.</summary>
    public static T SetGroupInteractivity<T>(this T button, bool isOn)
        where T : AUIElementButtonGeneric => button.WithGroup(group => group.Interactable = isOn);

    public static T SetGoupAlpha<T>(this T button, float alpha)
        where T : AUIElementButtonGeneric => button.WithGroup(group => group.Alpha = Math.Clamp(alpha, 0, 1));

    /// <summary>Off, touches reach what lies behind.</summary>
    public static T SetGoupRaycastBlock<T>(this T button, bool isOn)
        where T : AUIElementButtonGeneric => button.WithGroup(group => group.BlocksTouches = isOn);

    public static T SetGoupState<T>(this T button, bool isOn)
        where T : AUIElementButtonGeneric => button.WithGroup(group => group.Enabled = isOn);

    public static T SetButtonShadowState<T>(this T button, bool isOn)
        where T : AUIElementButtonGeneric => button.With(b => b.ShowShadow(isOn));

    // ---- texts and prices

    public static T SetLabel<T>(this T button, string text)
        where T : AUIElementButtonGeneric => button.With(b => b.Caption.Text = text);

    public static T SetCurrencyImage<T>(this T button, Picture? sprite)
        where T : UIElementButtonPrice => button.With(b => b.PriceItem.SetCurrencyImage(sprite));

    public static T SetPrice<T>(this T button, CurrencyType currency, double price)
        where T : UIElementButtonPrice => button.With(b => b.PriceItem.SetPrice(currency, price));

    /// <summary>It works only while the player can pay.</summary>
    public static T SetAutoUpdate<T>(this T button, bool isOn)
        where T : UIElementButtonPrice => button.With(b => b.PriceItem.SetAutoUpdate(isOn));

    private static T WithGroup<T>(this T button, Action<CanvasGroup> set)
        where T : AUIElementButtonGeneric
    {
        if (button.CanvasGroup is { } group)
            set(group);
        return button;
    }
}

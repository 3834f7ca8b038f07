/*
 * Asks the player to confirm renting a builder at a price worked out from the rent time. OnEnable
 * fills both labels from the options, and the accept button leads to OnAccept, which calls back to
 * whoever opened the window and then hides it. No money is taken and no builder is hired here, so
 * the caller's callback has to do both.
 */
namespace Quillmoor.Scripts.UI.Builders;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.WindowAnimations;

public sealed class HireBuilderPopupOptions : WindowOptions
{
    /// <summary>Seconds.</summary>
    public float RentTime;
    public string TargetName = "";

    /// <summary>Takes the price and hires: the popup only asks.</summary>
    public Action? OnAccept;
}

/// <summary>Asks whether a builder is to be rented for one job.</summary>
[AnalyticsScreen(ScreenType.hire_builder)]
public sealed class HireBuilderPopup : BaseAnimatedOptionsWindow<HireBuilderPopupOptions>
{
    [Authored]
    private Label _descriptionText,
        _priceText;

    [Authored]
    private Button _acceptButton;

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.PopupOverlay;

    protected override void OnEnable()
    {
        base.OnEnable();
        var options = TypedOptions!;
        _descriptionText.Text = LocalizationModel.GetLocale("Builders/HIRE_FOR", options.RentTime.ToHumanTimeFormat(), options.TargetName);
        _priceText.Text = BuildersModel.CalculateRentPrice(options.RentTime).ToIdleFormat(2, 1);
        Hear(_acceptButton.Clicked, OnAccept);
    }

    private void OnAccept()
    {
        // With no options or no callback, the press merely closes the window.
        TypedOptions?.OnAccept?.Invoke();
        Hide();
    }
}

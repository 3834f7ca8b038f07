/*
 * Shows a product's name and price and passes the player's choice to the callback given to Ask.
 * The buy button answers true; cancel and back both answer false.
 */
namespace Platform.Store;

using Platform.Device;

/// <summary>The store asks whether the player wants to buy.</summary>
public sealed class PurchaseDialog : DeviceScreen
{
    [Authored]
    private Label _title,
        _price;

    [Authored]
    private Image _picture;

    [Authored]
    private Button _buy,
        _cancel;

    /// <summary>By the product's id.</summary>
    [Authored]
    private Dictionary<string, Picture> _pictures = [];
    private Action<bool>? _answer;

    internal void Ask(Product product, Action<bool> answer)
    {
        (_title.Text, _price.Text, _answer) = (
            Game.Current.Texts.Find($"Store/{product.Definition.Id}") ?? product.Title,
            product.PriceText,
            answer
        );
        // A product without an entry keeps the picture that the dialog already has.
        if (_pictures.TryGetValue(product.Definition.Id, out var picture))
            _picture.Picture = picture;
        Hear(_buy.Clicked, () => Answer(true));
        Hear(_cancel.Clicked, OnBack);
    }

    protected override void OnBack() => Answer(false);

    private void Answer(bool buys)
    {
        // The callback is taken out and cleared before anything else, so a second click or a back
        // press during dismissal finds null and the purchase is answered once.
        var answer = _answer;
        _answer = null;
        Dismiss();
        answer?.Invoke(buys);
    }
}

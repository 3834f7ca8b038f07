namespace Core.Tests.Api;

using Core.Api.PiggyBank;
using Core.Api.PiggyBank.IAP;
using Core.Api.PiggyBank.Views;
using Engine.Tests;
using TessalyCore.WindowsManager;

public sealed class PiggyBankTests
{
    private sealed class Popup : BasePiggyBankPopup
    {
        public int Openings;

        public override WindowLayers WindowLayer => WindowLayers.Popup;

        public Label Add(string name) => new SceneObject(name, Transform).Add<Label>();

        public void Furnish()
        {
            (priceText, timerText, discountText, progressText) = (Add("Price"), Add("Timer"), Add("Discount"), Add("Progress"));
            (timerPanel, discountLabel, fullProgressPanel) = (timerText.Object, discountText.Object, Add("Full").Object);
        }

        public string Shown => string.Join(' ', Object.AllBelow<Label>().Select(label => label.Text).Where(text => text != ""));

        protected override void InitPopup() => Openings++;

        protected override void ClickPurchaseButton() => PiggyBankIAP.Purchase(PiggyBank.GetCurrentPiggyBank());

        protected override float GetDiscount() => 1.5f;

        protected override void OnPiggyBankPurchased(string id) { }
    }

    [Fact]
    public void Its_window_shows_what_it_holds_and_hides_a_time_that_is_over()
    {
        using var test = new TestGame();
        var popup = Canvas.Create("Canvas").Object.Add<Popup>();
        (popup.PiggyBank, popup.PiggyBankIAP) = (new NullPiggyBank(), new NullPiggyBankIAP());
        popup.Furnish();
        test.Frames();
        popup.SetPiggyBankPrice("4.99");
        popup.SetCurrentProgress(1200);
        popup.SetTimer(TimeSpan.FromSeconds(3661));
        popup.SetFullState(false);
        popup.UpdateDiscount(); // nobody can buy it
        Assert.Equal((1, "4.99 00:01:01:01 1200"), (popup.Openings, popup.Shown));
        popup.SetTimer(default);
        Assert.Equal("4.99 1200", popup.Shown);
    }
}

/*
 * Plays the progress windows through from opening to result: level-up, trophy road, rank skipping,
 * and the unlocking and upgrading of airports. A test sets up money or experience, opens a window
 * by its name or lets a level gain open it, presses its buttons through Tap, and compares both the
 * window and the models. Building times are cut short by writing to the model, so the game's own
 * clock still finishes them.
 */
namespace Quillmoor.Scripts.UI.HUD;

using global::Core.Api.LocalizationService;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.GlobalMap;
using Quillmoor.Scripts.UI.LevelProgress;
using Quillmoor.Scripts.UI.Trophy;
using static HudInPlay;
using static Playing;

/// <summary>Level-up, trophy road, and the windows in which something is built.</summary>
public sealed class ProgressWindowTests : IDisposable
{
    private readonly HudInPlay _play = new();

    public void Dispose()
    {
        var errors = _play.Errors.ToArray();
        _play.Dispose();
        Assert.Empty(errors);
    }

    private void Tap(Component window, string path)
    {
        var button = Below(window.Object, path);
        // Raising Clicked goes past the touch input, so a hidden button would answer too; this
        // check keeps a test from pressing what a player could not see.
        Assert.True(button.IsActiveInScene, $"{path} is not there.");
        button.Get<Button>()!.Clicked.Raise();
        _play.Frames();
    }

    [Fact]
    public void One_popup_lists_and_pays_all_levels_also_those_that_come_while_it_is_open()
    {
        double paid = 0;
        // Counts payments, not their amount, so the levels paid one by one would be noticed even
        // if the total were right.
        Money.OnAddCurrency.Add((_, _) => paid++);
        // Emptied so that the cash at the end is the payout alone.
        Money.SpendCurrency(CurrencyType.Soft, eSpendCurrencyWay.Auto, Cash);
        GainLevels(1);
        _play.Seconds(0.5);
        GainLevels(2);
        _play.Seconds(0.5);
        var popup = Open<LevelPopUP>()!;
        // Range(2, 3) means levels 2, 3 and 4: one level gained before the popup opened and two
        // while it was open.
        double sum = Enumerable.Range(2, 3).SelectMany(Account.GetTrophyByLevel).Sum(trophy => trophy.RewardValue);
        Assert.Equal("4", Below(popup.Object, "LevelLabel").Get<Label>()!.Text);
        Assert.Equal(sum.ToIdleFormat(2, 1), Below(popup.Object, "CurrencyValueText").Get<Label>()!.Text);
        int opened =
            Get<GatesModel>().GetGatesList().Count(g => g.RequiredAccountLevel is >= 2 and <= 4)
            + Get<MapModel>().AirportsList.Count(a => a.GetUnlockRequirements().AccountLevel is >= 2 and <= 4);
        // One row, plus one for each gate or airport whose required level is 2, 3 or 4.
        Assert.Equal(1 + opened, popup.Object.AllBelow<NewLevelRewardItem>().Count());
        Assert.Equal(0, paid);

        Tap(popup, "Close");
        _play.Seconds(3);
        // Closing makes a single payment of the whole sum, cut off at the safe's limit if the sum
        // is larger.
        Assert.Equal((1, Math.Min(sum, Get<DepositModel>().GetSoftCurrencyLimit())), (paid, Cash));
        AssertShowsTheModels();
    }

    [Fact]
    public void A_chapter_that_waits_for_its_reward_follows_the_level_up_with_the_balances_lit_over_it()
    {
        GainLevels(1);
        _play.Seconds(0.5);
        // Set while the level popup is still open, so that closing it is what brings up the
        // mission popup.
        Get<MissionsModel>().CurrentActiveChapter!.SetCanShowRewardState(true);
        Tap(Open<LevelPopUP>()!, "Close");
        _play.Seconds(1);
        Assert.NotNull(Open<MissionPopup>());
        // The balances must be drawn over the popup while it is open, and go back to their normal
        // order once it has closed.
        Assert.True(Part("FirstLine").Get<Canvas>() is { OverridesOrder: true, Order: > (int)CanvasOrders.PopupsCanvas });
        _play.CloseAll();
        Assert.False(Part("FirstLine").Get<Canvas>()!.OverridesOrder);
        Assert.True(IsSeen(Part("Income")));
    }

    [Fact]
    public void The_trophy_road_opens_at_the_player_and_follows_experience()
    {
        _play.Show("TrophyRoadWindow", 2);
        var road = Open<TrophyRoadWindow>()!.Object;
        // Vertical distance between the middle of the pointer and the middle of the scroll area;
        // near 0 means the list has scrolled to the player.
        float OffCentre() =>
            Game.Current.Interface.AreaOf(road.GetBelow<TrophyExperiencePointer>()!.Rect).Center.Y
            - Game.Current.Interface.AreaOf((RectTransform)Below(road, "Scroll").Transform).Center.Y;
        Assert.InRange(OffCentre(), -2, 2);
        Assert.Equal(10, road.AllBelow<TrophyRoadUnlockableItem>().Count(row => Below(row.Object, "ReachedContainer").IsActive));

        float before = road.GetBelow<TrophyExperiencePointer>()!.Rect.AnchoredPosition.Y;
        Get<GlobalExperienceModel>().SetExperience(Get<GlobalExperienceModel>().GetNextLevelExperience() / 4);
        _play.Seconds(1.2);
        float way = ((RectTransform)Below(road, "PointerLine").Transform).Rect.Height;
        Assert.Equal(before + way / 4, road.GetBelow<TrophyExperiencePointer>()!.Rect.AnchoredPosition.Y, 0.1f);
        Assert.InRange(OffCentre(), -2, 2);
    }

    [Fact]
    public void The_trophy_road_and_the_income_follow_the_language()
    {
        _play.Show("TrophyRoadWindow", 2);
        var road = Open<TrophyRoadWindow>()!.Object;
        Get<ILanguageService>().SetLanguageByCode("ru");
        _play.Frames();
        // The window was open before the language changed, so its labels have to be rewritten in
        // place.
        Assert.Contains("Финикс", road.AllBelow<Label>().Select(label => label.Text));
        Assert.EndsWith("/мин", Get<HUDCanvasManager>().Object.GetBelow<HUDIncomeBlock>()!.Object.GetBelow<Label>()!.Text);
        Get<ILanguageService>().SetLanguageByCode("en");
    }

    [Fact]
    public void A_rank_is_skipped_for_the_price_shown_once_and_without_gems_the_popup_stays()
    {
        // An Auto spend larger than the balance takes what is there. The last assert needs this
        // zero, since it expects exactly 900 less the price.
        Money.SpendCurrency(CurrencyType.Hard, eSpendCurrencyWay.Auto, double.MaxValue);
        _play.Show("RankingUpPopup", 3);
        var (popup, safe) = (Open<RankingUpPopup>()!, Get<DepositModel>().GetDepositData());
        int rank = safe.CurrentRank;
        Tap(popup, "SkipButton");
        _play.Seconds(0.5);
        Assert.Equal((popup, rank), (Open<RankingUpPopup>(), safe.CurrentRank));

        Give(CurrencyType.Hard, 900);
        _play.Frames();
        // Read from the button, so the amount charged is compared with the price the player saw.
        double price = double.Parse(Below(popup.Object, "SkipButton/Price/Text").Get<Label>()!.Text);
        Tap(popup, "SkipButton");
        // The popup is still there one frame after the first tap; the second tap must neither pay
        // again nor raise the rank by two.
        Tap(popup, "SkipButton");
        _play.Seconds(0.5);
        Assert.Equal((null, rank + 1, 900 - price), (Open<RankingUpPopup>(), safe.CurrentRank, Money.GetCurrencyAmount(CurrencyType.Hard)));
    }

    [Fact]
    public void An_airport_is_paid_built_and_taken_in_one_popup()
    {
        Give(CurrencyType.Soft, 1e9);
        _play.Show("AirportUnlockWindow");
        var (popup, airport) = (Open<AirportUnlockWindow>()!, Get<MapModel>().GetAirportData(1)!);
        Tap(popup, "BuildButton");
        Assert.Equal(ePurchaseType.Building, airport.PurchaseType);
        // Leaves 0.2 s of building, which the next half second more than covers, so DoneButton
        // appears in the same popup.
        airport.CurrentTimeBuilding = 0.2f;
        _play.Seconds(0.5);
        Tap(popup, "DoneButton");
        _play.Seconds(0.5);
        Assert.Equal((ePurchaseType.Purchased, null), (airport.PurchaseType, Open<AirportUnlockWindow>()));
    }

    [Fact]
    public void The_last_level_of_an_airport_does_not_buy_the_rank_as_well()
    {
        Give(CurrencyType.Soft, 1e12);
        _play.Show("AirportUpgradeWindow");
        var (window, airport) = (Open<AirportUpgradeWindow>()!, Get<MapModel>().GetAirportData(8)!);
        // Five taps more than needed: if a rank takes 10 levels and 4 are done, it taps 11 times
        // for 6 levels. The surplus taps, one frame apart, must not start the rank.
        for (int taps = airport.LevelsForNextRank - airport.CurrentLevelProgress + 5; taps > 0; taps--)
            Tap(window, "UpgradeButton");
        Assert.Equal((eUpgradeStatus.Rank, eUpgradeState.Finished), (airport.UpgradeStatus, airport.UpgradeState));
        _play.Seconds(1.5);
        Assert.False(Below(window.Object, "LevelProgressItem").IsActive);

        // After the pause of 1.5 s the same button does start the rank, and the level progress
        // stays hidden until the rank is taken.
        Tap(window, "UpgradeButton");
        Assert.Equal(eUpgradeState.InProgress, airport.UpgradeState);
        airport.CurrentTimeBuilding = 0.1f;
        _play.Seconds(0.3);
        Tap(window, "DoneButton");
        Assert.Equal(2, airport.CurrentRank);
        Assert.True(Below(window.Object, "LevelProgressItem").IsActive);
    }
}

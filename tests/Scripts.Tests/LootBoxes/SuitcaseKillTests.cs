/*
 * Buys suitcases, takes the disk as it was after a random number of steps and starts the game
 * again from it, round after round on the same progress. What is owned afterwards must equal the
 * holdings before the purchase or those after it, and nothing in between.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.HUD;
using static Hub;
using static Playing;

public sealed class SuitcaseKillTests : KillTests
{
    private static LootBoxModel Model => Get<LootBoxModel>();

    [Fact]
    public void Payment_and_contents_outlive_a_kill_together_or_not_at_all()
    {
        Start();
        Gems = 50_000;
        Money.AddCurrency(CurrencyType.Keys, 5000);
        // Brings the starting gems and keys to the disk, so that the first kill cannot undo them.
        Start(Play.SaveAll());
        int kills = Soak.Rounds(4, 200),
            undone = 0;
        for (int kill = 0; kill < kills; kill++)
        {
            var (type, gems, keys) = Model.IsTimerChestReady
                ? ("Free", 1, 2)
                : AnyOf(("Basic", 0, -30), ("Medium", -40, 0), ("Large", -120, 0));
            Holdings before = Holdings.Now,
                after = before;
            // One choice in three is a step from 0 to 119. The others are -1, and with that the
            // purchase must not be undone.
            int steps = AnyOf(Chance.Next(120), -1, -1);
            var disk = Play.DiskAmid(() => after = BuyAndTap(type), steps);
            Assert.Equal((before.Gems + gems, before.Keys + keys, before.Suitcases + 1), (after.Gems, after.Keys, after.Suitcases));
            Start(disk);
            CloseAll();
            bool isUndone = steps >= 0 && Holdings.Now == before;
            undone += isUndone ? 1 : 0;
            // An undone free suitcase must also be ready again, or the player would have lost it
            // without its contents.
            Assert.Equal((isUndone ? before : after, isUndone && type == "Free"), (Holdings.Now, Model.IsTimerChestReady));
            Assert.Equal(Gems, All<HUDCurrencyBlock>().First(block => block.CurrencyType == CurrencyType.Hard).CurrentCurrencyValue);
            // Four hours make the free suitcase ready again, so later rounds can buy it too.
            if (kill % 10 == 9)
                ComeBackAfter(TimeSpan.FromHours(4));
        }
        Tell($"{kills} kills, {undone} before the payment had reached the disk: {Holdings.Now}");
    }

    private Holdings BuyAndTap(string type)
    {
        Do(() => Get<ShopManager>().Buy(type));
        Play.Frames();
        // Taken one frame after buying and before any tap: payment and contents must be booked by
        // then, however far the reveal gets.
        var paid = Holdings.Now;
        for (int taps = Chance.Next(12); taps > 0 && All<LootBoxOpenWindow>().Any(window => !window.CanCloseWindow); taps--)
        {
            Do(All<Button>().Last(button => button.Name == "Input").Click);
            Play.Frames(Chance.Next(1, 15));
        }
        return paid;
    }
}

/*
 * Presses entries of the testers' pages by path and compares what they did with the game's own
 * models. The tests on cash, restarts and sliders go through Cheating.Press, with texts as values.
 * The last ones use helpers directly: the simulator of screen notches, the names of colours and
 * the picture of a colour table.
 */
namespace Quillmoor.Scripts;

using Container.Styling;
using Quillmoor.Scenes.TestScenes.Ostrel_Weather;
using Quillmoor.Scripts.UI.SaveArea;
using static Quillmoor.Scripts.Cheating;
using static Quillmoor.Scripts.Playing;

public sealed class CheatPageTests
{
    [Fact]
    public void Cash_stops_at_the_safe_which_ends_one_rank_below_its_number()
    {
        using var game = new Cheating();
        var deposit = Get<DepositModel>();
        game.Press("Gameplay/Clear All Soft Currency");
        game.Press("Gameplay/Add Soft", "70");
        Assert.Equal(70, Cash);
        game.Press("Gameplay/Add Soft");
        Assert.Equal(deposit.GetSoftCurrencyLimit(), Cash);
        // The rank is the number less one, kept between 1 and the last: 5 gives 4, 9999 gives
        // Ranks - 1 and 0 gives 1. The case of 0 comes last to leave a small safe, whose surplus
        // cash is then neither cut nor added to.
        foreach (var (level, rank) in new[] { (5, 4), (9999, deposit.GetDepositData().Ranks - 1), (0, 1) })
        {
            game.Press("Gameplay/set_deposit_limit", $"{level}");
            Assert.Equal(rank, deposit.GetDepositData().CurrentRank);
        }
        double surplus = Cash;
        game.Press("Gameplay/Add Soft");
        Assert.True(Cash == surplus && surplus > deposit.GetSoftCurrencyLimit());
    }

    [Fact]
    public void What_was_cheated_is_still_there_after_a_restart()
    {
        using var game = new Cheating();
        game.Press("Gameplay/Add Account Level", "99"); // a start locks what the level does not allow
        game.Press("Gameplay/Unlock All Gates");
        game.Press("Gameplay/Set Gate Rank", "2", "4");
        game.Press("Airplane/Unlock All Airplanes");
        game.Press("Global Map/Set selected airport(s) rank", "3");
        game.Press("Builders/Hire Builder");
        game.Press("Builders/Clear Builders");
        game.Press("Debuffs/Set TLM Debuff on gate");
        // This menu is kept because the property gives that of the running game. The restart is
        // over once the old one is gone and an airline is in play again.
        var before = Menu;
        game.Press("Optimization/Hard Restart Application");
        game.Until(() => !before.IsAlive && Airline.IsInPlay(game.Game));

        Assert.All(Get<GatesModel>().Gates, gate => Assert.Equal(ePurchaseType.Purchased, gate.PurchaseType));
        Assert.Equal(4, Get<GatesModel>().GetGateByID(2)!.CurrentRank);
        Assert.All(Get<FleetModel>().Airplanes, airplane => Assert.True(airplane.IsPurchased));
        Assert.All(Get<MapModel>().AirportsList.Where(airport => !airport.IsHeadquarter), airport => Assert.Equal(3, airport.CurrentRank));
        Assert.Equal(BuilderTypes.Permanent, Assert.Single(Get<BuildersModel>().AllBuilders).Type);
        Assert.EndsWith("TLM debuff 1", game.Press("Debuffs/Selected gate ID"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Sliders_round_as_their_pages_say_and_wrong_names_list_the_right_ones()
    {
        using var game = new Cheating();
        game.Press("Gameplay/Target Time Scale", "0.99");
        // Without a value the entry only shows its state. The press comes first in the tuple, so
        // the scale is read after it and must still be 9.
        Assert.Equal(("9", 9f), (game.Press("Gameplay/Target Time Scale"), game.Game.Clock.Scale));
        game.Press("Optimization/fps_slider", "0");
        Assert.Equal(5, game.Game.Quality.FrameRate);
        // A wrong path is answered with the names that exist, a missing value with the name of its
        // parameter.
        Assert.Contains("\"Add Soft\"", Assert.Throws<FormatException>(() => game.Press("Gameplay/Add Cash")).Message);
        Assert.Contains("\"amount\"", Assert.Throws<FormatException>(() => game.Press("Gameplay/Add Account Level")).Message);
    }

    [Fact]
    public void The_simulator_steps_through_four_notches_and_back()
    {
        using var game = new Cheating();
        var fitter = new SceneObject("Panel", Canvas.Create("Trial").Transform).Add<SaveAreaTemporary>();
        fitter.Object.Add<SafeAreaSimulator>();
        List<double> heights = [];
        for (int i = 0; i < 5; i++)
        {
            game.Game.Input.SendKeyDown(Key.A);
            game.Game.Input.SendKeyUp(Key.A);
            // The fitter needs a few frames to take up the new area before its height is read. The
            // fifth press gives 1, the full height, and so completes the round.
            game.Frames(3);
            heights.Add(Math.Round(fitter.LastSafeArea.Height / game.Game.Screen.Height, 3));
        }
        Assert.Equal([0.904, 0.913, 0.942, 0.942, 1], heights);
    }

    [Fact]
    public void Colours_are_found_by_name_and_names_by_colour()
    {
        // Spaces at the ends, capitals and the underscore do not matter when a name is read; the
        // way back gives the plain name.
        Assert.Equal("light blue", ColorUtility.FindColor(ColorUtility.GetColor(" Light_blue")));
        Assert.Equal("purple", ColorUtility.FindColor(Color.Parse("#7e1e9d")));
        Assert.Equal((false, Color.Black), (ColorUtility.TryGetColor("no such", out var color), color));
    }

    [Fact]
    public void A_table_of_colours_ends_as_every_png_does() =>
        Assert.EndsWith("0000000049454E44AE426082", Convert.ToHexString(new LutPicture([Color.White], 1).ToPng()));
}

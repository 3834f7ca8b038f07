/*
 * Checks how the graphics preset is chosen from the graphics card, and how the player's own
 * settings are built, saved and restored. Both tests compare the model's preset with the Quality
 * values that the game really draws with.
 */
namespace Quillmoor.Scripts.Models;

public sealed class GamePerformanceTests : IDisposable
{
    private readonly Playing _play = new();

    public void Dispose() => _play.Dispose();

    [Fact]
    public void The_machine_chooses_what_it_can_draw()
    {
        (int ShaderLevel, int Memory, string Preset)[] cards =
        [
            (0, 0, "very low"),
            (5, 512, "low"),
            (25, 2048, "medium"),
            (35, 512, "medium"),
            (35, 2048, "high"),
        ];
        var model = Playing.Get<GamePerformanceModel>();
        foreach (var (shaderLevel, memory, preset) in cards)
        {
            // Level and memory both count: level 35 gives high with 2048 of memory but only medium
            // with 512.
            _play.Game.Quality.Card = new("", shaderLevel, memory);
            model.SetAutoDetectEnable(true);
            Assert.Equal(preset, model.CurrentPreset.Name);
            Assert.Equal(preset == "very low", _play.Game.Quality.World == WorldQuality.Quick);
            Assert.Equal(preset != "high", _play.Game.Quality.EasesShade);
        }
    }

    [Fact]
    public void What_the_player_changes_begins_as_the_present_preset_and_is_there_next_time()
    {
        var model = Playing.Get<GamePerformanceModel>();
        Assert.Equal("high", model.CurrentPreset.Name);
        model.SetAntiAliasing(MsaaQuality._8x);
        // Choosing preset 1 drops the 8x set just before; the frame rate change then starts a
        // custom preset from preset 1, hence HalfRes and Disabled in Check.
        model.SetPresetIndex(1);
        model.SetTargetFPS(30);
        Check(model);
        model.SaveData();
        _play.Game.Quality.FrameRate = 60; // as a new process begins
        _play.Away(TimeSpan.FromHours(1));
        // The game has to leave play first, or the next wait would end at once on the old session.
        _play.Until(() => !Airline.IsInPlay(_play.Game));
        _play.Until(() => Airline.IsInPlay(_play.Game));
        Check(Playing.Get<GamePerformanceModel>());

        void Check(GamePerformanceModel now)
        {
            var (mine, picture) = (now.CurrentPreset, _play.Game.Quality);
            Assert.Equal(
                ("custom", TextureQuality.HalfRes, MsaaQuality.Disabled, 30),
                (mine.Name, mine.Quality, mine.AntiAliasing, mine.TargetFrameRate)
            );
            Assert.Equal((1, 1, 30), (picture.Samples, picture.Halvings, picture.FrameRate));
        }
    }
}

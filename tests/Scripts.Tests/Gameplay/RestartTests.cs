/*
 * Sends the player away for different lengths of time and checks what the game does on his return.
 * A long absence ends in a restart, and twenty of them must leave neither components nor memory
 * behind. A short one only announces that timers are to be recalculated, and an absence during a
 * running restart sets off nothing more.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.OfflineProgress;
using Quillmoor.Scripts.Services;

public sealed class RestartTests
{
    [Fact]
    public void Twenty_long_absences_leave_no_object_and_no_memory_behind()
    {
        using var play = new Playing();
        var sizes = new List<(int Components, long Bytes)>();
        for (int i = 0; i <= 20; i++)
        {
            play.Seconds(2.5);
            sizes.Add((play.Game.LivingComponents, GC.GetTotalMemory(forceFullCollection: true)));
            // The pause is held by an object that outlives the restart, so the clock check at the
            // end also shows that no such hold is carried over.
            Playing.Get<GameSettingsModel>().PauseGame(true, play);
            play.Away(TimeSpan.FromMinutes(10));
            // Waits for the restart scene first: the old game still counts as in play, and the
            // second wait alone could end at once.
            play.Until(() => play.Game.Scenes.Active.Name == "Restart");
            play.Until(() => Airline.IsInPlay(play.Game));
        }
        Assert.All(sizes[1..], size => Assert.Equal(sizes[1].Components, size.Components)); // the first start shows no reward
        // Compares the last size with the third, which leaves out what the first rounds load once,
        // and allows half a million bytes for 18 restarts.
        Assert.True(sizes[^1].Bytes - sizes[2].Bytes < 500_000, string.Join(", ", sizes.Select(s => s.Bytes)));
        play.Seconds(1);
        play.Game.Do(() => Playing.Get<CloseWindowSignal>().Dispatch(WindowLayers.All)); // the reward holds the clock too
        play.Seconds(1);
        Assert.False(play.Game.Clock.IsPaused);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void A_short_absence_only_moves_the_timers_on()
    {
        using var play = new Playing();
        var told = new List<string>();
        Playing.Get<ApplicationPauseChangedSignal>().Add(paused => told.Add(paused ? "left" : "back"));
        Playing.Get<RecalculateOfflineTimersSignal>().Add(() => told.Add("timers"));
        Playing.Get<PreRestartApplicationSignal>().Add(() => told.Add("restart"));
        // 19 and 21 seconds lie on either side of the limit between moving timers on and
        // restarting.
        play.Away(TimeSpan.FromSeconds(19));
        play.Seconds(1);
        play.Away(TimeSpan.FromSeconds(21));
        play.Away(TimeSpan.FromSeconds(21)); // while it restarts
        Assert.Equal(["left", "back", "timers", "left", "back", "restart", "left", "back"], told);
        Assert.Empty(play.Errors);
    }
}

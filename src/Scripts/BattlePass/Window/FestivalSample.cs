/*
 * Puts the festival's model into a chosen state and returns the options for the window that shows
 * it. The times come first, then the points, the pass and the taken rewards, because each of the
 * later steps asks the model what the earlier ones have made of it.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowManager;

/// <summary>A festival around the present moment, whatever the calendar and the player's chapter say.</summary>
public sealed class FestivalSample : StagedSample
{
    public TleStatus Status = TleStatus.Event;

    /// <summary>Whose name and art it has.</summary>
    public int Month = 1;
    public int Points;
    public bool HasPass;

    /// <summary>The rewards up to this step are taken.</summary>
    public int Taken;
    public TleBattlePassWindow.TleSections Section = TleBattlePassWindow.TleSections.Undefined;

    public override WindowOptions Stage()
    {
        var (festival, today) = (Get<BattlePassModel>(), TimeManager.CurrentDateTime.Date);
        // The festival lasts 14 days from here. Event began 11 days ago and has 3 left; PreEvent
        // begins tomorrow; any other status ended yesterday and has 2 days until PostTime.
        var start = today.AddDays(
            Status switch
            {
                TleStatus.PreEvent => 1,
                TleStatus.Event => -11,
                _ => -15,
            }
        );
        festival.Config.BattlePassInfo!.ChapterTrigger = 0;
        // The returned times are dropped, as those below take their place; the call is the only
        // use of Month.
        festival.GetActiveCalendar(new(today.Year, Month, 10));
        festival.InitTleTiming(
            new()
            {
                PreTime = today.AddDays(-16),
                StartTime = start,
                EndTime = start.AddDays(14),
                PostTime = start.AddDays(17),
            }
        );
        festival.UpdateTle();
        festival.UpdateUI.Raise();
        // Adds the difference, which may be negative, so the total ends at Points whatever it was.
        festival.AddPoints(Points - festival.GetPoints());
        if (HasPass && !festival.IsPremiumPurchased)
            festival.SetPremiumPurchased();
        festival.MarkAsTaken(festival.GetRewardsToTake().Where(reward => reward.Step <= Taken));
        return new TleBattlePassWindowOptions { DefaultSection = Section };
    }
}

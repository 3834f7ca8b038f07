namespace Quillmoor.Scripts.GameSaves;

using Quillmoor.Scripts.UI.SystemPopups;

/// <summary>Tells the player when the disk has taken no saves for a minute, before hours of play are lost.</summary>
public sealed class SaveFailureNotice : Component
{
    /// <summary>Seconds until the first notice, and between reminders.</summary>
    private const double Patience = 60,
        Reminder = 900;

    private double _due = Patience;

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    protected override void OnFrame()
    {
        _due = Game.Current.Data.IsFailing ? _due - Time.UnscaledFrame : Patience;
        if (_due > 0)
            return;
        _due = Reminder;
        Game.Current.Data.Finish(); // there may be room again
        if (Game.Current.Data.IsFailing)
            OpenWindowSignal.Dispatch(
                new()
                {
                    Type = typeof(MobileDialogPopup),
                    WindowOptions = new MobileDialogOptions
                    {
                        Title = "@Saves/FAILING_TITLE",
                        Description = "@Saves/FAILING",
                        Icon = "ui/warning",
                    },
                    QueueOptions = QueueOptions.Queued,
                }
            );
    }
}

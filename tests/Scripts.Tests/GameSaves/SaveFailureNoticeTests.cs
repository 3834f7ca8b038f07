/*
 * Plays on a disk where each write throws, and checks that the player gets a dialog about a minute
 * after the first failure, but not sooner.
 */
namespace Quillmoor.Scripts.GameSaves;

using Quillmoor.Scripts.UI.SystemPopups;

public sealed class SaveFailureNoticeTests
{
    private sealed class FullDisk : Disk
    {
        public override void Write(string path, byte[] content) => throw new IOException("No space left on device");
    }

    private sealed class OnFullDisk() : Playing(options => Airline.StartWithoutPlaces(options with { Disk = new FullDisk() }));

    [Fact]
    public void The_player_is_told_when_nothing_could_be_saved_for_a_minute()
    {
        using var play = new OnFullDisk();
        play.Game.Data.Write("anything", "");
        bool IsTold() => Playing.Get<IWindowsModel>().IsWindowOpened(typeof(MobileDialogPopup));
        // The two looks, at 55 and 62 seconds, enclose the minute with some slack for frames.
        play.Seconds(55);
        Assert.False(IsTold());
        play.Seconds(7);
        Assert.True(IsTold());
    }
}

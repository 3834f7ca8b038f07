namespace Quillmoor.Scripts;

using Platform.Assets;
using Quillmoor.Scripts.InternetConnection;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.HUD;
using static Hub;
using static Playing;

public sealed class RemoteArtTests : HubTests
{
    private const eAirplaneType Missing = eAirplaneType.Airplane1;

    private static AddressablesModel Art => Get<AddressablesModel>();
    private bool PanelShows => Play.Game.Scenes.Kept.Find<AddressablesPanel>()!.Object.AllBelow<Button>().Any();
    private AddressablesLoadingPopup? Popup => Play.Game.Scenes.Kept.Find<AddressablesLoadingPopup>();

    private void StartWithout(int failures)
    {
        Get<RemoteAssets>().PretendMissing($"{Missing}", 4_000_000);
        Get<RemoteAssets>().FailingDownloads = failures;
        Play.Restart();
        Play.FrameRate = 10;
    }

    [Fact]
    public void An_airplane_without_art_leaves_its_gate_until_that_has_come()
    {
        Assign(Missing);
        Assert.False(PanelShows);
        StartWithout(failures: 1);
        Assert.Equal((false, true), (Fleet[Missing].AirplaneAirport.IsAssignedToGate, PanelShows));
        Get<CheckAirplaneDownloadedSignal>().Dispatch(new() { Airplane = Missing, OnSuccess = _ => Assert.Fail("It is not there.") });
        Play.Until(() => Popup != null);
        while (!Art.IsPlaneReady(Missing))
        {
            Assert.Equal((4_000_000, false), (Art.GetAddressableLoadBytes().Total, Art.IsAnyProblemsWithAssets()));
            Play.Frames();
        }
        Assert.False(PanelShows);
    }

    [Fact]
    public void After_five_more_tries_it_waits_for_the_player_or_the_connection()
    {
        StartWithout(failures: 9);
        Play.Seconds(40);
        Assert.Equal((true, 3), (Art.IsAnyProblemsWithAssets(), Get<RemoteAssets>().FailingDownloads));
        Art.RestartFailed();
        Art.RestartFailed();
        Play.Seconds(10);
        Assert.Equal((true, 2), (Art.IsAnyProblemsWithAssets(), Get<RemoteAssets>().FailingDownloads));
        Get<ConnectionRestoredSignal>().Dispatch();
        Play.Seconds(10);
        Assert.True(Art.IsPlaneReady(Missing));
    }
}

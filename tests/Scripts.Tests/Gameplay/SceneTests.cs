/*
 * Checks what accompanies a change of scene: the order of announcements, the camera's look at a
 * target, the curtain and the music. The first two tests drive a whole running game through its
 * signals and step its time. The music test calls SceneSounds directly with a recording proxy in
 * place of the sound service.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using System.Reflection;
using global::Core.Api.SoundService;
using Quillmoor.Scripts.Models;

public sealed class SceneTests : IDisposable
{
    private readonly Playing _play = new();

    public void Dispose() => _play.Dispose();

    /// <summary>
    /// Serves both as the identity that a waiting look asks for and as the place the camera turns
    /// to, which is why it is later registered under itself.
    /// </summary>
    private sealed class Tower : IUniqIdProvider, IFocusObject
    {
        public string UniqID => "tower";
        public Vector3 ObjectFocusPoint => new(12, 5, -30);
        public float ObjectFocusWidth => 20;
    }

    [Fact]
    public void Of_changes_that_wait_for_their_turn_only_the_last_is_carried_out()
    {
        var told = new List<string>();
        Playing.Get<OnSceneLoadStartSignal>().Add(s => told.Add($"to {s}"));
        Playing.Get<OnSceneLoaded>().Add(s => told.Add($"in {s}"));
        Playing.Get<OnSceneLoadFinishSignal>().Add(s => told.Add($"{s} done in {_play.Game.Scenes.Active}"));
        var focused = new List<string>();

        // The first change starts, and the requests after it wait. TakeOff and Landing are each
        // displaced by a later request, so only the headquarters follow the map.
        Playing.Get<LoadScene>().Dispatch(eSceneType.GlobalMap);
        Playing.Get<LoadScene>().Dispatch(eSceneType.TakeOff);
        Playing
            .Get<LoadSceneAndFocusSignal>()
            .Dispatch(eSceneType.Landing, new() { Target = new Tower(), OnFocusCallback = () => focused.Add("tower") });
        _play.Frames();
        Playing.Get<LoadScene>().Dispatch(eSceneType.HeadquarterAirport);
        // Two changes with three announcements each make six. The extra second gives a displaced
        // change the chance to betray itself as a seventh.
        _play.Until(() => told.Count == 6);
        _play.Seconds(1);

        string[] expected =
        [
            "to GlobalMap",
            "in GlobalMap",
            "GlobalMap done in GlobalMap",
            "to HeadquarterAirport",
            "in HeadquarterAirport",
            "HeadquarterAirport done in HeadquarterAirport",
        ];
        Assert.Equal(expected, told);
        Assert.Equal(eSceneType.GlobalMap, Playing.Get<ScenesModel>().PreviousScene);

        var tower = new Tower(); // whoever gave way has let its sequence go on: the look waits for its target
        Playing.Get<FocusObjectsModel>().Register(tower, tower);
        // Landing was never loaded, yet its callback runs as soon as the target is registered, and
        // just once.
        Assert.Equal(["tower"], focused);
        _play.Seconds(0.5);
        var seen = Camera.Main!.ToScreen(tower.ObjectFocusPoint);
        Assert.Equal(375, seen.X, 0.5f);
        Assert.Equal(667, seen.Y, 0.5f);
        Assert.Empty(_play.Errors);
    }

    [Fact]
    public void The_curtain_lifts_when_the_scene_is_there_and_after_a_while_in_any_case()
    {
        // Found among the kept scenes, so the same curtain can be watched across the change.
        var curtain = _play.Game.Scenes.Kept.Find<UI.LoadingScreen.ScenesLoadingScreen>()!;
        var content = curtain.Get<CanvasGroup>()!;
        Playing.Get<LoadScene>().Dispatch(eSceneType.GlobalMap);
        // Waits for the closed curtain first, since its content may be transparent before the
        // change and the second wait would then prove nothing.
        _play.Until(() => content.Alpha == 1);
        _play.Until(() => content.Alpha == 0);
        Assert.Equal("GlobalMap", _play.Game.Scenes.Active.Name);

        curtain.OpenLoadingScreen(); // for a scene that never comes
        // The looks at 14.9 and 15.9 seconds enclose the moment at which the curtain gives up,
        // lifts by itself and reports one error.
        _play.Seconds(14.9);
        Assert.Equal(1, content.Alpha);
        Assert.Empty(_play.Errors);
        _play.Seconds(1);
        Assert.Equal(0, content.Alpha);
        Assert.Contains("was not ready", Assert.Single(_play.Errors));
    }

    /// <summary>Notes what it is asked to play.</summary>
    public class Loudspeaker : DispatchProxy
    {
        public readonly List<string> Played = [];

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            if (method!.Name is "PlayMusic" or "PlaySound")
                Played.Add($"{arguments![0]}");
            return null;
        }
    }

    [Fact]
    public void Music_changes_between_the_ground_and_the_air()
    {
        var speaker = DispatchProxy.Create<ISoundOperationsService, Loudspeaker>();
        var sounds = Playing.Get<SoundServicesModel>();
        sounds.SoundOperationsService = speaker;
        eSceneType[] journey =
        [
            eSceneType.HeadquarterAirport,
            eSceneType.HeadquarterAirport,
            eSceneType.GlobalMap,
            eSceneType.TakeOff,
            eSceneType.FlightPhase,
            eSceneType.Landing,
            eSceneType.MaintenancePhase,
            eSceneType.HeadquarterAirport,
        ];
        // Eight scenes give seven changes, one word each, with a dot where nothing new is played.
        // Keeping the music alters only the fourth, from TakeOff to FlightPhase: HQAmbiance is
        // played there in place of FlightAmbience.
        Assert.Equal("HQAmbiance . . FlightAmbience Landing HQAmbiance .", Heard(keepsMusic: false));
        Assert.Equal("HQAmbiance . . HQAmbiance Landing HQAmbiance .", Heard(keepsMusic: true));

        string Heard(bool keepsMusic) => string.Join(' ', journey.Zip(journey.Skip(1), (from, to) => Change(from, to, keepsMusic)));

        string Change(eSceneType from, eSceneType to, bool keepsMusic)
        {
            var played = ((Loudspeaker)(object)speaker).Played;
            // The list is shared by the whole journey, so it is emptied to hold this change alone.
            played.Clear();
            SceneSounds.Change(sounds, from, to, keepsMusic);
            return played.Count == 0 ? "." : string.Join('+', played);
        }
    }
}

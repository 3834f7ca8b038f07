/*
 * Checks that the loading screen covers a change of scenes for as long as the change takes, and
 * that it gives up when a scene does not come. The scene reader is wrapped so that each load waits
 * for _lorry; a test completes it beforehand, midway or not at all to decide when the scene
 * arrives.
 */
namespace Quillmoor.Scripts.UI.LoadingScreen;

using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.WindowManager;

public sealed class CurtainTests : IDisposable
{
    private readonly Airfield _field = new();
    private readonly TaskCompletionSource _lorry = new();

    public CurtainTests()
    {
        var read = _field.Game.Scenes.Reader!;
        _field.Game.Scenes.Reader = async name =>
        {
            await _lorry.Task;
            return await read(name);
        };
    }

    private bool Covers => _field.Game.Scenes.Kept.Find<ScenesLoadingScreen>()!.Get<CanvasGroup>()!.BlocksTouches;

    /// <summary>
    /// Moves the game on before it looks, so calls in a row add up: 0.3 and then 0.5 ask about 0.3
    /// s and 0.8 s.
    /// </summary>
    private bool IsOverAfter(double seconds)
    {
        _field.Frames((int)(seconds * 60));
        return !Covers && !Airfield.Get<ScenesModel>().IsCutsceneAnimationActive;
    }

    [Fact]
    public void It_covers_the_change_of_scenes()
    {
        Assert.True(IsOverAfter(0)); // the program's own loading screen covers the first
        Airfield.Get<LoadScene>().Dispatch(eSceneType.GlobalMap);
        Assert.False(IsOverAfter(10));
        _lorry.SetResult();
        Assert.False(IsOverAfter(0.3));
        Assert.True(IsOverAfter(0.5));
        Assert.Empty(_field.Errors);
    }

    [Fact]
    public void The_old_scene_stays_until_it_has_fallen()
    {
        _lorry.SetResult();
        var curtain = _field.Game.Scenes.Kept.Find<ScenesLoadingScreen>()!.Get<CanvasGroup>()!;
        Airfield.Get<LoadScene>().Dispatch(eSceneType.GlobalMap);
        _field.Frames(3);
        Assert.True(Covers && curtain.Alpha is > 0 and < 1);
        // Goes one frame at a time to catch the first frame with the new scene, where the curtain
        // must already be fully opaque. The limit of 30 keeps a missing change from looping on.
        for (int i = 0; i < 30 && _field.Game.Scenes.Active.Name != "GlobalMap"; i++)
            _field.Frames();
        Assert.Equal(("GlobalMap", 1), (_field.Game.Scenes.Active.Name, curtain.Alpha));
    }

    [Fact]
    public void It_covers_the_way_to_a_gate_for_a_moment()
    {
        Airfield.Get<OpenGateInfoFromOtherScene>().Dispatch(0);
        Assert.False(IsOverAfter(0.1));
        Assert.True(IsOverAfter(0.7));
    }

    [Fact]
    public void A_scene_that_does_not_come_is_told_and_blocks_nobody_for_ever()
    {
        Airfield.Get<LoadScene>().Dispatch(eSceneType.GlobalMap);
        Assert.False(IsOverAfter(14.9));
        // _lorry is never completed here, so the scene stays out; 15.9 s in all pass the limit of
        // 15 s named in the error.
        Assert.True(IsOverAfter(1));
        Assert.Equal("GlobalMap was not ready after 15 s: its scene is missing.", Assert.Single(_field.Errors));
    }

    public void Dispose() => _field.Dispose();
}

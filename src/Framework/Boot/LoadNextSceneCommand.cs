/*
 * Loads the scene that follows the active one and keeps the command retained until the load is
 * done.
 */
namespace Core.Boot;

using Container;
using Core.Api.LogService;

/// <summary>The end of the start: the next scene takes over.</summary>
public sealed class LoadNextSceneCommand : Command
{
    [Inject]
    public ILogService LogService { get; set; }

    public override void Execute()
    {
        Retain();
        var scenes = Game.Current.Scenes;
        int next = scenes.Active.Index + 1;
        // With three scenes and index 2 active, next is 3, so the command ends without a load.
        if (next < scenes.Order.Count)
        {
            scenes.Load(next).WhenDone(Release);
            return;
        }
        LogService.LogError("[App Context] Next scene doesn't exist");
        Release();
    }
}

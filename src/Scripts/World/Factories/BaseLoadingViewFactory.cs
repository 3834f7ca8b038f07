/*
 * Takes a bar from the pool, places it one unit above the given position and lets a timer fill and
 * then hide it, while a set of the views handed out lets HideAllViews destroy them together.
 */
namespace Quillmoor.Scripts.Factories;

using System.Numerics;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.Core.Timer;

/// <param name="BoosterState">It takes half the time.</param>
public sealed record BaseLoadingCreationArgs(Vector3 Position, float Duration, bool BoosterState) : IComponentFactoryArgs;

/// <summary>Shows plain bars that fill and hide by themselves.</summary>
public sealed class BaseLoadingViewFactory : ComponentSingleFactory<BaseLoadingCreationArgs, BaseLoadingView>
{
    private readonly HashSet<BaseLoadingView> _views = [];

    public override BaseLoadingView Create(BaseLoadingCreationArgs args)
    {
        var view = PoolManager.Take(Template);
        view.Transform.Position = args.Position + Vector3.UnitY;
        view.Show();
        // With BoosterState a Duration of 6 gives a timer of 3. The progress callback reads the
        // timer back from the view, because the timer does not exist yet when the callback is
        // written.
        view.ProgressTimer = this.AttachTimer(
            args.BoosterState ? args.Duration / 2 : args.Duration,
            view.Hide,
            _ => view.SetProgress(view.ProgressTimer!.GetRatioComplete())
        );
        _views.Add(view);
        return view;
    }

    public void HideAllViews()
    {
        foreach (var view in _views)
            view.Destroy();
        _views.Clear();
    }
}

namespace Quillmoor.Scripts.Services;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>Ends all that the game consists of, and begins again with the first scene.</summary>
public sealed class RestartApplicationCommand : Command
{
    private const string RestartScene = "Restart";

    /// <summary>It belongs to nobody, as everybody goes.</summary>
    public override void Execute() => RetainFor(Game.Current.Routines.Start(Restart()));

    private static IEnumerator<Wait> Restart()
    {
        var game = Game.Current;
        TessalySDK.TessalySDKCore.Instance?.DeactivateAllCallbacks();
        yield return Wait.For(game.Scenes.Load(RestartScene));
        yield return Wait.RealSeconds(1); // for what is still under way
        game.Data.EndFrame();
        foreach (var root in EngineObjectExtension.GetPersistentObjects().Reverse().ToArray()) // the younger stand on the older
            if (root.AllBelow<Component>(inactive: true).Any(part => part is ContextView || part.IsView()))
                root.DestroyNow();
        game.Forget();
        GC.Collect();
        Airline.Begin(game);
    }
}

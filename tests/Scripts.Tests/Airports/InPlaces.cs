/*
 * Gives place tests a game of their own at 10 frames a second, ways to change scenes and restart,
 * and lookups in the active scene.
 */
namespace Quillmoor.Scripts;

using static Playing;

/// <summary>Tests that look at the headquarters and the map, and leave no error in the log.</summary>
public abstract class InPlacesTests : IDisposable
{
    protected PlayingInPlaces Play { get; } = new() { FrameRate = 10 };

    public void Dispose()
    {
        // The game closes before the assertion, so it is closed also when errors are found, and
        // errors logged while closing count.
        Play.Dispose();
        GC.SuppressFinalize(this);
        Assert.Empty(Play.Errors);
    }

    protected static List<T> All<T>(bool inactive = false)
        where T : Component => [.. Game.Current.Scenes.Active.FindAll<T>(inactive)];

    protected static SceneObject Part(Component of, string path) => of.Transform.Find(path)!.Object;

    protected void Visit(eSceneType scene)
    {
        bool isThere = false;
        Get<OnSceneLoadFinishSignal>().AddOnce(_ => isThere = true);
        Get<LoadScene>().Dispatch(scene);
        Play.Until(() => isThere);
        Play.Frames();
    }

    protected void Restart()
    {
        // After a restart Fleet is another object; comparing with the old one keeps the wait from
        // ending on the game that is going away. Data taken before this call is stale afterwards.
        var before = Hub.Fleet;
        Play.Away(TimeSpan.FromSeconds(30));
        Play.Until(() => Airline.IsInPlay(Play.Game) && Hub.Fleet != before);
        Play.Frames();
    }

    /// <summary>Without price, builder and wait.</summary>
    protected static void RankUp(UpgradableData building)
    {
        building.Upgrade();
        building.SkipConstruction();
        building.FinishConstruction();
    }
}

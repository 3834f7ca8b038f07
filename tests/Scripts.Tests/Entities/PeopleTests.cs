namespace Quillmoor.Scripts;

using System.Numerics;
using static Playing;

/// <summary>Tests with people on a wide floor, which leave no error in the log.</summary>
public abstract class PeopleTests : HubTests
{
    protected PeopleTests() => Play.FrameRate = 30;

    protected static CharacterFactory Factory => Get<CharacterFactory>();
    protected static InteractablesManager Places => Get<InteractablesManager>();
    protected static IReadOnlyList<Character> Everybody => Get<CharactersManager>().Characters;

    protected static void LayFloor()
    {
        var floor = new SceneObject("Floor");
        floor.KeepAcrossScenes();
        floor.Add<WalkArea>().Size = new(80, 80);
    }

    protected static Character Somebody(Vector3 at = default, CharacterType type = CharacterType.Adult, Type? state = null) =>
        Factory.Create(new("", type, at, Quaternion.Identity, state));

    /// <summary>Rows of four, which stay when the scene changes, as those of an airplane do.</summary>
    protected SeatEntity[] BuildSeats(int count)
    {
        var cabin = new SceneObject("Cabin");
        cabin.KeepAcrossScenes();
        var template = Play.Game.Resources.Get<SeatEntity>("Places/Seat")!;
        var seats = Enumerable
            .Range(0, count)
            .Select(i => template.Copy(new Vector3(i % 4, 0, -2 - i / 4), parent: cabin.Transform))
            .ToArray();
        Play.Frames();
        return seats;
    }

    /// <summary>Those that are out of their pools.</summary>
    protected static T[] Shown<T>()
        where T : Component => [.. Get<Core.Pool.PoolManager>().Object.AllBelow<T>()];
}

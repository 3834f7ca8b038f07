/*
 * Starts the game with its cheats switched on and gives tests short ways to press entries and
 * click objects. Options changed by a test are applied first and HasCheats is set after them, so a
 * change cannot switch the cheats off.
 */
namespace Quillmoor.Scripts;

using global::Core.CheatSystem;

/// <summary>The real game as a developer starts it.</summary>
public class Cheating(Func<GameOptions, GameOptions>? change = null, bool hasPlaces = false)
    : Playing(options =>
        (hasPlaces ? (Func<GameOptions, Game>)Airline.Start : Airline.StartWithoutPlaces)(
            (change?.Invoke(options) ?? options) with
            {
                HasCheats = true,
            }
        )
    )
{
    public static CheatScreenView Menu => (CheatScreenView)Get<IMainCheatView>();
    public static double Cash => Get<PlayerMoneyModel>().GetCurrencyAmount(CurrencyType.Soft);

    public string? Press(string path, params string[] values)
    {
        string? shown = null;
        Game.Do(() => shown = new CheatPresser(Get<ICheatService>()).Press(path, values));
        Frames();
        return shown;
    }

    /// <summary>The object of that name below the one before it, each as it can be seen.</summary>
    public static SceneObject Find(Component root, string path) =>
        path.Split('/').Aggregate(root.Object, (above, name) => above.AllBelow<Transform>().First(part => part.Name == name).Object);

    // Frames pass after each click, because the next path may name something that the click has
    // yet to bring up.
    public void Click(Component root, params string[] paths)
    {
        foreach (var path in paths)
        {
            Game.Do(Find(root, path).Get<Button>()!.Click);
            Frames();
        }
    }
}

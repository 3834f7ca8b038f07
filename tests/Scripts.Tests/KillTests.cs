/*
 * Runs a game that a test can end and replace at will. Start ends the one in play and builds
 * another from the given files, while the backend, zone, version and random source belong to the
 * test object and so carry over. Nothing may read Play before the first Start, because the field
 * behind it is still null. Ending a game, through Start or Dispose, also asserts that it reported
 * no errors. Holdings is a snapshot with value equality, so states from both sides of a restart
 * can be compared with ==.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.HUD;
using static Hub;
using static Playing;
using Files = Dictionary<string, byte[]>;

/// <summary>Tests whose game dies and starts again many times.</summary>
public abstract class KillTests : IDisposable
{
    private PlayingAgain? _play;

    protected PlayingAgain Play => _play!;
    protected Random Chance { get; } = new(Soak.Seed(1));
    protected Dictionary<string, string> Backend { get; } = [];
    protected TimeZoneInfo? Zone { get; set; }
    protected Version? Version { get; set; }
    protected bool HasPlaces { get; set; }
    protected bool HasStore { get; set; }
    protected DateTime Now => Play.Game.Clock.UtcNow;

    protected static void Tell(string line) => TestContext.Current.TestOutputHelper!.WriteLine(line);

    protected static IEnumerable<T> All<T>()
        where T : Component => Get<HUDCanvasManager>().Transform.Root.Object.AllBelow<T>();

    protected T AnyOf<T>(params T[] choices) => choices[Chance.Next(choices.Length)];

    protected void Do(Action action) => Play.Do(action);

    /// <summary>In place of the game that runs. Without files it is a new one.</summary>
    protected void Start(Files? files = null, DateTime? utc = null)
    {
        // Files without a time go on five seconds after the old game's clock. This has to precede
        // End, which clears the field that Now reads.
        utc ??= files == null ? null : Now.AddSeconds(5);
        End();
        _play = new(files, Version, Backend, HasStore, startsAt: utc, zone: Zone, hasPlaces: HasPlaces) { FrameRate = 10 };
        Play.Frames(3);
    }

    /// <summary>The game starts anew inside its process.</summary>
    protected void ComeBackAfter(TimeSpan absence)
    {
        // Being in play cannot tell the old game from the new one, so the wait also asks for a
        // different Fleet object.
        var before = Fleet;
        Play.Away(absence);
        Play.Until(() => Airline.IsInPlay(Play.Game) && Fleet != before);
        Play.Frames(3);
    }

    /// <summary>Closes whatever comes, until nothing has come for a while.</summary>
    protected void CloseAll()
    {
        int quiet = 0;
        Play.Until(() =>
        {
            // An open window sets the count back to 0. At 10 frames a second the count must pass
            // 15, so it takes 16 quiet checks in a row.
            quiet = Get<WindowsModel>().IsAnyWindowOpened() ? 0 : quiet + 1;
            if (quiet == 0)
                Do(CloseWindows);
            return quiet > 1.5 * Play.FrameRate;
        });
    }

    /// <summary>A new airplane celebrates until its button has been pressed.</summary>
    private static void CloseWindows()
    {
        // While the celebration is up the general signal is withheld. If it is not at rest yet,
        // nothing happens and CloseAll tries again at its next check.
        if (!Get<WindowsModel>().CheckWindowState<NewAirplanePopUp>(animation: true, opened: true, inQueue: false))
            Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        else if (Get<IWindowsModel>().AtRest(typeof(NewAirplanePopUp)) is NewAirplanePopUp celebration)
            celebration.OnContinueButtonHandler();
    }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        End();
    }

    private void End()
    {
        // The field is cleared first, so a second End finds null and passes. Errors is read after
        // disposal and so includes those raised while closing.
        var ended = _play;
        _play = null;
        ended?.Dispose();
        Assert.Empty(ended?.Errors ?? []);
    }
}

/// <summary>All that rewards can bring.</summary>
public sealed record Holdings(double Cash, double Gems, double Keys, double Tokens, int Cards, int Suitcases)
{
    public static Holdings Now =>
        new(
            Dollars,
            Hub.Gems,
            Money.GetCurrencyAmount(CurrencyType.Keys),
            Money.GetCurrencyAmount(CurrencyType.Token),
            Fleet.Airplanes.Sum(airplane => airplane.GetUnlockCards()),
            Get<LootBoxModel>().TotalOpenedLootBoxes
        );

    public static Holdings operator +(Holdings a, Holdings b) =>
        new(a.Cash + b.Cash, a.Gems + b.Gems, a.Keys + b.Keys, a.Tokens + b.Tokens, a.Cards + b.Cards, a.Suitcases + b.Suitcases);

    public static Holdings operator -(Holdings a, Holdings b) =>
        a + new Holdings(-b.Cash, -b.Gems, -b.Keys, -b.Tokens, -b.Cards, -b.Suitcases);
}

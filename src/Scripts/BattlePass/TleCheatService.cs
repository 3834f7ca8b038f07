/*
 * Looks up the festival that the calendar has for a typed date and shows its times on the cheat
 * page. SetDate keeps the answer in _tleTimes and raises _onChange; the page hears of that through
 * Listen and can ask DrawInfo for fresh text. DrawInfo only reads what the last SetDate left, so
 * it reports an inactive festival until a date with one is entered.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using System.Globalization;
using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "TLE": which season of the calendar a date belongs to.</summary>
[CheatClass(Group), CheatContext(GameplayContextKey)]
public sealed class TleCheatService
{
    private const string Group = "TLE",
        Title = "Setup Date [dd/MM/yyyy-HH:mm]",
        Rule = "========";

    private readonly GameEvent _onChange = new();
    private TLETime? _tleTimes;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [CheatGroup(Group, Title), CheatMethod("SetDate", "SetDate", Operation), CheatQuickAccess]
    public void SetDate(string inputDate)
    {
        // Only the exact pattern is accepted, day before month and hours up to 23. Anything else
        // throws here, before _tleTimes changes or a listener is told.
        _tleTimes = BattlePassModel.GetActiveCalendar(DateTime.ParseExact(inputDate, "dd/MM/yyyy-HH:mm", CultureInfo.InvariantCulture));
        // Raised for a miss as well, so that the page drops the times of the date entered before.
        _onChange.Raise();
        if (_tleTimes == null)
            Log.Warning($"Data {inputDate} of TLE is not active");
        else
            BattlePassModel.UpdateUI.Raise();
    }

    [CheatGroup(Group, Title), CheatMethod("DrawInfo", "Info", Message), CheatQuickAccess, CheatDependencies("DrawInfoListener")]
    public CheatMessageData DrawInfo() =>
        Info(
            _tleTimes is not { } times
                ? Lines($"{Rule}Not Active", Rule)
                : Lines(
                    Rule,
                    $"Name: {BattlePassModel.EventNameLocalized}",
                    $"VersionContent: {BattlePassModel.VersionContent}",
                    Rule,
                    $"Times PreTime: {times.PreTime}",
                    $"Times StartTime: {times.StartTime}",
                    $"Times EndTime: {times.EndTime}",
                    $"Times PostTime: {times.PostTime}",
                    Rule
                )
        );

    [CheatGroup(Group, Title), CheatMethod("DrawInfoListener", "", Listener)]
    public void Listen(Action callback, bool subscribe) => _onChange.Listen(callback, subscribe);
}

/*
 * Connects the snapshot screen with the local service and, if there is one, the remote service.
 * Clicks become calls to the service of their tab, and the services' events fill the tabs.
 * Creating and loading return no result, so a question is left in _asked before the call and
 * answered when that service raises OnStopLoading; a "no" shows the failure panel.
 */
namespace Core.SaveService.SnapshotManager;

using Container;
using Core.Api.SaveService;
using Core.Api.SaveService.SnapshotManager;

/// <summary>Between the screen of snapshots and the two services that keep them.</summary>
public sealed class SnapshotMediator : Mediator<SnapshotView>
{
    /// <summary>
    /// Grows by one action for each followed service, so that a single call undoes all
    /// subscriptions.
    /// </summary>
    private Action? _stopListening;

    /// <summary>How to tell, once that service has stopped, whether it has done what the tester asked.</summary>
    private (SourceType Service, Func<bool> IsDone)? _asked;

    [Inject]
    public ISnapshotService LocalService { get; set; }

    [Inject]
    public IRemoteSnapshotService RemoteSnapshotService { get; set; }

    [Inject]
    public ISaveService SaveService { get; set; }

    protected override void OnRegister()
    {
        View.OnRefreshData.Add(type => Busy(type).Refresh(type));
        View.OnCreateSnapshot.Add(TryToCreateSnapshot);
        View.OnLoadSnapshot.Add(LoadSnapshot);
        // No type is needed here, as only rows of local snapshots show a delete button.
        View.OnDeleteSnapshot.Add(LocalService.DeleteSnapshot);
        bool hasRemote = RemoteSnapshotService is not NullSnapshots; // that one never answers
        View.Initialize(hasRemote);
        Follow(SourceType.Local);
        if (hasRemote)
            Follow(SourceType.Remote);
    }

    protected override void OnRemove() => _stopListening?.Invoke();

    private ISnapshots ServiceOf(SourceType type) => type == SourceType.Local ? LocalService : RemoteSnapshotService;

    /// <summary>
    /// The loading sign is shown before the service is called, because the local one may stop
    /// within the call and Stopped must then find the sign to hide.
    /// </summary>
    private ISnapshots Busy(SourceType type)
    {
        View.ShowLoading();
        return ServiceOf(type);
    }

    private void Follow(SourceType type)
    {
        var (service, tab) = (ServiceOf(type), View.TabOf(type));
        // Kept in variables because the same delegates must be handed to both += and -=; a lambda
        // written anew would not be found for removal.
        Action refreshed = () => tab.PostRefresh(service.SnapshotsList),
            stopped = () => Stopped(type);
        service.OnOpenSnapshotMenu += View.Show;
        service.OnStopLoading += stopped;
        service.OnPreRefresh += tab.DeleteAll;
        service.OnPostRefresh += refreshed;
        service.OnPostSnapshotCreate += tab.CreateSnapshot;
        service.OnPostSnapshotDelete += tab.RemoveSnapshot;
        _stopListening += () =>
        {
            service.OnOpenSnapshotMenu -= View.Show;
            service.OnStopLoading -= stopped;
            service.OnPreRefresh -= tab.DeleteAll;
            service.OnPostRefresh -= refreshed;
            service.OnPostSnapshotCreate -= tab.CreateSnapshot;
            service.OnPostSnapshotDelete -= tab.RemoveSnapshot;
        };
        // Comes after the subscriptions, so that the tab hears of every snapshot this refresh
        // lists.
        service.Refresh(type);
    }

    private void TryToCreateSnapshot(string name, SourceType type)
    {
        if (Objection(name, ServiceOf(type)) is { } objection)
        {
            View.ShowAlertPanel(objection);
            return;
        }
        // Saves the running game first, so that the snapshot holds its present state and not that
        // of the last save.
        SaveService.SaveAll(true);
        // Set before the call, as the local service raises OnStopLoading before CreateNewSnapshot
        // returns. Objection has ruled out an equal name, so finding one afterwards means that the
        // snapshot was made.
        _asked = (type, () => ServiceOf(type).HasSnapshotWithTheSameName(name));
        Busy(type).CreateNewSnapshot(name);
    }

    /// <summary>
    /// The first objection wins, and null means that the name may be used.
    /// </summary>
    private static string? Objection(string name, ISnapshots service) =>
        !SnapshotStringValidator.IsValidLength(name) ? AlertMessages.InvalidLength
        : !SnapshotStringValidator.HasNoSpecialSymbols(name) ? AlertMessages.HasSpecialSymbols(name)
        : service.HasSnapshotWithTheSameName(name) ? AlertMessages.HasSnapshotWithTheSameName
        : null;

    private void LoadSnapshot(string id, SourceType type)
    {
        // A local snapshot that was applied ends in Quit; after a failure the game is still
        // running.
        _asked = (type, () => Game.Current.IsQuitting);
        Busy(type).UseSnapshot(id);
    }

    private void Stopped(SourceType type)
    {
        if (_asked is var (service, isDone))
        {
            // The other service has stopped, perhaps after a refresh. The question stays open and
            // the loading sign stays up until the asked one stops.
            if (service != type)
                return;
            // Cleared so that the next stop, such as that of a plain refresh, only hides the
            // loading sign.
            _asked = null;
            if (!isDone())
                View.ShowAlertPanel(AlertMessages.Failed);
        }
        View.HideLoading();
    }
}

/// <summary>Which names a snapshot may have.</summary>
public static class SnapshotStringValidator
{
    public const int MinNameLength = 4,
        MaxNameLength = 20;

    /// <summary>
    /// Both ends are allowed: 4 and 20 characters pass, 3 and 21 do not.
    /// </summary>
    public static bool IsValidLength(string input) => input.Length is >= MinNameLength and <= MaxNameLength;

    /// <summary>
    /// Only ASCII letters and digits pass, which also keeps out the underscores and slashes that
    /// have a meaning in a snapshot's path. An empty text passes here and is caught by the length.
    /// </summary>
    public static bool HasNoSpecialSymbols(string input) => input.All(char.IsAsciiLetterOrDigit);
}

public static class AlertMessages
{
    public const string HasSnapshotWithTheSameName = "You cannot create a snapshot with an existing name",
        Failed = "That did not work. Your game is as it was, and the log says why.";

    public static string InvalidLength =>
        $"Your name is out of range length. It must be between {Red(SnapshotStringValidator.MinNameLength)} and {Red(SnapshotStringValidator.MaxNameLength)} symbols";

    /// <summary>
    /// Goes through whole runes, so that a sign made of two chars is not torn apart by the colour
    /// tags. In "a-b1" only the "-" turns red.
    /// </summary>
    public static string HasSpecialSymbols(string name) =>
        "No special symbols are allowed in the name: "
        + string.Concat(name.EnumerateRunes().Select(sign => System.Text.Rune.IsLetterOrDigit(sign) ? $"{sign}" : Red(sign)));

    private static string Red(object text) => $"<color=red>{text}</color>";
}

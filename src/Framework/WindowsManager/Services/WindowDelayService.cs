/*
 * Keeps open requests in order of arrival, whatever their layer. WindowService puts requests here
 * while another window is opening and takes them one by one through CheckDelayedWindows, which
 * sends them back by OpenWindowSignal.
 */
namespace Core.WindowsManager.Services;

using Container;
using Core.Api.LogService;
using Core.Api.WindowsManager.Options;
using Core.Api.WindowsManager.Signals;
using Core.WindowsManager.API;

public sealed class WindowDelayService : IWindowDelayService
{
    private readonly List<OpenWindowRequest> _delayed = [];

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    /// <summary>
    /// True means that a request was dispatched, not that its window opened; WindowService.GoOn
    /// takes false as the end of the list.
    /// </summary>
    public bool CheckDelayedWindows()
    {
        if (_delayed.Count == 0)
            return false;
        var next = _delayed[0];
        // Removed before the dispatch, because handlers may change the list or call this method
        // again.
        _delayed.RemoveAt(0);
        OpenWindowSignal.Dispatch(next);
        return true;
    }

    public void AddDelayedWindows(OpenWindowRequest[]? requests)
    {
        if (Holds(requests, "Open window requests is empty"))
            _delayed.AddRange(requests!);
    }

    public void RemoveDelayedWindows(OpenWindowRequest[]? requests)
    {
        if (Holds(requests, "Open window requests is zero"))
            foreach (var request in requests!)
                _delayed.Remove(request);
    }

    private bool Holds(OpenWindowRequest[]? requests, string emptiness)
    {
        if (requests == null)
            LogService.LogError("Open window request is null");
        else if (requests.Length == 0)
            LogService.LogWarning(emptiness);
        return requests is { Length: > 0 };
    }

    public void RemoveAllDelayedWindows() => _delayed.Clear();
}

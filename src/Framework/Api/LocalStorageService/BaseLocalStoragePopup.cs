/*
 * Lets the player retry after freeing space: a click on the button runs CheckStorage, which asks
 * the service whether there is room and, if so, has the service close the popup instead of hiding
 * it here.
 */
namespace Core.Api.LocalStorageService.Views;

using Container;

/// <summary>Says that the device is full, until it is no longer.</summary>
public class BaseLocalStoragePopup : Component
{
    [Authored]
    private Button? _retryButton;

    [Inject]
    public ILocalStorageService LocalStorageService { get; set; }

    [Inject(Optional = true)]
    public ILocalStorageSettings? LocalStorageSettings { get; set; }

    /// <summary>
    /// Without a button nothing is hooked up; CheckStorage can still be called directly.
    /// </summary>
    protected override void OnStart() => _retryButton?.Clicked.Add(CheckStorage);

    protected override void OnDestroy() => _retryButton?.Clicked.Remove(CheckStorage);

    public virtual void CheckStorage()
    {
        if (LocalStorageService.IsLocalSpaceAvailable())
            LocalStorageService.CloseLowSpacePopup();
    }
}

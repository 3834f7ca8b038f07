/*
 * Holds the threshold, the interval in seconds and the two popup switches of the storage check,
 * with the prefab and its parent.
 */
namespace Core.Api.LocalStorageService;

using Core.Api.LocalStorageService.Views;

public interface ILocalStorageSettings
{
    int MinAvailableSpace { get; }
    int CheckStorageTimeInSeconds { get; }
    bool ShowPopupOnStart { get; }
    bool ShowPopupDuringSession { get; }

    /// <summary>What the popup goes under.</summary>
    Transform PopupParent { get; }
    BaseLocalStoragePopup PopupPrefab { get; }
}

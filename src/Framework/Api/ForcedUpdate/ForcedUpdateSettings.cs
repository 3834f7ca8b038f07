namespace Core.Api.ForcedUpdate.Settings;

using Core.CorvaneProvider.ForcedUpdate;

public interface IForcedUpdateSettings
{
    string AndroidStoreURL { get; }
    string IosStoreURL { get; }
    Transform? PopupParent { get; }
    BaseForcedUpdatePopup? PopupPrefab { get; }
}

public sealed class ForcedUpdateSettings : IForcedUpdateSettings
{
    [Authored]
    private string _androidStoreUrl = "market://details?id=quillmoor";

    [Authored]
    private string _iosStoreURL = "itms-apps://itunes.apple.com/app/id0";

    /// <summary>What the popup goes under.</summary>
    [Authored]
    private Transform? _popupParent;

    [Authored]
    private BaseForcedUpdatePopup? _popupPrefab;

    public string AndroidStoreURL => _androidStoreUrl;
    public string IosStoreURL => _iosStoreURL;
    public Transform? PopupParent => _popupParent;
    public BaseForcedUpdatePopup? PopupPrefab => _popupPrefab;
}

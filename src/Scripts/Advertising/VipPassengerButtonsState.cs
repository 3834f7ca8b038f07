namespace Quillmoor.Scripts;

/// <summary>The answer to a gift: watch a video, take it at once, or why there is no video. One is seen at a time.</summary>
public sealed class VipPassengerButtonsState : Component
{
    [Authored]
    private Button _watchButton,
        _collectButton;

    [Authored]
    private SceneObject _noIConnectionButton,
        _adNotAvailableButton;

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public NetworkModel NetworkModel { get; set; }

    public void ActivateWatchButton() => Show(_watchButton.Object);

    public void ActivateCollectButton() => Show(_collectButton.Object);

    public void ActivateNoIConnectionButton() => Show(_noIConnectionButton);

    public void ActivateAdNotAvailableButton() => Show(_adNotAvailableButton);

    public void ResetAllButtons() => Show(null);

    /// <summary>Whether the gift can be taken, in either way.</summary>
    public void SetWatchButton(bool value) => _watchButton.Interactable = _collectButton.Interactable = value;

    /// <summary>Shows how it stands with videos. One that comes later brings its button.</summary>
    /// <returns>Whether there is one now.</returns>
    public bool OfferVideo()
    {
        NetworkModel.CheckInternetConnection(isConnected =>
        {
            if (!isConnected && IsAlive && !_collectButton.Object.IsActive)
                ActivateNoIConnectionButton();
        });
        bool isReady = AdvertisingModel.IsRewardedVideoReady();
        Show(isReady ? _watchButton.Object : _adNotAvailableButton);
        return isReady;
    }

    protected override void OnFrame()
    {
        if (_adNotAvailableButton.IsActive && AdvertisingModel.IsRewardedVideoReady())
            ActivateWatchButton();
    }

    private void Show(SceneObject? shown)
    {
        foreach (
            var button in (ReadOnlySpan<SceneObject>)
                [_watchButton.Object, _collectButton.Object, _noIConnectionButton, _adNotAvailableButton]
        )
            button.IsActive = button == shown;
    }
}

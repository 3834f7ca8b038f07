namespace Core.CorvaneProvider.ForcedUpdate;

using Container;
using Core.Api.ForcedUpdate.Service;

/// <summary>Sends players of an old version to the store.</summary>
public class BaseForcedUpdatePopup : Component
{
    [Authored]
    private Button? _updateButton;

    [Inject]
    public IForcedUpdateService Service { get; set; }

    protected override void OnStart() => _updateButton?.Clicked.Add(OpenStorePage);

    protected override void OnDestroy() => _updateButton?.Clicked.Remove(OpenStorePage);

    public virtual void OpenStorePage() => Service.OpenStorePage();
}

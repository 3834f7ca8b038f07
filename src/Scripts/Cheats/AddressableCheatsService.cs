/*
 * Offers two cheats for testing the download of airplane art. One clears the cache and then resets
 * the model that tracks the assets. The other asks for the size of each airplane's assets, and a
 * coroutine starts the loading once the sizes are known.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using Platform.Assets;
using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Addressables": forgets the airplanes' downloaded art, or fetches all of it.</summary>
[CheatClass(Title), CheatContext(GameplayContextKey)]
public sealed class AddressableCheatsService
{
    private const string Title = "Addressables";

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AddressablesModel AddressablesModel { get; set; }

    [Inject]
    public RemoteAssets RemoteAssets { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [CheatGroup(Title, Title), CheatMethod("ClearAddressablesCache", "ClearAddressablesCache", Operation)]
    public void ClearAddressablesCache()
    {
        RemoteAssets.ClearCache();
        AddressablesModel.Reset();
    }

    [CheatGroup(Title, Title), CheatMethod("PreLoadPlaneAssets", "PreLoadPlaneAssets", Operation)]
    public void PreLoadPlaneAssets()
    {
        foreach (var airplane in FleetModel.Airplanes)
            AddressablesModel.CheckPlaneData(airplane.AirplaneType);
        CoroutineModel.StartCoroutine(LoadWhenMeasured());
    }

    private IEnumerator<Wait> LoadWhenMeasured()
    {
        yield return Wait.Frame;
        // What there is to load is asked only after the size checks are through, since an earlier
        // answer could miss airplanes not yet measured. If nothing is missing, no loading starts.
        yield return Wait.Until(AddressablesModel.IsAllSizeChecked);
        yield return Wait.Frame;
        if (AddressablesModel.HasAnythingToLoad())
            AddressablesModel.LoadAssets();
    }
}

/*
 * Binds the airplane art model, has the missing sizes asked during the boot sequence and later
 * starts the downloads. AddressablesSizeCheckCommand must have registered the airplane types
 * before CheckAddressablesCommand runs, as the latter waits on their sizes. Both work in
 * coroutines and share the one AddressablesModel.
 */
namespace Quillmoor.Scripts;

using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

public sealed class AddressablesCustomInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(AddressablesSizeCheckCommand)];

    protected override void MapInjections() => InjectionBinder.Bind<AddressablesModel>().ToSingleton().CrossContext();
}

/// <summary>Asks how much of each airplane's art is missing. The start goes on while the answers come.</summary>
public sealed class AddressablesSizeCheckCommand : Command
{
    [Inject]
    public AddressablesModel AddressablesModel { get; set; }

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    public override void Execute() => RetainFor(CoroutineProvider.StartCoroutine(Ask()));

    private IEnumerator<Wait> Ask()
    {
        // Sizes can be asked only once the asset system is initialized.
        yield return Wait.Until(() => AddressablesModel.IsAddressablesReady);
        foreach (var type in Enum.GetValues<eAirplaneType>())
            AddressablesModel.CheckPlaneData(type);
    }
}

/// <summary>Airplanes that cannot be shown leave their gates, and their art is fetched behind the game.</summary>
public sealed class CheckAddressablesCommand : Command
{
    [Inject]
    public AddressablesModel AddressablesModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    [Inject]
    public GateDismissPlaneSignal GateDismissPlaneSignal { get; set; }

    public override void Execute() => RetainFor(CoroutineProvider.StartCoroutine(Check()));

    private IEnumerator<Wait> Check()
    {
        // Passes at once if no type has been registered yet, and the next test would then end the
        // routine without loading.
        yield return Wait.Until(AddressablesModel.IsAllSizeChecked);
        if (!AddressablesModel.HasAnythingToLoad())
            yield break;
        // Only airplanes at a gate are sent away, and only when their art is not there; the rest
        // keep their places.
        foreach (var airplane in FleetModel.GetPurchasedAirplanes())
            if (airplane.AirplaneAirport.IsAssignedToGate && !AddressablesModel.IsPlaneReady(airplane.AirplaneType))
                GateDismissPlaneSignal.Dispatch(airplane.AirplaneType, eDismissType.Migration);
        // Comes before the report, because it makes the download id that Report reads.
        AddressablesModel.LoadAssets();
        var kind = AddressablesModel.IsNeedToLoadAllAssets() ? AddressableLoadType.full : AddressableLoadType.partial;
        Report(AddressableStep.start, kind, -1);
        // AddOnce keeps a later run, such as one after a reset, from reporting this one again. The
        // total is still there at the end, as finished groups keep their size.
        AddressablesModel.OnAllAssetLoadFinished.AddOnce(() =>
            Report(AddressableStep.complete, kind, AddressablesModel.GetAddressableLoadBytes().Total)
        );
    }

    private void Report(AddressableStep step, AddressableLoadType kind, long bytes) =>
        AnalyticsModel.AddressablesLoading(step, AddressablesModel.AddressalbesDonwloadID, kind, "all", bytes);
}

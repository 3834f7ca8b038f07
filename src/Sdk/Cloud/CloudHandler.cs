namespace TessalySDK;

using Platform.Reports;

/// <summary>Something that can begin only when the cloud suite is ready.</summary>
public interface CloudModule
{
    void CloudModuleInitialize();
    void Unsubscribe();
}

/// <summary>Starts the cloud suite at the first decision on consent, and then all who wait for it.</summary>
public sealed class CloudHandler : ModuleWithConsent
{
    private readonly List<CloudModule> _cloudModules = [];
    private CloudMainManager? _manager;

    public override string Identifier => "CloudHandler";

    public override void ConsentUpdate(bool status) => InitCloud();

    /// <summary>A suite that is ready or starting is left alone: a new start would switch its collection off.</summary>
    public void InitCloud()
    {
        if (_manager is { HasFailed: false })
            return;
        _manager = new(Core.CloudSuite, this);
        _manager.InitializeCloudManager();
    }

    public bool IsCloudReady() => _manager?.CheckIfCloudReady() ?? false;

    public void InitCloudModule() => _cloudModules.ToList().ForEach(module => module.CloudModuleInitialize());

    public void AddModuleToCloudList(CloudModule module)
    {
        _cloudModules.Add(module);
        if (IsCloudReady())
            module.CloudModuleInitialize();
    }

    public void Unsubscribe()
    {
        TessalyLog.Debug("[Unsubscribe] Calling from CloudHandler");
        StopRoutines();
        _cloudModules.ForEach(module => module.Unsubscribe());
        _cloudModules.Clear();
    }
}

/// <summary>One attempt to start the suite.</summary>
public sealed class CloudMainManager(CloudSuite suite, CloudHandler handler)
{
    private bool _isCloudReady;

    public bool HasFailed { get; private set; }

    public bool CheckIfCloudReady() => _isCloudReady;

    public void InitializeCloudManager() =>
        suite.CheckDependencies(status =>
        {
            HasFailed = status != DependencyStatus.Available;
            if (HasFailed)
            {
                TessalyLog.Error($"[CloudModule] Could not resolve all Cloud dependencies : {status}");
                return;
            }
            CloudAnalyticsSDK.CloudAnalyticsPreInit(suite);
            handler.InitCloudModule();
            _isCloudReady = true;
            TessalyLog.Info("[CloudModule] Cloud initialized");
        });
}

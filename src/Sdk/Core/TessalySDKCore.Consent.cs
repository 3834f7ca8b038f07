namespace TessalySDK;

public sealed partial class TessalySDKCore
{
    /// <summary>The name of the law that holds for the player; empty while it is not known.</summary>
    public string UserLaw { get; set; } = "";

    /// <summary>There is somebody to ask for the law. Without one, nothing may leave the machine.</summary>
    public bool CanTellLaw { get; set; }

    public string GetUserLaw() => UserLaw;

    /// <summary>This platform has no prompt for tracking.</summary>
    public bool IsATTEnabled() => false;

    public bool IsIDFAProcessRequired() => false;

    /// <summary>The same decision for all modules.</summary>
    public void TellModules(bool consent)
    {
        foreach (var module in ConsentModules)
            module.ConsentUpdate(consent);
    }

    /// <summary>Who was not asked has allowed nothing.</summary>
    private void StartConsentProcess() => TellModules(false);
}

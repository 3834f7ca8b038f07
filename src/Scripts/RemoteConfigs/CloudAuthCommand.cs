namespace Quillmoor.Scripts.RemoteConfigs;

using Platform.Identity;

public sealed class CloudAuthCustomInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(CloudAuthCommand)];

    protected override void MapInjections() => InjectionBinder.Bind<CloudIdentity>().ToSingleton().CrossContext();
}

/// <summary>Has the cloud make its anonymous user, without waiting: signing in tries again until there is one.</summary>
public sealed class CloudAuthCommand : Command
{
    [Inject]
    public CloudIdentity Identity { get; set; }

    public override void Execute() => _ = Identity.SignInAnonymously();
}

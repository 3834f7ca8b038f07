/*
 * Binds the support chat into the container and starts it during boot. The installer shares the
 * authored config, session provider and desk as ready values and the service as a singleton, each
 * across contexts. SupportInitializeCommand, which the installer names for the boot sequence, gets
 * that service injected and calls Initialize on it, so the bindings must stand before it runs. The
 * cheats read the same config and open the screens through the same service.
 */
namespace Core.SupportChat;

using Container;
using Core.Api.CheatSystem;
using Core.Api.SupportService;
using Core.Boot;
using Platform.Support;
using static Core.Api.CheatSystem.CheatPages;

public interface ISupportConfig
{
    string PlatformIdAndroid { get; }
    string PlatformIdIos { get; }
    string DomainName { get; }
    bool AutomaticallyReceiveReward { get; }
}

/// <summary>The game's account with the support service.</summary>
public sealed class SupportConfig : ISupportConfig
{
    [Authored]
    public string PlatformIdAndroid { get; set; } = "";

    [Authored]
    public string PlatformIdIos { get; set; } = "";

    [Authored]
    public string DomainName { get; set; } = "";

    [Authored]
    public bool AutomaticallyReceiveReward { get; set; }
}

/// <summary>The number under which the support's events of this start belong together.</summary>
public sealed class SupportProvider : Component
{
    /// <summary>
    /// Takes the first eight bytes of a new id as a number and clears the sign bit, so the result
    /// is never negative: -1 would become long.MaxValue. The initializer runs once per provider, so
    /// the value stays the same for its whole life.
    /// </summary>
    public long SessionID { get; } = BitConverter.ToInt64(Ids.New().ToByteArray()) & long.MaxValue;

    protected override void OnWake() => Log.Debug($"SessionID : {SessionID}");
}

public sealed class SupportInstaller : Installer
{
    [Authored]
    private SupportConfig _supportConfig = new();

    [Authored]
    private SupportProvider _supportProvider;

    [Authored]
    private SupportDesk _desk;

    public override Type[] BootSequenceCommands => [typeof(SupportInitializeCommand)];

    protected override void MapInjections()
    {
        // Bound under the interface, so those who inject it see getters only.
        InjectionBinder.Rebind<ISupportConfig>().ToValue(_supportConfig).CrossContext();
        InjectionBinder.Rebind<SupportProvider>().ToValue(_supportProvider).CrossContext();
        InjectionBinder.Rebind<SupportDesk>().ToValue(_desk).CrossContext();
        // Has to be a single instance: the service keeps its counters and its desk in fields, and
        // a second one would need an Initialize of its own.
        InjectionBinder.Rebind<ISupportService>().To<SupportService>().ToSingleton().CrossContext();
    }
}

public sealed class SupportInitializeCommand : Command
{
    [Inject]
    public ISupportService SupportService { get; set; }

    public override void Execute() => SupportService.Initialize();
}

/// <summary>Shows testers the account and both screens.</summary>
[CheatClass("SupportChat"), CheatSortingOrder(700), CheatContext("Framework")]
public sealed class SupportChatCheats
{
    [Inject]
    public ISupportConfig SupportConfig { get; set; }

    [Inject]
    public ISupportService SupportService { get; set; }

    [CheatGroup("General_Package", "Support Config"), CheatMethod("id_support_config", "", CheatMethodTypes.Message)]
    public CheatMessageData Config() =>
        Info(
            Line("Id Android: ", SupportConfig.PlatformIdAndroid),
            Line("Id iOS: ", SupportConfig.PlatformIdIos),
            Line("Domain Name: ", SupportConfig.DomainName)
        );

    [CheatGroup("Support Buttons", "Support FAQ"), CheatMethod("id_faq_button", "FAQ button", CheatMethodTypes.Operation)]
    public void ShowFAQ() => SupportService.ShowSupportFAQ();

    [
        CheatGroup("Support Buttons", "Support Conversation"),
        CheatMethod("id_Conversation_button", "Conversation button", CheatMethodTypes.Operation)
    ]
    public void ShowConversation() => SupportService.ShowSupportConversation();
}

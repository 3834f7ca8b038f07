/*
 * Gives each kind of alert its own class on top of ALocalAlert, where they differ only in their
 * own window, their condition and their labels. Each has a factory whose Create passes the options
 * to the shared Show, which takes an instance from the pool and has it show the message.
 */
namespace Quillmoor.Scripts.UI.Notification;

using Quillmoor.Scripts.Core.Pool;

/// <summary>Any text.</summary>
public sealed class BaseNotifications : ALocalAlert;

/// <summary>A gate flies nowhere.</summary>
public sealed class NoDestinationNotifications : ALocalAlert
{
    protected override Type OwnWindow => typeof(GateInfoWindow);
}

/// <summary>No more cash fits in.</summary>
public sealed class SafeDepositNotifications : ALocalAlert
{
    protected override Type OwnWindow => typeof(InternalUpgradeWindow);
}

/// <summary>Something needs a higher level. One that belongs to a place is not shown over windows.</summary>
public sealed class ReachLevelNotifications : ALocalAlert
{
    [Authored]
    private Label _requiredLevelText;

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    /// <summary>
    /// Without a list of scenes the base condition alone decides. With one, an open window also
    /// holds the alert back.
    /// </summary>
    protected override bool IsMeantForNow(BaseNotificationOptions options) =>
        base.IsMeantForNow(options) && (options.ShowInScenes == null || !WindowsModel.IsAnyWindowOpened());

    protected override void SetupMessage(BaseNotificationOptions options)
    {
        base.SetupMessage(options);
        // Plain options carry no level. The label is then emptied, so a reused instance does not
        // keep the level of an earlier alert.
        _requiredLevelText.Text = (options as ReachLevelNotificationOptions)?.Target ?? "";
    }
}

/// <summary>Shows alerts of one kind.</summary>
public abstract class AAlertFactory<TOptions, TAlert> : ComponentSingleFactory<TOptions, TAlert>
    where TOptions : IComponentFactoryArgs
    where TAlert : ALocalAlert
{
    /// <summary>
    /// Takes the base options and not TOptions, because TOptions need only be factory arguments.
    /// </summary>
    protected TAlert Show(BaseNotificationOptions options)
    {
        var alert = PoolManager.InstantiateFromPool(Template.Object).ResolveComponent<TAlert>();
        alert.ShowMessage(options);
        return alert;
    }
}

public sealed class BaseNotificationFactory : AAlertFactory<BaseNotificationOptions, BaseNotifications>
{
    public override BaseNotifications Create(BaseNotificationOptions args) => Show(args);
}

public sealed class NoDestinationNotificationFactory : AAlertFactory<BaseNotificationOptions, NoDestinationNotifications>
{
    public override NoDestinationNotifications Create(BaseNotificationOptions args) => Show(args);
}

public sealed class ReachLevelNotificationFactory : AAlertFactory<ReachLevelNotificationOptions, ReachLevelNotifications>
{
    public override ReachLevelNotifications Create(ReachLevelNotificationOptions args) => Show(args);
}

public sealed class SafeDepositNotificationFactory : AAlertFactory<SafeDepositNotificationOptions, SafeDepositNotifications>
{
    /// <summary>
    /// These options are no BaseNotificationOptions, so the text moves into new ones. The rest
    /// keeps its defaults: half the screen's height, any scene, no overlay.
    /// </summary>
    public override SafeDepositNotifications Create(SafeDepositNotificationOptions args) => Show(new() { Description = args.Description });
}

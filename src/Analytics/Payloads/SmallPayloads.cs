/*
 * Data for events of the interface, session, privacy, level changes, attribution and cloud save,
 * each in its own namespace. They hold values and no logic; the name comes from the class, as
 * LevelSwitchedPayload gives LevelSwitched.
 */
namespace Framework.DataPlatform.EventPayloads.Ui
{
    public sealed record UiInteractionPayload(string ParentElement, string UserInteractionElement, Dictionary<string, object>? Context)
        : NamedPayload;
}

namespace Framework.DataPlatform.EventPayloads.Session
{
    /// <summary>
    /// Its name is the whole message.
    /// </summary>
    public sealed record SessionStartPayload : NamedPayload;
}

namespace Framework.DataPlatform.EventPayloads.Privacy
{
    public sealed record PrivacyStateChangedPayload(string Regulation, string State, object? Context = null) : NamedPayload
    {
        /// <summary>
        /// Ready values for the Regulation parameter, which is a plain string and accepts others
        /// too.
        /// </summary>
        public const string Regulation_CCPA = "CCPA";
        public const string Regulation_IDFA = "IDFA Tracking";
    }
}

namespace Framework.DataPlatform.EventPayloads.LevelSwitch
{
    public sealed record LevelSwitchedPayload(
        int AppPausesSinceAppStart,
        int LevelSwitchesSinceAppStart,
        object? FromContext,
        object? ToContext
    ) : NamedPayload;
}

namespace Framework.DataPlatform.EventPayloads.Lifetime
{
    /// <summary>
    /// The attribution data travels as one string, which is not parsed or checked here.
    /// </summary>
    public sealed record AttributionPayload(string AttributionData) : NamedPayload;
}

namespace Framework.DataPlatform.EventPayloads.CloudSave
{
    public sealed record CloudSaveSyncPayload(bool Succeeded, Dictionary<string, object>? Context) : NamedPayload;
}

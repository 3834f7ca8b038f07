namespace Core.Api.SupportService;

using static Core.Api.Injection.NullObject;

/// <summary>The support chat.</summary>
public interface ISupportService
{
    void Initialize();
    void ShowSupportConversation();
    void ShowSupportFAQ();

    /// <summary>A reward is due for support conversations that were resolved.</summary>
    bool IsSupportRewardReady();

    /// <summary>The reward was given.</summary>
    void SupportRewardReceived();

    /// <param name="token">Of this device, for push messages.</param>
    void RegisterTokenReceived(string token);

    void HandleNotificationReceived(IReadOnlyDictionary<string, string> message);
    int GetUnrewardedConversationsCount();
}

public sealed class NullSupportService : ISupportService
{
    public void Initialize() => Warn(this);

    public void ShowSupportConversation() => Warn(this);

    public void ShowSupportFAQ() => Warn(this);

    public bool IsSupportRewardReady() => Warn(this, false);

    public void SupportRewardReceived() => Warn(this);

    public void RegisterTokenReceived(string token) => Warn(this);

    public void HandleNotificationReceived(IReadOnlyDictionary<string, string> message) => Warn(this);

    public int GetUnrewardedConversationsCount() => Warn(this, 0);
}

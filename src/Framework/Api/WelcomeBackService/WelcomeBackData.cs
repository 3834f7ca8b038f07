namespace Core.Api.WelcomeBackService.Data;

using Core.Api.RemoteConfig.IAP.Data;
using Newtonsoft.Json;

/// <summary>A popup for players who come back.</summary>
public sealed class WelcomeBackPopupData
{
    [JsonIgnore]
    public string Id = "";

    [JsonProperty("texts")]
    public WelcomeBackTextData Texts = new();

    /// <summary>The lowest comes first.</summary>
    [JsonProperty("priority")]
    public int Priority;

    [JsonProperty("notShowAgain")]
    public bool NotShowAgain;

    [JsonProperty("discardButton")]
    public bool ShowDiscardButton;

    [JsonProperty("assets")]
    public WelcomeBackAssetsData Assets = new();

    /// <summary>How often it may be shown, if that counts.</summary>
    [JsonProperty("showCount")]
    public int ShowCount;

    [JsonProperty("showCountEnabled")]
    public bool ShowCountEnabled = true;

    [JsonProperty("rewards")]
    public List<ProductContent> Rewards = [];

    [JsonProperty("customData")]
    public string CustomData = "";

    [JsonProperty("translationId")]
    public string TranslationID = "";
}

public sealed class WelcomeBackTextData
{
    [JsonProperty("title")]
    public string Title = "";

    [JsonProperty("text")]
    public string Text = "";

    [JsonProperty("info_title")]
    public string InfoTitle = "";

    [JsonProperty("info_text")]
    public string InfoDescription = "";

    [JsonProperty("button")]
    public string Button = "";
}

/// <summary>A remote picture.</summary>
public sealed class WelcomeBackAssetsData
{
    [JsonProperty("path")]
    public string Path = "";

    [JsonProperty("version")]
    public string Version = "";
}

/// <summary>What the player chose when the popup was shown.</summary>
public class BaseWelcomeSaveOptions
{
    [JsonProperty("NotShowAgainToday")]
    public bool NotShowAgainToday;
}

/// <summary>How a popup has fared so far.</summary>
public sealed class WelcomeBackSaveOptions : BaseWelcomeSaveOptions
{
    [JsonProperty("LastViewDate")]
    public DateTime LastViewDate;

    [JsonProperty("ShowedCounter")]
    public int ShowedCounter;

    public void IncreaseCounter() => ShowedCounter++;
}

/*
 * Gives the HUD tests a running game and short ways to act on it and read it. Models and signals
 * are reached through Get, parts of the HUD through a path of names below its canvas manager.
 * Give, Reward and GainLevels change the state, Show and CloseAll move windows and run time, and
 * AssertShowsTheModels compares the texts with the models.
 */
namespace Quillmoor.Scripts.UI.HUD;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;

/// <summary>The real game, and what its HUD shows.</summary>
public sealed class HudInPlay : Playing
{
    public static PlayerMoneyModel Money => Get<PlayerMoneyModel>();
    public static AccountLevelModel Account => Get<AccountLevelModel>();

    public static double Cash => Money.GetCurrencyAmount(CurrencyType.Soft);

    /// <summary>Each name is looked for anywhere below the one before.</summary>
    public static SceneObject Below(SceneObject root, string path) =>
        path.Split('/').Aggregate(root, (above, name) => above.AllBelow<Component>(true).Select(c => c.Object).First(o => o.Name == name));

    public static SceneObject Part(string path) => Below(Get<HUDCanvasManager>().Object, path);

    public static string Text(string path) => Part(path).Get<Label>()!.Text;

    /// <summary>
    /// Walks up to the root: one inactive ancestor, or one whose CanvasGroup has an alpha of
    /// exactly 0, hides the thing. No CanvasGroup counts as visible, and so does an alpha of 0.01.
    /// </summary>
    public static bool IsSeen(SceneObject thing) =>
        thing.IsActive
        && thing.Get<CanvasGroup>() is not { Alpha: 0 }
        && (thing.Transform.Parent is not { } parent || IsSeen(parent.Object));

    public static T? Open<T>()
        where T : class => Get<IWindowsModel>().GetOpenWindows([WindowLayers.All])?.Values.OfType<T>().FirstOrDefault();

    public static void Give(CurrencyType currency, double amount, bool unnoticed = false) =>
        Get<AddCurrencySignal>().Dispatch(new(currency, amount, withoutNotify: unnoticed, exceedsLimit: true));

    /// <summary>As features do it: the money is there at once, and the HUD is told when it lands.</summary>
    public static void Reward(CurrencyType currency, eUIEffectType effect, double amount)
    {
        Give(currency, amount, unnoticed: true);
        Get<FlyToPlayerHUDEffectSignal>().Dispatch(new(effect, null, 0, null, () => Money.UpdateHUDValue(currency, true)));
    }

    public static void GainLevels(int levels)
    {
        var experience = Get<GlobalExperienceModel>();
        long way =
            experience.GetLevelFullExperience(Account.CurrentLevel + levels) - experience.GetLevelFullExperience(Account.CurrentLevel);
        // Ends 8 points into the target level. If the full experience is 100 for this level and
        // 250 for the target, with 30 already gained, it sends 150 + 8 - 30 = 128. For zero levels
        // only 8 less the present progress is sent, which can be negative.
        Get<GlobalExperienceSignal>().Dispatch(eExperienceSourceType.Mission, way + 8 - Account.CurrentLevelExperience);
    }

    public void Show(string window, int sample = 1)
    {
        // Open answers null when it has opened the window, so a refusal fails here and not in a
        // later assert.
        Assert.Null(Get<IWindowDoor>().Open(window, new Dictionary<string, string> { ["Sample"] = $"{sample}" }));
        Seconds(0.6);
    }

    public void CloseAll()
    {
        Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        Seconds(0.6);
    }

    public static void AssertShowsTheModels()
    {
        Assert.Equal(Cash.ToIdleFormat(2, 1), Text("Cash/Text"));
        Assert.Equal(Money.GetCurrencyAmount(CurrencyType.Hard).ToIdleFormat(2, 1), Text("Gems/Text"));
        Assert.Equal(Money.GetCurrencyAmount(CurrencyType.Keys).ToIdleFormat(2, 1), Text("Keys/Text"));
        Assert.Equal($"{Account.CurrentLevel}", Text("Level/Badge/Text"));
        Assert.Equal(Get<GlobalExperienceModel>().ShareOfLevel, Part("Level/FillImage").Get<UIProgressBar>()!.Progress, 0.001f);
        Assert.Equal(Get<DepositModel>().IsSafeDepositFull(), Part("Cash/WarningImage").IsActive);
    }
}

/*
 * Gives testers two buttons that start and reset the revenue booster through RevenueBoosterModel,
 * and a message that explains them.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Boosters".</summary>
[CheatClass("Boosters"), CheatContext(GameplayContextKey)]
public sealed class BoostersCheatService
{
    /// <summary>
    /// Shared by the buttons and the info text, so both show the same labels.
    /// </summary>
    private const string Activate = "Activate revenue booster",
        Reset = "Reset revenue booster";

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    /// <summary>
    /// Has no effect while the booster runs, because the model checks that first.
    /// </summary>
    [CheatGroup("RevenueBooster", "Revenue booster"), CheatMethod("ActivateRevenueBooster", Activate, Operation)]
    public void ActivateRevenueBooster() => RevenueBoosterModel.CheatsActivateRevenueBooster();

    /// <summary>
    /// Ends the run and the pause together, and listeners hear of both ends.
    /// </summary>
    [CheatGroup("RevenueBooster", "Revenue booster"), CheatMethod("ResetRevenueBooster", Reset, Operation)]
    public void ResetRevenueBooster() => RevenueBoosterModel.CheatsResetRevenueBooster();

    [CheatGroup("RevenueBoosterInfo", "Revenue booster info"), CheatMethod("DisplayRevenueBoosterInfo", "Buttons info", Message)]
    public CheatMessageData DisplayRevenueBoosterInfo() =>
        Info(
            $"<color=green>{Activate}</color> - can activate if booster is disabled.\n<color=green>{Reset}</color> - reset booster to the default setings."
        );
}

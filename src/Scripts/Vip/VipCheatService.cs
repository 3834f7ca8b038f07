/*
 * Puts a cheat on a page that lets the model's wait run out, beside two texts on when to use it.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "VIP": calls the next guest at once.</summary>
[CheatClass("VIP"), CheatContext(GameplayContextKey)]
public sealed class VipCheatService
{
    private const string Hints = "VipPassengerInfo",
        HintsTitle = "Vip passenger info";

    [Inject]
    public VipPassengerModel VipPassengerModel { get; set; }

    /// <summary>
    /// Sets the stamp of the wait to 0, so the next CheckStartNextCycle finds the cooldown long
    /// past. It does nothing while a guest is expected or here, and the usual conditions for a
    /// visit still hold.
    /// </summary>
    [CheatGroup("VipPassenger", "Vip passenger"), CheatMethod("ActivateVipPassenger", "Activate vip passenger", Operation)]
    public void ActivateVipPassenger() => VipPassengerModel.CheatsActivateVipPassenger();

    [CheatGroup(Hints, HintsTitle), CheatMethod("DisplayVipPassengerInfo", "Activation info", Message)]
    public CheatMessageData DisplayVipPassengerInfo() => Info("Activation has a delay according to the animation.");

    [CheatGroup(Hints, HintsTitle), CheatMethod("DisplayVipPassengerWarning", "Activation warning", Message)]
    public CheatMessageData DisplayVipPassengerWarning() =>
        Warning("<color=black>Activate after the previous animation will be completed!</color>");
}

/*
 * Adds a visible effect to the multipliers of ADebuff: from Activate to Release it listens for
 * passengers served at the target gate and lowers the happiness of some.
 */
namespace Quillmoor.Scripts;

/// <summary>A gate that works badly, and every third passenger shows it.</summary>
public sealed class TlmGateNegativeImpact : ADebuff<GateUpgradable>
{
    public const int EmojiEveryNPassengers = 3;
    private const int HappinessLost = Constants.Util.HAPINESS_LOST_POINTS;

    public override void Activate()
    {
        base.Activate();
        Target?.OnGatePassengerCharacterServed.Add(PassengerServed);
    }

    public override void Release()
    {
        base.Release();
        Target?.OnGatePassengerCharacterServed.Remove(PassengerServed);
    }

    public void PassengerServed(Character passenger)
    {
        // Counts of 3, 6 and 9 pass, 4 does not. Without a target the remainder is null, which
        // never equals 0.
        if (Target?.ServedPassengersCount % EmojiEveryNPassengers == 0)
            passenger.Object.GetBelow<HappinessView>()?.DecreaseHappiness(HappinessLost);
    }
}

/*
 * Carries the remote rows that RateUsConfig turns into iterations; an empty list is accepted.
 */
namespace Assets.Quillmoor.Scripts.RemoteConfigs.RateUs;

public sealed class RemoteRateUsData : ADataConfig<RateUsPopupIteration[]>, IMayBeEmpty;

public sealed class RateUsPopupIteration
{
    public int IterationIndex;
    public int GameTimeMinutes;
}

/*
 * Asks for the card rewards to be opened with fixed airplanes, one or three of them, both ways
 * through GiveCards.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;

public sealed partial class SceneCheatService
{
    private const string Cards = "Card rewards";

    [Inject]
    public OpenCardRewardsSignal OpenCardRewardsSignal { get; set; }

    [CheatGroup(Cards, Cards), CheatMethod("open card rewards", "Open card rewards (single)", Operation)]
    public void OpenCordRewardsSingle() => GiveCards(eAirplaneType.Airplane5);

    [CheatGroup(Cards, Cards), CheatMethod("open card rewards", "Open card rewards (multi)", Operation)]
    public void OpenCordRewardsMulti() => GiveCards(eAirplaneType.Airplane5, eAirplaneType.Airplane6, eAirplaneType.Airplane7);

    /// <summary>
    /// Makes one reward for each airplane, in the order given, and sends them together in a single
    /// signal. The multi button thus gives one opening with three rewards of 10, not three
    /// openings.
    /// </summary>
    private void GiveCards(params eAirplaneType[] airplanes) =>
        OpenCardRewardsSignal.Dispatch(
            new([
                .. airplanes.Select(type => new CardRewardsData
                {
                    RewardType = CardRewardsTypes.SpecificID,
                    PlaneID = type,
                    Amount = 10,
                }),
            ])
        );
}

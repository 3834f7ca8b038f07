/*
 * Keeps a count on each tab of what waits behind it. A pick of a tab, or an event that changes
 * points, rewards, the pass or the missions, leads to CheckNotifications, which counts everything
 * afresh instead of adjusting old numbers.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.Utils;
using static TleBattlePassWindow;

/// <summary>The two tabs. The one that is not selected counts what waits behind it.</summary>
public sealed class TleTabSelector : PredefinedTabSelector
{
    [Authored]
    private Dictionary<TleSections, TleNotification> _notifications;

    /// <summary>
    /// Matches no tab before the first pick, so until then no badge is held at 0.
    /// </summary>
    private TleSections _selected = TleSections.Undefined;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public EventMissionsModel EventMissionsModel { get; set; }

    [Inject]
    public CompleteEventMission CompleteEventMission { get; set; }

    protected override void OnEnable()
    {
        Hear(BattlePassModel.OnTlePointsChanged, CheckNotifications);
        Hear(BattlePassModel.OnTleRewardsTaken, CheckNotifications);
        Hear(BattlePassModel.OnPremiumPurchased, CheckNotifications);
        Hear(EventMissionsModel.OnResetNewDayMissions, CheckNotifications);
        Hear(CompleteEventMission, _ => CheckNotifications());
    }

    protected override void OnItemPicked(ATabSelectorItem tab)
    {
        base.OnItemPicked(tab);
        // Stored before the count, which gives the selected tab 0.
        _selected = (TleSections)tab.ItemID;
        CheckNotifications();
    }

    private void CheckNotifications()
    {
        // With Progression selected and 2 missions to claim, Missions shows 2 and Progression 0.
        foreach (var (section, badge) in _notifications)
            badge.SetCount(
                section == _selected ? 0
                : section == TleSections.Missions ? EventMissionsModel.CountUncollectedRewradMissions()
                : BattlePassModel.CountRewardsToTake(false)
            );
    }
}

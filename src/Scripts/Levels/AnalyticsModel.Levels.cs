namespace Quillmoor.Scripts.Analytics;

public sealed partial class AnalyticsModel
{
    public void LevelUp(int level) => Send(AnalyticsHelper.EventName.account_level_up, ("level", level));
}

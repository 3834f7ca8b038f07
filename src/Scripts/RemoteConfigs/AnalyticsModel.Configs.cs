namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    /// <summary>The tables of the balance begin to be read; seconds since the program's start.</summary>
    public void GameRCUnpackingStart(double time) => Send(EventName.rc_unpacking_start, ("unpacking_start_time", time));

    public void GameRCUnpackingComplete(double startTime, double completeTime) =>
        Send(
            EventName.rc_unpacking_complete,
            ("unpacking_complete_time", completeTime),
            ("unpacking_total_time", completeTime - startTime)
        );

    public void SessionData(string rcVersion) => Send(EventName.session_data, ("rc_version", rcVersion));
}

namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    /// <param name="sizeBytes">-1: not known yet.</param>
    public void AddressablesLoading(AddressableStep step, string loadID, AddressableLoadType loadType, string assets, long sizeBytes) =>
        Send(
            EventName.addressables_download,
            ("step", $"{step}"),
            ("download_id", loadID),
            ("download_type", $"{loadType}"),
            ("assets", assets),
            ("asset_size", sizeBytes == -1 ? "" : $"{sizeBytes >> 20}MB")
        );
}

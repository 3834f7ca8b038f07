namespace Quillmoor.Scripts.Utilities;

using Quillmoor.Scripts.Constants;
using Quillmoor.Scripts.Core.Extensions;

public static class TimeHelper
{
    /// <summary>Seconds as they are, from a minute on in minutes, rounded up to two decimals.</summary>
    public static (float value, string unit) CheckTimeSecMinUnit(float time, string secText, string minText) =>
        time < TimeConstants.SECONDS_PER_MINUTE
            ? (time, secText)
            : ((time / TimeConstants.SECONDS_PER_MINUTE * 100).RoundUp() * 0.01f, minText);
}

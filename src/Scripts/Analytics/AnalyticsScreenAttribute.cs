namespace Quillmoor.Scripts.Analytics;

/// <summary>The screen under which a window is reported when it opens and closes.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AnalyticsScreenAttribute(AnalyticsHelper.ScreenType screenType) : Attribute
{
    public readonly AnalyticsHelper.ScreenType screenType = screenType;
}

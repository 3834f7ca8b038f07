// Every window names one.
global using ScreenType = Quillmoor.Scripts.Analytics.AnalyticsHelper.ScreenType;

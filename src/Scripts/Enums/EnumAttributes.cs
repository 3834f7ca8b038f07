/*
 * Marks that tie a value of a game enumeration to its analytics name, its place in the airplane or
 * its mission logic. Each only carries the one value given in its constructor; the getters in the
 * other part of EnumsHelper read them through Marks and supply a default where a value has none.
 */
namespace Core.Enums;

using Quillmoor.Scripts;
using Quillmoor.Scripts.Analytics;

public static partial class EnumsHelper
{
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class ScreenTypeEnumAttribute(AnalyticsHelper.ScreenType screenType) : Attribute
    {
        public AnalyticsHelper.ScreenType ScreenType { get; } = screenType;
    }

    [AttributeUsage(AttributeTargets.Field)]
    public sealed class ItemNameEnumAttribute(AnalyticsHelper.ItemName itemName) : Attribute
    {
        public AnalyticsHelper.ItemName ItemName { get; } = itemName;
    }

    /// <summary>
    /// Apart from ItemNameEnum so that one facility can carry two names: GetItemName reads that
    /// one, GetCrewItemName this one.
    /// </summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class ItemNameWithCrewEnumAttribute(AnalyticsHelper.ItemName itemName) : Attribute
    {
        public AnalyticsHelper.ItemName ItemName { get; } = itemName;
    }

    [AttributeUsage(AttributeTargets.Field)]
    public sealed class InteractablePointEnumAttribute(InteractablePointType interactablePoint) : Attribute
    {
        public InteractablePointType InteractablePoint { get; } = interactablePoint;
    }

    [AttributeUsage(AttributeTargets.Field)]
    public sealed class StepNameEnumAttribute(AnalyticsHelper.StepName stepName) : Attribute
    {
        public AnalyticsHelper.StepName StepName { get; } = stepName;
    }

    /// <summary>
    /// Read from the phases of the airplane's schedule, by GetStepType.
    /// </summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class StepTypeEnumAttribute(AnalyticsHelper.StepType stepType) : Attribute
    {
        public AnalyticsHelper.StepType StepType { get; } = stepType;
    }

    /// <summary>
    /// Read from airplane classes, not from single airplane types.
    /// </summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class LevelTypeEnumAttribute(AnalyticsHelper.LevelType levelType) : Attribute
    {
        public AnalyticsHelper.LevelType LevelType { get; } = levelType;
    }

    [AttributeUsage(AttributeTargets.Field)]
    public sealed class MissionLogicEnumAttribute(eMissionLogicType missionLogicType) : Attribute
    {
        public eMissionLogicType MissionLogicType { get; } = missionLogicType;
    }
}

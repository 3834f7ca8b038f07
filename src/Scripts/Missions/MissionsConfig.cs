/*
 * Holds the mission tables and answers lookups in them by ID, kind or account level.
 * SetRemoteConfig receives one remote table at a time and replaces the matching list. The two
 * mission tables go through Read, which gathers the rows of one mission and hands them to
 * ReadMission or ReadEventMission; these build on the small parsers at the end. Required throws a
 * FormatException, which costs the mission, while Named and Number return null and let the reading
 * go on. Until a table has arrived its list is empty, and lookups in it find nothing.
 */
namespace Quillmoor.Scripts;

/// <summary>The five tables of missions: kinds, chapters, their missions, and the event's sets and missions.</summary>
public sealed class MissionsConfig : IConfig
{
    /// <summary>
    /// Lists are replaced whole and not refilled, so a caller that keeps one does not see a later
    /// table.
    /// </summary>
    public List<MissionConfig> MissionsInfo { get; private set; } = [];
    public List<MissionsSequenceItem> MissionsSequences { get; private set; } = [];
    public List<MissionDuplicateConfig> FullMissionsList { get; private set; } = [];
    public List<EventMissionDuplicateConfig> FullEventMissionsList { get; private set; } = [];
    public List<EventMissionsSequenceItem> EventsMissionsSequences { get; private set; } = [];

    public MissionConfig? GetConfigByType(eMissionType type) => MissionsInfo.Find(kind => kind.MissionType == type);

    /// <summary>
    /// A kind that has no row in the table counts as disabled.
    /// </summary>
    public eMissionBelongStatus GetMissionBelongStatus(eMissionType type) =>
        GetConfigByType(type)?.BelongStatus ?? eMissionBelongStatus.Disable;

    public MissionDuplicateConfig? GetMissionDuplicateById(int id) => FullMissionsList.Find(row => row.ID == id);

    /// <summary>
    /// May return a mission of another kind: if none matches, the first row of the table stands in.
    /// It is null only when the table is empty.
    /// </summary>
    public MissionDuplicateConfig? GetFirstDuplicateConfig(eMissionType type) =>
        FullMissionsList.Find(row => row.MissionType == type) ?? FullMissionsList.FirstOrDefault();

    public EventMissionDuplicateConfig? GetEventMissionDuplicateById(int id) => FullEventMissionsList.Find(row => row.ID == id);

    public MissionsSequenceItem? GetSequenceData(int sequenceID) => MissionsSequences.Find(row => row.SequenceID == sequenceID);

    /// <summary>
    /// First by position in the table, not by the lowest ID.
    /// </summary>
    public MissionsSequenceItem? GetFirstSequence() => MissionsSequences.FirstOrDefault();

    /// <summary>Never the first chapter: nobody is sent back to it.</summary>
    public MissionsSequenceItem? GetSequenceByAccountLevel(int level) =>
        MissionsSequences.Find(row => row.SequenceID != Constants.Missions.FIRST_CHAPTER_ID && row.Fits(level));

    public MissionsSequenceItem? GetFirstGenericSequence() => MissionsSequences.Find(row => row.Type == eMissionChapterType.Generic);

    public EventMissionsSequenceItem? GetEventSequenceData(int sequenceID) =>
        EventsMissionsSequences.Find(row => row.SequenceID == sequenceID);

    /// <summary>
    /// Each call changes one table. Data that is null, or of a type without a case, matches nothing
    /// and leaves the old tables in place.
    /// </summary>
    public void SetRemoteConfig(IDataParseConfig data)
    {
        switch (data)
        {
            case RemoteMissionsInfo { Data: { } kinds }:
                MissionsInfo =
                [
                    .. kinds.Select(k => new MissionConfig(
                        k.MissionType,
                        k.Status,
                        k.IconType,
                        k.AuxiliaryIconType,
                        k.MinTargetValue,
                        k.MaxTargetValue
                    )),
                ];
                break;
            case RemoteRegularMissionSequencesData { Data: { } chapters }:
                MissionsSequences = [.. chapters];
                break;
            case RemoteFullMissionsList { Data: { } rows }:
                FullMissionsList = Read(rows, ReadMission);
                break;
            case RemoteFullEventMissionsList { Data: { } rows }:
                FullEventMissionsList = Read(rows, ReadEventMission);
                break;
            case RemoteEventMissionSequencesData { Data: { } sets }:
                EventsMissionsSequences = [.. sets];
                break;
        }
    }

    /// <summary>A row that names a kind begins a mission, and those below it add conditions. One that cannot be read is
    /// left out with all its rows.</summary>
    private static List<TMission> Read<TRow, TMission>(TRow[] rows, Func<TRow[], TMission> read)
        where TRow : MissionsListRow
    {
        var missions = new List<TMission>();
        for (int i = 0; i < rows.Length; i++)
        {
            // With the kinds BuildGate, empty, empty, MakeFlights, the first mission takes rows 0
            // to 2, the next two turns are skipped here, and row 3 stands alone. Empty rows above
            // the first kind belong to no mission and are ignored.
            if (string.IsNullOrEmpty(rows[i].MissionType))
                continue;
            try
            {
                // The slice holds at least the row that names the kind, so the readers can rely on
                // rows[0]. Only a FormatException is caught below; another exception would end the
                // reading of the whole table.
                missions.Add(read([rows[i], .. rows.Skip(i + 1).TakeWhile(row => string.IsNullOrEmpty(row.MissionType))]));
            }
            catch (FormatException e)
            {
                Log.Error($"Mission {rows[i].ID} is left out: {e.Message}");
            }
        }
        return missions;
    }

    private static EventMissionDuplicateConfig ReadEventMission(FullEventMissionsListItem[] rows) =>
        new(Required<eMissionType>(rows[0].MissionType), rows[0].ID, rows[0].ParameterX, ReadUnlockConditions(rows), rows[0].PointsReward);

    /// <summary>
    /// Kind, ID, parameter and reward come from the first row, the conditions from all rows. A
    /// value that cannot be read becomes 0 and its condition stays. A facility ID is kept from 0
    /// upwards: "2" gives 2, while "-1" or text gives null, meaning no particular facility.
    /// </summary>
    private static MissionDuplicateConfig ReadMission(FullMissionsListItem[] rows) =>
        new(Required<eMissionType>(rows[0].MissionType), rows[0].ID, rows[0].ParameterX, rows[0].Reward)
        {
            UnlockConditions = ReadUnlockConditions(rows),
            AirportConditions = ReadConditions(
                rows.Select(r => r.Condition.Airport),
                (eMissionAirportConditionType type, Item c) => new MissionAirportCondition(type, Number(c.Value) ?? 0)
            ),
            ResourceConditions = ReadConditions(
                rows.Select(r => r.Condition.Resource),
                (eMissionResourceConditionType type, Item c) =>
                    new MissionResourceCondition(type, Named<eWarehouseResourceType>(c.Value) ?? 0)
            ),
            GateConditions = ReadConditions(
                rows.Select(r => r.Condition.Gate),
                (eMissionGateConditionType type, Item c) => new MissionGateCondition(type, Number(c.Value) ?? 0)
            ),
            AirplaneConditions = ReadConditions(
                rows.Select(r => r.Condition.Airplane),
                (eMissionAirplaneConditionType type, Item c) => new MissionAirplaneCondition(type, Named<eAirplaneType>(c.Value) ?? 0)
            ),
            FacilityConditions = ReadConditions(
                rows.Select(r => r.Condition.Facility),
                (eMissionFacilityConditionType type, ItemFacility c) =>
                    new MissionFacilityCondition(type, Named<eFacilityType>(c.Value) ?? 0, Number(c.ValueID) is >= 0 and var id ? id : null)
            ),
        };

    /// <summary>
    /// The operator is taken from the first row and must be valid even if no condition follows. A
    /// row whose condition type is unknown adds nothing, and this is not logged.
    /// </summary>
    private static Conditions<MissionUnlockCondition> ReadUnlockConditions(MissionsListRow[] rows)
    {
        var conditions = new Conditions<MissionUnlockCondition>(Required<eUnlockConditionOperator>(rows[0].UnlockConditionOperator));
        foreach (var row in rows)
            if (Named<eMissionUnlockConditionType>(row.UnlockCondition.Type) is { } type)
                conditions.Add(new(type, row.UnlockCondition.Value));
        return conditions;
    }

    /// <summary>
    /// Works column by column: items are the cells of one kind of condition in all rows of the
    /// mission. A bad operator in the first cell throws and so loses the whole mission, whereas an
    /// unknown type loses just that condition.
    /// </summary>
    private static Conditions<TCondition> ReadConditions<TItem, TType, TCondition>(
        IEnumerable<TItem> items,
        Func<TType, TItem, TCondition> read
    )
        where TItem : Item
        where TType : struct, Enum
        where TCondition : class
    {
        var conditions = new Conditions<TCondition>(Required<eUnlockConditionOperator>(items.First().Operator));
        foreach (var item in items)
            if (Named<TType>(item.Type) is { } type)
                conditions.Add(read(type, item));
        return conditions;
    }

    /// <summary>Names with commas between them. If one of them is wrong, there are none.</summary>
    public static List<T> ParseEnumList<T>(string itemsString)
        where T : struct, Enum
    {
        // Spaces around a name do no harm, since Enum.TryParse trims them. One unknown name makes
        // an entry null, and then the valid names are given up too.
        T?[] items = [.. itemsString.Split(',').Select(item => Named<T>(item))];
        if (!items.Contains(null))
            return [.. items.OfType<T>()];
        Log.Error($"Invalid parse data - {itemsString}");
        return [];
    }

    /// <summary>
    /// Text that is no number, or one too large for an int, gives null, so each caller picks its
    /// own fallback.
    /// </summary>
    private static int? Number(string? text) => int.TryParse(text, out int number) ? number : null;

    /// <summary>
    /// TryParse alone would accept a number that no member has, so IsDefined is needed: as
    /// eMissionType, "3" gives UpgradeGate but "12" gives null. Upper and lower case must match.
    /// </summary>
    private static T? Named<T>(string? text)
        where T : struct, Enum => Enum.TryParse(text, out T value) && Enum.IsDefined(value) ? value : null;

    /// <summary>
    /// The exception type matters, because Read catches just this one. The message lists the valid
    /// names and ends up in the log beside the mission's ID.
    /// </summary>
    private static T Required<T>(string? text)
        where T : struct, Enum =>
        Named<T>(text) ?? throw new FormatException($"\"{text}\" is none of {string.Join(", ", Enum.GetNames<T>())}.");
}

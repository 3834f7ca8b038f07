namespace Quillmoor.Scripts.Missions;

/// <summary>The saved state of a chapter. In a namespace of its own, or it would hide the sequence of tweens.</summary>
public sealed class Sequence
{
    public int Id;

    /// <summary>The number that the player sees; it goes on counting when chapters repeat.</summary>
    public int GlobalNumber;
    public bool IsCompleted;
    public bool RewardReceived;
    public int MinPlayerLevel;
    public int MaxPlayerLevel;

    /// <summary>Missions that have not begun, the next one first.</summary>
    public Queue<int> GroupQueue = new();
    public List<CompletedSequenceMissionData> completedMissionsList = [];

    public bool IsEmpty => GroupQueue.Count == 0;

    public static Sequence Begin(MissionsSequenceItem row, int number) =>
        new()
        {
            Id = row.SequenceID,
            GlobalNumber = number,
            MinPlayerLevel = row.MinPlayerLevel,
            MaxPlayerLevel = row.MaxPlayerLevel,
            GroupQueue = new(row.Variations),
        };

    /// <summary>Counts a mission that was never played.</summary>
    public void CountAsDone(int missionId) => completedMissionsList.Add(new(missionId, new()));
}

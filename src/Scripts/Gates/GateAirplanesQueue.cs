namespace Quillmoor.Scripts.Gates;

/// <summary>The airplanes that wait to be served, each once, the oldest first.</summary>
public class GateAirplanesQueue
{
    public List<int> airplanesQueueList = [];

    public void AddAirplaneToQueue(int id)
    {
        if (!IsAirplaneInQueue(id))
            airplanesQueueList.Add(id);
    }

    /// <summary>The first; there has to be one.</summary>
    public int CheckAirplaneIdInQueue() => airplanesQueueList[0];

    /// <summary>Takes the first; there has to be one.</summary>
    public int RemoveAirplaneFromQueue()
    {
        int first = airplanesQueueList[0];
        airplanesQueueList.RemoveAt(0);
        return first;
    }

    public void RemoveAirplaneFromQueueByID(int id) => airplanesQueueList.Remove(id);

    public bool IsAirplaneInQueue(int id) => airplanesQueueList.Contains(id);

    public bool IsQueueNotEmpty() => airplanesQueueList.Count > 0;

    public void ClearQueue() => airplanesQueueList.Clear();
}

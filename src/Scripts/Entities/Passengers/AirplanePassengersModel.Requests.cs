namespace Quillmoor.Scripts.Models;

/// <summary>Spreads the wishes for a facility over the point of the flight, so that not all get up at once.</summary>
public sealed partial class AirplanePassengersModel
{
    private const float Gathering = 0.5f; // seconds
    private const float ShareOfPoint = 0.9f;

    private readonly List<BaseCharacterState> _requests = [];
    private Routine? _releasing;
    private AirplaneScheduleData? _pacedFor;

    /// <summary>The state's <see cref="BaseCharacterState.InQueue"/> says when its turn has come.</summary>
    public void AddToQueue(BaseCharacterState state)
    {
        if (_pacedFor != AirplaneFlightScheduleModel.CurrentScheduleData)
            LetAllGo(); // whoever is left from the point before must not use up the time of this one
        _pacedFor = AirplaneFlightScheduleModel.CurrentScheduleData;
        bool isFirst = !AnybodyWaits();
        _requests.Add(state);
        if (!isFirst)
            return;
        _releasing?.Stop(); // its pace was that of another point
        _releasing = Game.Current.Routines.Start(ReleaseOneByOne());
    }

    private void LetAllGo()
    {
        _requests.ForEach(state => state.SetInQueue());
        _requests.Clear();
    }

    private IEnumerator<Wait> ReleaseOneByOne()
    {
        yield return Wait.Seconds(Gathering);
        float? interval = null;
        while (AnybodyWaits())
        {
            interval ??= AirplaneFlightScheduleModel.CurrentScheduleData.RealSecondsDuration * ShareOfPoint / _requests.Count;
            _requests[0].SetInQueue();
            _requests.RemoveAt(0);
            yield return Wait.Seconds(interval.Value);
        }
    }

    /// <summary>Forgets the requests of states that have ended.</summary>
    private bool AnybodyWaits()
    {
        _requests.RemoveAll(state => !state.IsCurrent);
        return _requests.Count > 0;
    }

    private void ResetQueue()
    {
        _releasing?.Stop();
        _requests.Clear();
    }
}

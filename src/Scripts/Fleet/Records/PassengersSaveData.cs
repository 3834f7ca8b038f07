namespace Quillmoor.Scripts.Models;

public sealed partial class AirplanePassengersModel
{
    /// <summary>Who is on board.</summary>
    public sealed class PassengersSaveData
    {
        public int passengersCounter;

        /// <summary>How each of them looks.</summary>
        public string[]? passengersJsons;
    }
}

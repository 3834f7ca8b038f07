/*
 * Holds the number of passengers and one string for the look of each; the count has to be set
 * before the looks, because it limits how many of them are taken.
 */
namespace Quillmoor.Scripts.Models;

public sealed partial class AirplanePassengersModel
{
    /// <summary>Who is on board.</summary>
    public sealed class PassengersSaveData
    {
        public int passengersCounter;

        /// <summary>How each of them looks.</summary>
        public string[]? passengersJsons;

        public PassengersSaveData() { }

        /// <summary>
        /// Shares the other save's array instead of copying it. The methods here replace the array
        /// whole, so a later change through them stays in one save.
        /// </summary>
        public PassengersSaveData(PassengersSaveData other) =>
            (passengersCounter, passengersJsons) = (other.passengersCounter, other.passengersJsons);

        public bool HasSavedSkins() => passengersJsons != null;

        public void SetPassengersCount(int count) => passengersCounter = count;

        public void SetPassengersSkins(IEnumerable<ISavesProvider> passengers) =>
            passengersJsons = [.. passengers.Take(passengersCounter).Select(p => p.CreateSavesData())];

        /// <summary>The next flight gets new faces.</summary>
        public void ResetPassengersSkins() => passengersJsons = null;
    }
}

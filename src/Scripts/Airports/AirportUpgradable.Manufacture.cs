/*
 * Turns time into goods for one airport. Update gathers seconds in the airport's save and turns
 * them into whole units, at a pace that follows from the airport's rank. The count lives in that
 * save too and is read through the airport, so a newly set save takes effect at once. Each write
 * to the count, each purchase and each upgrade raises OnGeneratedResourceCountChanged.
 */
namespace Quillmoor.Scripts;

public sealed partial class AirportUpgradable
{
    /// <summary>Fills the airport's store, unit by unit, and rests while that is full.</summary>
    public sealed class AirportManufacture
    {
        private readonly AirportUpgradable _airport;

        // Asked for in every frame, so worked out once for each rank.
        private (int Rank, int Capacity, double SecondsPerUnit) _pace = (-1, 0, 0);

        internal AirportManufacture(AirportUpgradable airport)
        {
            _airport = airport;
            airport.OnAirportUpgraded.Add(TellCount);
            airport.AirportPurchased.Add(TellCount);
        }

        public GameEvent<AirportUpgradable, int> OnGeneratedResourceCountChanged { get; } = new();
        public eWarehouseResourceType ResourceType => _airport.AirportCargo.ResourceType;
        public int StorageCapacity => Pace.Capacity;
        /// <summary>
        /// A capacity of 0 counts as full, so such an airport produces nothing.
        /// </summary>
        public bool IsStorageFull => ResourcesGenerated >= StorageCapacity;

        public int ResourcesGenerated
        {
            get => _airport._airportSaveData.ResourcesGenerated;
            private set
            {
                _airport._airportSaveData.ResourcesGenerated = value;
                TellCount(_airport);
            }
        }

        /// <summary>
        /// Worked out again when the rank differs from the remembered one; the initial -1 forces
        /// the first calculation. A production time of 60 for an amount of 4 gives 15 seconds per
        /// unit.
        /// </summary>
        private (int Rank, int Capacity, double SecondsPerUnit) Pace =>
            _pace.Rank == _airport.CurrentRank
                ? _pace
                : _pace = (
                    _airport.CurrentRank,
                    (int)_airport.GetUpgradeAdvantage(eFacilityAdvantage.CargoStorageSize),
                    (double)_airport.GetUpgradeAdvantage(eFacilityAdvantage.CargoProductionTime)
                        / _airport.GetUpgradeAdvantage(eFacilityAdvantage.CargoProductionAmount)
                );

        /// <param name="deltaTime">Seconds.</param>
        public void Update(double deltaTime)
        {
            // A pace of zero, below zero or NaN stops here, before it is used as a divisor. No
            // time is gathered while the store is full.
            if (_airport.PurchaseType != ePurchaseType.Purchased || IsStorageFull || Pace.SecondsPerUnit is not (> 0 and var each))
                return;
            var save = _airport._airportSaveData;
            int units = (int)((save.ResourcesGenerateTime += deltaTime) / each);
            if (units <= 0)
                return;
            // Keeps the started unit: at 15 seconds each, 40 gathered seconds give 2 units and
            // leave 10.
            save.ResourcesGenerateTime %= each;
            AddGeneratedResource(units);
        }

        /// <summary>
        /// Adds as long, so the sum cannot overflow, and drops what does not fit: 18 and 5 with
        /// room for 20 make 20.
        /// </summary>
        public void AddGeneratedResource(int count) =>
            ResourcesGenerated = (int)Math.Min((long)ResourcesGenerated + count, StorageCapacity);

        /// <returns>As many as there were.</returns>
        public int TakeGeneratedResource(int count)
        {
            int taken = Math.Min(ResourcesGenerated, count);
            ResourcesGenerated -= taken;
            return taken;
        }

        private void TellCount(AirportUpgradable airport) => OnGeneratedResourceCountChanged.Raise(airport, ResourcesGenerated);
    }
}

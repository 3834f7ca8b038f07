/*
 * Turns one airplane's row and the list of services into the facility rows of its table. The
 * constructor does all the work: it adds seats, services without energy, the generator with the
 * services that need it, and the cockpit, in that order. Each row is built by Facility from parts
 * made by Part, which also adds the upgrade prices to a running sum. ExperienceRatio divides by
 * that sum, so it is right only once all rows exist, as they do when the constructor returns.
 */
using static Quillmoor.Scripts.eFacilityAdvantage;
using static Quillmoor.Scripts.ePurchaseType;
using static Quillmoor.Scripts.FormulaType;

namespace Pilot;

/// <summary>Works out the facilities of one airplane from its row.</summary>
internal sealed class FacilityTable
{
    private const double PriceGrowth = 0.1133; // each rank costs 1.12 times the one before
    private const double AllExperience = 10_000; // for all ranks of all parts
    /// <summary>
    /// Used for the seats' parts and again for the income of their collection, so both change
    /// together.
    /// </summary>
    private const int SeatRanks = 8;

    private readonly Airliner _plane;
    private readonly int _flightSeconds;
    /// <summary>
    /// Grows as a side effect of Part. A part that is built but not put into a row would still
    /// count here and lower ExperienceRatio.
    /// </summary>
    private double _priceOfAllRanks;

    internal FacilityTable(Airliner plane, Service[] services)
    {
        (_plane, _flightSeconds) = (plane, plane.Schedule.Values.Sum());
        // Only services that the airplane's schedule names are offered; Parts later looks up their
        // seconds there and would throw for any other.
        var offered = services.Where(service => plane.Schedule.ContainsKey(service.Type)).ToLookup(service => service.NeedsEnergy);
        Rows.AddRange(Enumerable.Range(0, plane.Rows).Select(SeatRow));
        Rows.AddRange(offered[false].SelectMany(Facilities));
        // The generator is added only if some service needs energy, and stands before those
        // services.
        if (offered[true].Any())
            Rows.AddRange([Generator(), .. offered[true].SelectMany(Facilities)]);
        // Three parts with one rank and no price: the cockpit is owned from the start, and adds
        // nothing to the sum of upgrade prices.
        Rows.Add(Facility(eFacilityType.Cockpit, Purchased, 0, 0, Enumerable.Repeat(Part(1, 0), 3), crew: Crew(1, 0, 0)));
    }

    internal List<object> Rows { get; } = [];

    internal double ExperienceRatio => Digits(AllExperience / _priceOfAllRanks, 3);

    private object SeatRow(int row)
    {
        // Negative for rows owned at the start, 0 for the first one on sale. With RowsAtStart 3,
        // rows 0 to 2 are free, row 3 costs 10 P and row 4 costs 13 P.
        int extra = row - _plane.RowsAtStart;
        var state = extra switch
        {
            < 0 => Purchased,
            0 => AvailableToPurchase,
            _ => Locked,
        };
        // The flight less 4 s, split evenly among the payouts: 124 s and 10 payouts give a cycle
        // of 12 s.
        var cycle = Effect(GenerationCycleDuration, StaticA, Round((_flightSeconds - 4.0) / _plane.Payouts, 1));
        var rate = Effect(GenerationRate, LinearAbsolut, _plane.G);
        // The cycle stands on the first seat only, because a facility sums its parts and would
        // otherwise multiply the time. The rate belongs on each seat, since those are meant to add
        // up.
        var seats = Enumerable.Range(0, _plane.RowSeats).Select(seat => Part(SeatRanks, _plane.P, seat == 0 ? [cycle, rate] : [rate]));
        var collection = Collection(8 * _plane.P, _plane.RowSeats * SeatRanks * _plane.Payouts * _plane.G);
        return Facility(eFacilityType.Seats, state, extra < 0 ? 0 : 10 * _plane.P * Math.Pow(1.3, extra), 2, seats, collection);
    }

    private IEnumerable<object> Facilities(Service service)
    {
        int count = service.Type == eFacilityType.WC ? _plane.Restrooms : 1;
        // A cart serves the whole cabin and takes its number from the airplane; a room takes its
        // guests times the number of such rooms.
        int wishes = service.StopSeconds > 0 ? _plane.CartGuests : service.Guests * count;
        int seats = _plane.Rows * _plane.RowSeats;
        // Whole-number division cuts both off, and the 1 keeps the maximum above the minimum. With
        // 10 wishes on 60 seats, the minimum is 900 / 60 = 15 and the maximum 1000 / 60 + 1 = 17.
        var use = new { UsingPercentMin = 90 * wishes / seats, UsingPercentMax = 100 * wishes / seats + 1 }; // more would queue in vain
        for (int number = 1; number <= count; number++)
        {
            // Each further room costs a multiple of the first, so the second is twice as dear and
            // the third three times.
            double price = service.Price * _plane.P * number;
            // The income matches Parts: the rate there is divided by the guests, so a full round
            // at the last rank brings ranks times parts times 4 H times worth.
            var collection = Collection(price, service.Parts * service.Ranks * 4 * _plane.H * service.Worth);
            yield return Facility(
                service.Type,
                number == 1 ? AvailableToPurchase : Locked,
                price,
                3,
                Parts(service),
                collection,
                use,
                Crew(service.Crew, price, service.Worth)
            );
        }
    }

    /// <summary>A facility sums its parts, so times stand on the first alone.</summary>
    private IEnumerable<object> Parts(Service service)
    {
        int seconds = _plane.Schedule[service.Type];
        bool isCart = service.StopSeconds > 0;
        // A cart's guests are the whole stops that fit into its scheduled seconds: 65 s at 10 s
        // each make 6.
        int guests = isCart ? seconds / service.StopSeconds : service.Guests;
        var rate = Effect(GenerationRate, LinearAbsolut, Digits(4 * _plane.H * service.Worth / guests, 4));
        // A room's time leaves some slack, so that the last guest still gets done. With 60 s and
        // 10 guests, 60 / 10.8 gives 5.6 s each, 56 s in all, and an eleventh would not fit.
        object[] first = isCart
            ? [Effect(ProcessingTime, StaticA, service.StopSeconds), Effect(MovementSpeed, LinearAbsolut, 0.2, 3), rate]
            : [Effect(ProcessingTime, StaticA, Round(seconds / (guests + 0.8), 1)), rate];
        return Enumerable
            .Range(0, service.Parts)
            .Select(part => Part(service.Ranks, 2 * _plane.P, part == 0 ? first : [rate], service.NeedsEnergy));
    }

    /// <summary>At its best it gives 60, where all rooms need 54; a repair takes 20 s at first, 8 at last.</summary>
    private object Generator()
    {
        // The formulas are A times rank plus B: 6 * 10 = 60 energy at rank 10, and -3 * 1 + 23 =
        // 20 s down to -3 * 5 + 23 = 8 s at rank 5.
        object[] parts =
        [
            Part(10, 2 * _plane.P, [Effect(EnergyGeneratorBonus, LinearAbsolut, 6)]),
            Part(5, 2 * _plane.P, [Effect(ProcessingTime, LinearAbsolut, -3, 23)]),
        ];
        return Facility(eFacilityType.EnergyGenerator, AvailableToPurchase, 10 * _plane.P, 3, parts, crew: Crew(2, 10 * _plane.P, 1));
    }

    /// <param name="effort">Seconds of building, in roots of P.</param>
    private object Facility(
        eFacilityType type,
        ePurchaseType state,
        double price,
        int effort,
        IEnumerable<object> parts,
        object? collection = null,
        object? use = null,
        object[]? crew = null
    ) =>
        new
        {
            FacilityType = $"{type}",
            PurchaseType = $"{state}",
            Unlock = price > 0 ? [new { Currency = "Soft", Price = Round(price) }] : Array.Empty<object>(),
            BuildingTime = price > 0 ? Round(effort * Math.Sqrt(_plane.P)) : 0,
            UnlockStars = 0,
            AutomatedCollection = collection,
            PassengerItem = use,
            Crew = crew,
            FacilityItem = parts.ToArray(),
        };

    /// <summary>
    /// The first rank comes with the facility, so only ranks - 1 upgrades are summed. A price of 0
    /// still adds nothing, and gets a static formula without a value.
    /// </summary>
    private object Part(int ranks, double price, object[]? effects = null, bool needsEnergy = false)
    {
        for (int rank = 1; rank < ranks; rank++)
            _priceOfAllRanks += new Formula(Exponential, price, PriceGrowth).GetValueDouble(rank, 0);
        return new
        {
            Levels = ranks,
            AirplaneStars = string.Join(',', Enumerable.Repeat(1, ranks)),
            AvailableFromStart = true,
            UpgradePrice = price > 0 ? Effect(null, Exponential, price, PriceGrowth) : Effect(null, StaticA),
            Energy = needsEnergy ? Effect(null, LinearAbsolut, 1) : Effect(null, StaticA),
            Advantage = effects ?? [],
        };
    }

    /// <summary>Together they cost half of their facility; the first ones get the coins that cannot be shared.</summary>
    private object[]? Crew(int count, double price, double worth)
    {
        // Dividing after adding count - 1 - i spreads the remainder from the front. Wages of 7
        // among 3 become 9 / 3, 8 / 3 and 7 / 3, that is 3, 2 and 2, which add up to 7 again.
        int wages = (int)Round(360 * _plane.H * worth / _flightSeconds);
        return count == 0
            ? null
            : [.. Enumerable.Range(0, count).Select(i => new { Price = Round(price / 2 / count), Wage = (wages + count - 1 - i) / count })];
    }

    private static object Collection(double cost, double income) => new { Cost = Round(cost), Income = Round(income) };

    private static object Effect(eFacilityAdvantage? on, FormulaType formula, double? a = null, double? b = null) =>
        new
        {
            Type = on?.ToString(),
            Formula = $"{formula}",
            A = a,
            B = b,
        };

    /// <summary>
    /// Math.Round takes halves to the even neighbour, so 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    private static double Round(double value, int decimals = 0) => Math.Round(value, decimals);

    /// <summary>
    /// Keeps significant digits and not decimals, so small rates stay precise: 0.012345 with 3
    /// digits becomes 0.0123.
    /// </summary>
    private static double Digits(double value, int digits) => double.Parse(value.ToString($"G{digits}"));
}

namespace Quillmoor.Scripts;

using Quillmoor.Scripts.OfflineProgress.Commands;
using Quillmoor.Scripts.OfflineProgress.Signals;

public sealed class FacilityDataTests : HubTests
{
    private static AirplaneData First => Hub.Fleet[eAirplaneType.Airplane1];

    private static FacilityData Bought(eFacilityType type)
    {
        var facility = First.FacilitiesInfo.GetData(type, 0)!;
        facility.FinishConstruction();
        return facility;
    }

    [Fact]
    public void Facilities_and_parts_that_a_record_lacks_are_added_and_the_others_keep_theirs()
    {
        var (row, restroom) = (Bought(eFacilityType.Seats), Bought(eFacilityType.WC));
        restroom.Upgrades[0].Upgrade();
        var record = First.AirplaneFacilities;
        record.facilityDataSaves = [restroom.SaveData];
        restroom.SaveData.facilityUpgradableSaves = restroom.SaveData.facilityUpgradableSaves[..1];

        First.FacilitiesInfo.InitSaves(record, First.AirplaneType);
        restroom.Upgrades[^1].Upgrade();
        Assert.Equal(First.FacilitiesInfo.Facilities.Select(facility => facility.SaveData), record.facilityDataSaves);
        Assert.Equal((ePurchaseType.Purchased, 1), (row.PurchaseType, row.Upgrades[0].CurrentRank));
        Assert.Equal(
            (ePurchaseType.Purchased, 2, 2),
            (restroom.PurchaseType, restroom.Upgrades[0].CurrentRank, restroom.SaveData.facilityUpgradableSaves[^1].CurrentRank)
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_point_of_the_schedule_pays_each_guest_once_and_never_takes_money_back(bool collectsItself)
    {
        var restroom = Bought(eFacilityType.WC);
        if (collectsItself)
            restroom.SetAutocolectionPurchased();
        float each = restroom.GetAllUpgradeAdvantage(eFacilityAdvantage.ProcessingTime),
            fee = restroom.GetManualIncome();
        restroom.AddOfflineManualIncome(2.5f * each, 1, 1, fullDuration: false);
        Assert.Equal(2 * fee, restroom.ManualIncomeCapacity);
        restroom.AddOfflineManualIncome(6.1f * each, 1, 1, fullDuration: true);
        Assert.Equal(6 * fee, restroom.ManualIncomeCapacity);
        restroom.AddOfflineManualIncome(3.1f * each, 1, 1, fullDuration: true);
        Assert.Equal(6 * fee, restroom.ManualIncomeCapacity);
    }

    [Fact]
    public void Wages_are_those_of_who_was_hired()
    {
        var crew = Hub
            .Fleet.Airplanes.SelectMany(airplane => airplane.FacilitiesInfo.Facilities)
            .Select(facility => facility.CrewRequired)
            .First(crew => crew is { MaxCrewMembersCount: > 1, CurrentCrewMembersCount: 0 });
        crew.AddCrewData(0, 1, 10);
        crew.AddCrewData(1, 1, 20);
        crew.HireCrewMember(1);
        crew.HireCrewMember(1);
        Assert.Equal((1, 20, 10), (crew.CurrentCrewMembersCount, crew.GetFullWage(), crew.GetFullWage(0)));
    }

    [Fact]
    public void A_row_that_gets_ready_unseen_puts_the_next_up_for_sale()
    {
        var rows = First.FacilitiesInfo.GetData(eFacilityType.Seats);
        var row = rows.First(row => row.PurchaseType == ePurchaseType.AvailableToPurchase);
        int seats = First.Seats;
        row.SetFacilityBuilding();
        Play.Seconds(row.TimeBuilding + 1);
        Assert.Equal(
            (eUpgradeState.Ready, ePurchaseType.AvailableToPurchase, seats),
            (row.UpgradeState, rows[row.Index + 1].PurchaseType, First.Seats)
        );
        row.FinishConstruction();
        Assert.Equal(seats + row.MaxVisitorsAmount, First.Seats);
    }

    [Theory]
    [InlineData(0, 3, 0)]
    [InlineData(1, 1, 10)]
    public void Wages_of_an_absence_stand_in_the_account_of_the_present_flight(int flightsEnded, int minutes, float timer)
    {
        Bought(eFacilityType.FoodCart).CrewRequired.HireAllCrewMember();
        First.AirplaneFacilities.currentFlightWagesTimer = 50;
        Playing
            .Get<RecalculateAirplaneCrewSignal>()
            .Dispatch(
                new RecalculateAirplaneCrewCommand.RecalculateAirplaneCrewParams
                {
                    Airplane = First,
                    OfflineTime = TimeSpan.FromSeconds(130),
                    CurrentflightTime = TimeSpan.FromSeconds(70),
                    TotalFlightsEndedOffline = flightsEnded,
                }
            );
        Assert.NotEqual(0, First.GetCrewWages());
        Assert.Equal(
            (minutes * First.GetCrewWages(), timer),
            (First.AirplaneFacilities.currentFlightWages, First.AirplaneFacilities.currentFlightWagesTimer)
        );
    }

    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(60)]
    public void An_unseen_flight_brings_what_its_facilities_make_at_any_frame_rate(int frameRate)
    {
        var cart = Bought(eFacilityType.FoodCart);
        cart.CrewRequired.HireAllCrewMember();
        cart.SetAutocolectionPurchased();
        double paid = 0;
        Playing.Get<OnManualIncomeFromFacilitySignal>().Add((_, amount) => paid += amount);
        Play.Until(Hub.Assign(eAirplaneType.Airplane1), eAirplaneStatus.OnWay, eAirplaneDestination.ToAirport);
        Play.FrameRate = frameRate;
        Play.Seconds(First.GetAirplaneFlightTime() + 2);
        float serving = First.GetSchedule().Single(point => point.FacilityType == cart.FacilityType).RealSecondsDuration;
        Assert.Equal((int)(serving / cart.GetAllUpgradeAdvantage(eFacilityAdvantage.ProcessingTime)) * cart.GetManualIncome(), paid, 0.01);
    }
}

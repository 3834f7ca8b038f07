namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core;
using static global::Core.Enums.EnumsHelper;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

public enum eFacilityType
{
    NONE = 0,

    [ItemNameEnum(ItemName.wc), StepNameEnum(StepName.wc), ScreenTypeEnum(ScreenType.wc_tab)]
    [Locale("FacilitiesRC/KEY_WC_FACILITY_NAME", "FacilitiesRC/KEY_WC_FACILITY_DESCRIPTION")]
    WC = 1,

    [
        ItemNameEnum(ItemName.food_cart),
        ItemNameWithCrewEnum(ItemName.steward_food),
        StepNameEnum(StepName.food),
        ScreenTypeEnum(ScreenType.food_tab)
    ]
    [Locale("FacilitiesRC/KEY_FOODZONE_FACILITY_NAME", "FacilitiesRC/KEY_FOODZONE_DESCRIPTION", "Schedule/UIKEY_Schedule_FoodZone")]
    FoodCart = 2,

    [
        ItemNameEnum(ItemName.drink_cart),
        ItemNameWithCrewEnum(ItemName.steward_drink),
        StepNameEnum(StepName.drink),
        ScreenTypeEnum(ScreenType.drink_tab)
    ]
    [Locale("FacilitiesRC/KEY_DRINKZONE_FACILITY_NAME", "FacilitiesRC/KEY_DRINKZONE_DESCRIPTION", "Schedule/UIKEY_Schedule_DrinkZone")]
    DrinksCart = 3,

    [ItemNameEnum(ItemName.seat_zone), StepNameEnum(StepName.seats), ScreenTypeEnum(ScreenType.seats_tab)]
    [Locale("FacilitiesRC/KEY_SEATBLOCK_FACILITY_NAME", "FacilitiesRC/KEY_SEATBLOCK_FACILITY_DESCRIPTION")]
    Seats = 4,

    Cockpit = 5,

    [ItemNameEnum(ItemName.energy_gen), ItemNameWithCrewEnum(ItemName.technician), ScreenTypeEnum(ScreenType.energy_tab)]
    [Locale("FacilitiesRC/KEY_ENERGYGENERATOR_FACILITY_NAME", "FacilitiesRC/KEY_ENERGYGENERATOR_FACILITY_DESCRIPTION")]
    EnergyGenerator = 6,

    [
        ItemNameEnum(ItemName.duty_free),
        ItemNameWithCrewEnum(ItemName.steward_duty),
        StepNameEnum(StepName.dutyfree),
        ScreenTypeEnum(ScreenType.dutyfree_tab)
    ]
    [Locale("FacilitiesRC/KEY_DUTYFREE_FACILITY_NAME", "FacilitiesRC/KEY_DUTYFREE_FACILITY_DESCRIPTION")]
    DutyFree = 7,

    [
        ItemNameEnum(ItemName.casino),
        ItemNameWithCrewEnum(ItemName.steward_casino),
        StepNameEnum(StepName.casino),
        ScreenTypeEnum(ScreenType.casino_tab)
    ]
    [Locale("FacilitiesRC/KEY_CASINO_FACILITY_NAME", "FacilitiesRC/KEY_CASINO_FACILITY_DESCRIPTION")]
    Casino = 8,

    [ItemNameEnum(ItemName.spa), ItemNameWithCrewEnum(ItemName.steward_spa), StepNameEnum(StepName.spa), ScreenTypeEnum(ScreenType.spa_tab)]
    [Locale("FacilitiesRC/KEY_SPA_FACILITY_NAME", "FacilitiesRC/KEY_SPA_FACILITY_DESCRIPTION")]
    Spa = 9,

    [
        ItemNameEnum(ItemName.flybarber),
        ItemNameWithCrewEnum(ItemName.steward_flybarber),
        StepNameEnum(StepName.flybarber),
        ScreenTypeEnum(ScreenType.flybarber_tab)
    ]
    [Locale("FacilitiesRC/KEY_BARBER_FACILITY_NAME", "FacilitiesRC/KEY_BARBER_FACILITY_DESCRIPTION")]
    FlyBarber = 10,
}

/// <summary>The visible parts of facilities. Their names also name the models.</summary>
public enum eUpgradeItem
{
    None = 0,

    [ItemNameEnum(ItemName.seat), InteractablePointEnum(InteractablePointType.EconomyPassengerSeat)]
    Seat = 1,

    [ItemNameEnum(ItemName.toilet), InteractablePointEnum(InteractablePointType.Toilet)]
    Toilet = 2,

    [ItemNameEnum(ItemName.washstand), InteractablePointEnum(InteractablePointType.Washstand)]
    Washstand = 3,

    [ItemNameEnum(ItemName.dryer), InteractablePointEnum(InteractablePointType.Dryer)]
    Dryer = 4,

    [ItemNameEnum(ItemName.foodcart)]
    FoodCart = 5,

    [ItemNameEnum(ItemName.freezer), InteractablePointEnum(InteractablePointType.FridgeFood)]
    Fridge = 6,

    [ItemNameEnum(ItemName.microwave), InteractablePointEnum(InteractablePointType.Microwave)]
    Microwave = 7,

    [ItemNameEnum(ItemName.galley)]
    Galley = 8,

    [ItemNameEnum(ItemName.drinkcart)]
    DrinksCart = 9,

    [ItemNameEnum(ItemName.kettle), InteractablePointEnum(InteractablePointType.CoffeeMachine)]
    CoffeeMachine = 10,

    Panel = 11,

    Chair = 12,

    Yoke = 13,

    Floor = 14,

    Airplanes = 15,

    Earphones = 16,

    Bears = 17,

    Desk = 18,

    [ItemNameEnum(ItemName.perfume)]
    Parfume = 19,

    [ItemNameEnum(ItemName.payterminal), InteractablePointEnum(InteractablePointType.DutyFreeTerminal)]
    PaymentTerminalLeft = 20,

    [ItemNameEnum(ItemName.payterminal), InteractablePointEnum(InteractablePointType.DutyFreeTerminal)]
    PaymentTerminalRight = 21,

    SunGlasses = 22,

    Watches = 23,

    [ItemNameEnum(ItemName.generator)]
    Generator = 24,

    [ItemNameEnum(ItemName.accessory)]
    AcessoryStall = 25,

    [ItemNameEnum(ItemName.perfume)]
    PerfumeStall = 26,

    [ItemNameEnum(ItemName.toys)]
    ToysStall = 27,

    [ItemNameEnum(ItemName.locker)]
    Locker = 28,

    [ItemNameEnum(ItemName.comfort)]
    Comfort = 29,

    [ItemNameEnum(ItemName.barCounter), InteractablePointEnum(InteractablePointType.BarCounter)]
    BarCounter = 30,

    [ItemNameEnum(ItemName.slotMachine), InteractablePointEnum(InteractablePointType.SlotMachine)]
    SlotMachine = 31,

    [ItemNameEnum(ItemName.roulette), InteractablePointEnum(InteractablePointType.Roulette)]
    Roulette = 32,

    [ItemNameEnum(ItemName.spa_interior)]
    SpaInterior = 33,

    [ItemNameEnum(ItemName.solarium), InteractablePointEnum(InteractablePointType.Solarium)]
    Solarium = 34,

    [ItemNameEnum(ItemName.armchair), InteractablePointEnum(InteractablePointType.Armchair)]
    Armchair = 35,

    [ItemNameEnum(ItemName.barberseat), InteractablePointEnum(InteractablePointType.BarberSeat)]
    BarberSeat = 36,

    [ItemNameEnum(ItemName.mirror)]
    Mirror = 37,

    [ItemNameEnum(ItemName.towelstand)]
    TowelStand = 38,
}

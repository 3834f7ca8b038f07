/*
 * Lists the kinds of facility and the visible parts they are made of, and ties each member by
 * attributes to what other code looks up: item, step and screen names for analytics, text keys,
 * and interaction points. Orders turn a facility or part into an item name for the receipt, and a
 * part takes its name and description from its text keys. Data for a new member therefore belongs
 * in its attributes, and a member that lacks one has nothing of that sort to look up. The two
 * enums number their members separately, so equal names, such as DrinksCart, do not have equal
 * values.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core;
using static EnumsHelper;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

/// <summary>
/// The type is stored in each facility's save, and Json.NET writes enums as numbers unless told
/// otherwise. Keep the numbers of existing members and give a new one a fresh number, or old saves
/// would load as another facility.
/// </summary>
public enum eFacilityType
{
    /// <summary>
    /// The default of the enum, and so what a save record holds until a type is set.
    /// </summary>
    NONE = 0,

    /// <summary>
    /// Has no crew item, unlike the carts: only the facility itself has an item name here.
    /// </summary>
    [ItemNameEnum(ItemName.wc), StepNameEnum(StepName.wc), ScreenTypeEnum(ScreenType.wc_tab)]
    [Locale("FacilitiesRC/KEY_WC_FACILITY_NAME", "FacilitiesRC/KEY_WC_FACILITY_DESCRIPTION")]
    WC = 1,

    /// <summary>
    /// Two item names are kept apart: one for the facility and one for its steward. The third text
    /// key comes from the Schedule texts; of the facilities, only the food and drink carts have
    /// one.
    /// </summary>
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

    /// <summary>
    /// Carries texts only, with no item, step or screen name, so code that needs one of these
    /// cannot get it from here.
    /// </summary>
    [Locale("FacilitiesRC/KEY_COCKPIT_FACILITY_NAME", "FacilitiesRC/KEY_COCKPIT_FACILITY_DESCRIPTION")]
    Cockpit = 5,

    /// <summary>
    /// Its crew item is a technician, and it has no step name. FacilityOrders also singles it out:
    /// automatic collection is not offered for it.
    /// </summary>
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
    /// <summary>
    /// Part names are data as well: FacilityUpgradable passes the name on as text and builds UniqID
    /// from it. Renaming a member, even to change its spelling, changes those keys and the link to
    /// its model.
    /// </summary>
    None = 0,

    [ItemNameEnum(ItemName.seat), InteractablePointEnum(InteractablePointType.EconomyPassengerSeat)]
    [Locale("FacilitiesRC/KEY_SEAT_NAME", "FacilitiesRC/KEY_SEAT_DESCRIPTION")]
    Seat = 1,

    [ItemNameEnum(ItemName.toilet), InteractablePointEnum(InteractablePointType.Toilet)]
    [Locale("FacilitiesRC/KEY_TOILET_NAME", "FacilitiesRC/KEY_TOILET_DESCRIPTION")]
    Toilet = 2,

    [ItemNameEnum(ItemName.washstand), InteractablePointEnum(InteractablePointType.Washstand)]
    [Locale("FacilitiesRC/KEY_WASHSTAND_NAME", "FacilitiesRC/KEY_WASHSTAND_DESCRIPTION")]
    Washstand = 3,

    [ItemNameEnum(ItemName.dryer), InteractablePointEnum(InteractablePointType.Dryer)]
    [Locale("FacilitiesRC/KEY_DRYER_NAME", "FacilitiesRC/KEY_DRYER_DESCRIPTION")]
    Dryer = 4,

    /// <summary>
    /// The part has its own item name, foodcart, while the facility of the same name uses
    /// food_cart.
    /// </summary>
    [ItemNameEnum(ItemName.foodcart)]
    [Locale("FacilitiesRC/KEY_FOODCART_NAME", "FacilitiesRC/KEY_FOODCART_DESCRIPTION")]
    FoodCart = 5,

    /// <summary>
    /// The first two keys are the usual name and description, the last two the alternative pair.
    /// FacilityUpgradable picks the second pair when the part stands in a DrinksCart facility.
    /// </summary>
    [ItemNameEnum(ItemName.freezer), InteractablePointEnum(InteractablePointType.FridgeFood)]
    [Locale(
        "FacilitiesRC/KEY_FRIDGE_NAME",
        "FacilitiesRC/KEY_FRIDGE_DESCRIPTION",
        "FacilitiesRC/KEY_FRIDGE_DRINKS_NAME",
        "FacilitiesRC/KEY_FRIDGE_DRINKS_DESCRIPTION"
    )]
    Fridge = 6,

    [ItemNameEnum(ItemName.microwave), InteractablePointEnum(InteractablePointType.Microwave)]
    [Locale("FacilitiesRC/KEY_MICROWAVE_NAME", "FacilitiesRC/KEY_MICROWAVE_DESCRIPTION")]
    Microwave = 7,

    /// <summary>
    /// Carries two pairs of texts for the same reason as Fridge: it can stand in a food or a drinks
    /// facility.
    /// </summary>
    [ItemNameEnum(ItemName.galley)]
    [Locale(
        "FacilitiesRC/KEY_GALLEY_NAME",
        "FacilitiesRC/KEY_GALLEY_DESCRIPTION",
        "FacilitiesRC/KEY_GALLEY_DRINKS_NAME",
        "FacilitiesRC/KEY_GALLEY_DRINKS_DESCRIPTION"
    )]
    Galley = 8,

    [ItemNameEnum(ItemName.drinkcart)]
    [Locale("FacilitiesRC/KEY_DRINKSCART_NAME", "FacilitiesRC/KEY_DRINKSCART_DESCRIPTION")]
    DrinksCart = 9,

    /// <summary>
    /// The item name is kettle, so look for that word, not the member's name, in analytics.
    /// </summary>
    [ItemNameEnum(ItemName.kettle), InteractablePointEnum(InteractablePointType.CoffeeMachine)]
    [Locale("FacilitiesRC/KEY_COFFEEMACHINE_NAME", "FacilitiesRC/KEY_COFFEEMACHINE_DESCRIPTION")]
    CoffeeMachine = 10,

    /// <summary>
    /// Panel, Chair and Yoke have texts but neither an item name nor an interaction point.
    /// </summary>
    [Locale("FacilitiesRC/KEY_PANEL_NAME", "FacilitiesRC/KEY_PANEL_DESCRIPTION")]
    Panel = 11,

    [Locale("FacilitiesRC/KEY_CHAIR_NAME", "FacilitiesRC/KEY_CHAIR_DESCRIPTION")]
    Chair = 12,

    [Locale("FacilitiesRC/KEY_YOKE_NAME", "FacilitiesRC/KEY_YOKE_DESCRIPTION")]
    Yoke = 13,

    /// <summary>
    /// A member without attributes, like this one, has no text keys, so its name and description
    /// cannot be looked up the way Seat's can.
    /// </summary>
    Floor = 14,

    Airplanes = 15,

    Earphones = 16,

    Bears = 17,

    Desk = 18,

    /// <summary>
    /// Shares its item name with PerfumeStall, so an item name alone does not tell which part was
    /// meant.
    /// </summary>
    [ItemNameEnum(ItemName.perfume)]
    Parfume = 19,

    [ItemNameEnum(ItemName.payterminal), InteractablePointEnum(InteractablePointType.DutyFreeTerminal)]
    [Locale("FacilitiesRC/KEY_PAYMENTTERMINALLEFT_NAME", "FacilitiesRC/KEY_PAYMENTTERMINALLEFT_DESCRIPTION")]
    PaymentTerminalLeft = 20,

    /// <summary>
    /// Differs from the left terminal only in its number and texts; item name and interaction point
    /// are the same.
    /// </summary>
    [ItemNameEnum(ItemName.payterminal), InteractablePointEnum(InteractablePointType.DutyFreeTerminal)]
    [Locale("FacilitiesRC/KEY_PAYMENTTERMINALRIGHT_NAME", "FacilitiesRC/KEY_PAYMENTTERMINALRIGHT_DESCRIPTION")]
    PaymentTerminalRight = 21,

    SunGlasses = 22,

    Watches = 23,

    [ItemNameEnum(ItemName.generator)]
    [Locale("FacilitiesRC/KEY_GENERATOR_NAME", "FacilitiesRC/KEY_GENERATOR_DESCRIPTION")]
    Generator = 24,

    [ItemNameEnum(ItemName.accessory)]
    [Locale("FacilitiesRC/KEY_ACESSORYSTALL_NAME", "FacilitiesRC/KEY_ACESSORYSTALL_DESCRIPTION")]
    AcessoryStall = 25,

    [ItemNameEnum(ItemName.perfume)]
    [Locale("FacilitiesRC/KEY_PERFUMESTALL_NAME", "FacilitiesRC/KEY_PERFUMESTALL_DESCRIPTION")]
    PerfumeStall = 26,

    [ItemNameEnum(ItemName.toys)]
    [Locale("FacilitiesRC/KEY_TOYSSTALL_NAME", "FacilitiesRC/KEY_TOYSSTALL_DESCRIPTION")]
    ToysStall = 27,

    [ItemNameEnum(ItemName.locker)]
    [Locale("FacilitiesRC/KEY_LOCKER_NAME", "FacilitiesRC/KEY_LOCKER_DESCRIPTION")]
    Locker = 28,

    /// <summary>
    /// Has an item name but no text keys.
    /// </summary>
    [ItemNameEnum(ItemName.comfort)]
    Comfort = 29,

    [ItemNameEnum(ItemName.barCounter), InteractablePointEnum(InteractablePointType.BarCounter)]
    [Locale("FacilitiesRC/KEY_BARCOUNTER_NAME", "FacilitiesRC/KEY_BARCOUNTER_DESCRIPTION")]
    BarCounter = 30,

    [ItemNameEnum(ItemName.slotMachine), InteractablePointEnum(InteractablePointType.SlotMachine)]
    [Locale("FacilitiesRC/KEY_SLOTMACHINE_NAME", "FacilitiesRC/KEY_SLOTMACHINE_DESCRIPTION")]
    SlotMachine = 31,

    [ItemNameEnum(ItemName.roulette), InteractablePointEnum(InteractablePointType.Roulette)]
    [Locale("FacilitiesRC/KEY_ROULETTE_NAME", "FacilitiesRC/KEY_ROULETTE_DESCRIPTION")]
    Roulette = 32,

    /// <summary>
    /// Belongs to those with an item name and texts but no interaction point, as do the stalls,
    /// Locker, Mirror and TowelStand.
    /// </summary>
    [ItemNameEnum(ItemName.spa_interior)]
    [Locale("FacilitiesRC/KEY_SPAINTERIOR_NAME", "FacilitiesRC/KEY_SPAINTERIOR_DESCRIPTION")]
    SpaInterior = 33,

    [ItemNameEnum(ItemName.solarium), InteractablePointEnum(InteractablePointType.Solarium)]
    [Locale("FacilitiesRC/KEY_SOLARIUM_NAME", "FacilitiesRC/KEY_SOLARIUM_DESCRIPTION")]
    Solarium = 34,

    [ItemNameEnum(ItemName.armchair), InteractablePointEnum(InteractablePointType.Armchair)]
    [Locale("FacilitiesRC/KEY_ARMCHAIR_NAME", "FacilitiesRC/KEY_ARMCHAIR_DESCRIPTION")]
    Armchair = 35,

    [ItemNameEnum(ItemName.barberseat), InteractablePointEnum(InteractablePointType.BarberSeat)]
    [Locale("FacilitiesRC/KEY_BARBERSEAT_NAME", "FacilitiesRC/KEY_BARBERSEAT_DESCRIPTION")]
    BarberSeat = 36,

    [ItemNameEnum(ItemName.mirror)]
    [Locale("FacilitiesRC/KEY_MIRROR_NAME", "FacilitiesRC/KEY_MIRROR_DESCRIPTION")]
    Mirror = 37,

    [ItemNameEnum(ItemName.towelstand)]
    [Locale("FacilitiesRC/KEY_TOWELSTAND_NAME", "FacilitiesRC/KEY_TOWELSTAND_DESCRIPTION")]
    TowelStand = 38,
}

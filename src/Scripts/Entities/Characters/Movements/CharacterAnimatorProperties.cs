/*
 * Turns the names that the animator of people uses into hashes once, so that other code can pass
 * numbers instead of strings. The single fields serve code that wants one known name:
 * LocomotionPlayer writes the vertical and horizontal floats each frame, and
 * PassengerLuggageHandler chooses among the walking luggage hashes. The arrays offer choices,
 * where each entry joins the two hashes of an action with an effect or an emoji. The arrays are
 * shared by all who read them, so nobody should write into them.
 */
namespace Quillmoor.Scripts;

using static Engine.Animator;

/// <summary>What the animator of people knows, as the numbers of its names.</summary>
public static class CharacterAnimatorProperties
{
    /// <summary>The trigger that begins an action, and the one that leaves it.</summary>
    public abstract record AnimationPair(string AnimationName)
    {
        /// <summary>
        /// Worked out once, when the pair is made. A copy made by a with expression and given
        /// another name would keep the old hashes, so a new name needs a new pair.
        /// </summary>
        public int StateHash { get; } = Hash(AnimationName);
        /// <summary>
        /// Rests on the naming rule that the leaving trigger is the beginning one plus _out:
        /// Sit_action_sleep gives Sit_action_sleep_out. An action added to the arrays below needs
        /// both names in the animator.
        /// </summary>
        public int StateHashOut { get; } = Hash(AnimationName + "_out");
    }

    /// <summary>
    /// The name goes to the base record, which holds it and both hashes. A pair made without an
    /// effect carries None, so readers of EffectType always find a value.
    /// </summary>
    public sealed record EffectTypeAnimationPair(string AnimationName, CharacterEffectType EffectType = CharacterEffectType.None)
        : AnimationPair(AnimationName);

    public sealed record EmojiTypeAnimationPair(string AnimationName, EmojiType EmojiType) : AnimationPair(AnimationName);

    /// <summary>
    /// Each number comes from the exact text, so a name changed in the animator has to be changed
    /// here too, and a spelling must not be tidied on one side alone. The fields that end in
    /// OutTriggerHash write out the suffix that AnimationPair appends: a pair made from
    /// Sit_action_clap holds the same two numbers as SitClapTriggerHash and SitClapOutTriggerHash.
    /// </summary>
    public static readonly int AnimatorResetTriggerHash = Hash("Reset"),
        VerticalFloatHash = Hash("Vertical"),
        HorizontalFloatHash = Hash("Horizontal"),
        IsSitBoolHash = Hash("IsSit"),
        IsRunningBoolHash = Hash("IsRunning"),
        IsRunPanicBoolHash = Hash("IsPanic"),
        HandWaveTriggerHash = Hash("Stand_action_hand_wave"),
        HandWaveOutTriggerHash = Hash("Stand_action_hand_wave_out"),
        WashHandTriggerHash = Hash("Stand_action_hand_wash"),
        DryHandTriggerHash = Hash("Stand_action_hand_dry"),
        InteractionTriggerHash = Hash("Stand_action_interaction"),
        PeeTriggerHash = Hash("Stand_action_pee"),
        OrderTriggerHash = Hash("Sit_action_call_order"),
        SitCryTriggerHash = Hash("Sit_action_cry"),
        StandCryTriggerHash = Hash("Stand_action_cry"),
        StandParfumeTriggerHash = Hash("Stand_action_parfume"),
        StandToyBearTriggerHash = Hash("Stand_action_toy_bear"),
        StandToyPlaneTriggerHash = Hash("Stand_action_toy_plane"),
        StandCheckingProductTriggerHash = Hash("Stand_action_checking_product"),
        StandHappyShoppingTriggerHash = Hash("Stand_action_happy_shopping"),
        SitClapTriggerHash = Hash("Sit_action_clap"),
        SitClapOutTriggerHash = Hash("Sit_action_clap_out"),
        RepairTriggerHash = Hash("Repair"),
        RepairOutTriggerHash = Hash("Repair_out"),
        SitPanicTriggerHash = Hash("Sit_panic"),
        SitPanicOutTriggerHash = Hash("Sit_panic_out"),
        SitCrashTriggerHash = Hash("Sit_crash"),
        SitCrashOutTriggerHash = Hash("Sit_crash_out"),
        SitDisappointedTriggerHash = Hash("Sit_disappointed"),
        SitDisappointedOutTriggerHash = Hash("Sit_disappointed_out"),
        CalmingPassengersTriggerHash = Hash("Calming_passengers"),
        CalmingPassengersOutTriggerHash = Hash("Calming_passengers_out"),
        SitDrinkBarBeerTriggerHash = Hash("Sit_drink_bar_beer"),
        SitDrinkBarBeerOutTriggerHash = Hash("Sit_drink_bar_beer_out"),
        SitDrinkBarCocktailTriggerHash = Hash("Sit_drink_bar_cocktail"),
        SitDrinkBarCocktailOutTriggerHash = Hash("Sit_drink_bar_cocktail_out"),
        SitOnBarberChairTriggerHash = Hash("Sit_on_barber_chair"),
        SitOnBarberChairOutTriggerHash = Hash("Sit_on_barber_chair_out"),
        RouletteTriggerHash = Hash("Roulette"),
        RouletteOutTriggerHash = Hash("Roulette_out"),
        SolariumTriggerHash = Hash("Solarium"),
        SolariumOutTriggerHash = Hash("Solarium_out"),
        BarberCutMachineTriggerHash = Hash("Hair_cut_machine"),
        BarberCutMachineOutTriggerHash = Hash("Hair_cut_machine_out"),
        BarberCutScissorsTriggerHash = Hash("Hair_cut_scissors"),
        BarberCutScissorsOutTriggerHash = Hash("Hair_cut_scissors_out"),
        BarberDryTriggerHash = Hash("Hair_dry"),
        BarberDryOutTriggerHash = Hash("Hair_dry_out"),
        BarberParfumeTriggerHash = Hash("Hair_Parfume"),
        BarberParfumeOutTriggerHash = Hash("Hair_Parfume_out"),
        StandToSolariumTriggerHash = Hash("Stand_to_solarium"),
        StandToSolariumOutTriggerHash = Hash("Stand_to_solarium_out"),
        SitMassageChairTriggerHash = Hash("Sit_massage_chair"),
        SitMassageChairOutTriggerHash = Hash("Sit_massage_chair_out"),
        WalkHandLuggage1 = Hash("Walk_hand_luggage1"),
        WalkHandLuggage2 = Hash("Walk_hand_luggage2"),
        WalkHandLuggage3 = Hash("Walk_hand_luggage3"),
        WalkHandLuggage4 = Hash("Walk_hand_luggage4"),
        WalkHandLuggage5 = Hash("Walk_hand_luggage5"),
        WalkWheelLuggage1 = Hash("Walk_wheel_luggage1"),
        WalkWheelLuggage2 = Hash("Walk_wheel_luggage2"),
        WalkWheelLuggage3 = Hash("Walk_wheel_luggage3"),
        CleaningBarTriggerHash = Hash("Cleaning_bar"),
        CleaningBarOutTriggerHash = Hash("Cleaning_bar_out"),
        WalkHandToolbox = Hash("Walk_hand_toolbox");

    /// <summary>How adults pass the time in their seats.</summary>
    public static readonly EffectTypeAnimationPair[] ActionTriggers =
    [
        new("Sit_action_laptop"),
        new("Sit_action_listen_music"),
        new("Sit_action_read_phone"),
        new("Sit_action_read_book"),
        new("Sit_action_sleep", CharacterEffectType.Sleep),
    ];

    /// <summary>
    /// Shares music, phone and sleep with ActionTriggers, and has the switch and the comics where
    /// that one has the laptop and the book. Only sleep brings an effect.
    /// </summary>
    public static readonly EffectTypeAnimationPair[] KidsActionTriggers =
    [
        new("Sit_action_listen_music"),
        new("Sit_action_switch"),
        new("Sit_action_read_phone"),
        new("Sit_action_read_comics"),
        new("Sit_action_sleep", CharacterEffectType.Sleep),
    ];

    /// <summary>
    /// The emoji is not a unique key: Cola matches three entries, while Juice, Water and Coffee
    /// match one each. Code that goes from an emoji to an animation has to choose among the
    /// matches.
    /// </summary>
    public static readonly EmojiTypeAnimationPair[] DrinkingAnimationTriggers =
    [
        new("Sit_drink_juice", EmojiType.Juice),
        new("Sit_drink_drink", EmojiType.Water),
        new("Sit_drink_coffee", EmojiType.Coffee),
        new("Sit_drink_cola", EmojiType.Cola),
        new("Sit_drink_cappuchino", EmojiType.Cola),
        new("Sit_drink_sparkling_water", EmojiType.Cola),
    ];

    /// <summary>
    /// Burger stands with four of the nine entries and the other emojis with one each, so an even
    /// pick over the array gives Burger 4 times in 9.
    /// </summary>
    public static readonly EmojiTypeAnimationPair[] EatingAnimationTriggers =
    [
        new("Sit_eat_sandwich", EmojiType.Sandwich),
        new("Sit_eat_nuts", EmojiType.Nuts),
        new("Sit_eat_pasta", EmojiType.Pasta),
        new("Sit_eat_croissant", EmojiType.Croissant),
        new("Sit_eat_complex_meal", EmojiType.ComplexMeal),
        new("Sit_eat_burger", EmojiType.Burger),
        new("Sit_eat_green_salad", EmojiType.Burger),
        new("Sit_eat_ice_cream", EmojiType.Burger),
        new("Sit_eat_salmon_steak", EmojiType.Burger),
    ];
}

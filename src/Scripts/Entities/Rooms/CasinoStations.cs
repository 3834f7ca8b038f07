/*
 * Gives each casino guest a numbered place at a station, walks it there, lets it play and frees
 * the place again. The base class owns that sequence and the set of taken numbers, while bar,
 * roulette and slot machine supply the places and the play itself. Bar and slot machine play
 * through Round, which runs an endless animation routine beside the timed processing and stops it
 * afterwards; roulette just waits for the processing. A caller should see HasRoom before it starts
 * Interact.
 */
namespace Quillmoor.Scripts;

using static CharacterAnimatorProperties;

/// <summary>Something in the casino with a few places. A guest has its place from the moment it sets out for it.</summary>
public abstract class CasinoStation : CabinDevice
{
    /// <summary>
    /// Holds indexes into Places, so the order of places must stay the same while guests are
    /// seated.
    /// </summary>
    private readonly HashSet<int> _taken = [];

    public bool HasRoom => _taken.Count < Places.Count;
    public bool HasInteractPassengers => _taken.Count > 0;

    /// <summary>Of the stage that is shown.</summary>
    protected abstract IReadOnlyList<Transform> Places { get; }

    public sealed override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        // The lowest free number wins: with 0 and 2 taken out of four, the guest gets 1.
        int number = Enumerable.Range(0, Places.Count).FirstOrDefault(place => !_taken.Contains(place));
        // Reserved before the first wait, so a guest who is still walking already counts in
        // HasRoom and the next one gets another number.
        _taken.Add(number);
        yield return Wait.For(context.AgentController.AlignToTransform(Places[number]));
        yield return Wait.For(context.AgentController.MoveToPositionWithoutRotation(Places[number].Position, 1)); // up, on a stool
        yield return Wait.For(Play(context));
        _taken.Remove(number);
    }

    protected abstract IEnumerator<Wait> Play(CharacterInteractableContext guest);

    /// <summary>One game, with something that goes on beside it and ends with it.</summary>
    protected IEnumerator<Wait> Round(CharacterInteractableContext guest, IEnumerator<Wait> meanwhile)
    {
        // The routines passed in loop without end, so the Stop below is what finishes them. The
        // guest must have an active state, since that state runs the routine.
        var cycle = guest.Character.ActiveState!.Run(meanwhile);
        yield return Process(guest, ProcessingTime);
        cycle?.Stop();
    }

    /// <summary>
    /// Also frees numbers whose routine was broken off before it came to its own Remove.
    /// </summary>
    public override void ResetInteractable() => _taken.Clear();
}

public sealed class BarCounterContainer : BaseFacilityContainer
{
    [Authored]
    public Transform[] Chairs { get; private set; } = [];
}

public sealed class BarCounterEntity : CasinoStation
{
    public override eUpgradeItem UpgradeItem => eUpgradeItem.BarCounter;
    protected override IReadOnlyList<Transform> Places => ((BarCounterContainer)BaseFacilityContainer!).Chairs;

    protected override IEnumerator<Wait> Play(CharacterInteractableContext guest)
    {
        // Drawn once per visit and kept as a pair, so the trigger that ends the drinking fits the
        // drink that was begun.
        var (drink, enough) =
            Game.Current.LookChance.Next(2) == 0
                ? (SitDrinkBarBeerTriggerHash, SitDrinkBarBeerOutTriggerHash)
                : (SitDrinkBarCocktailTriggerHash, SitDrinkBarCocktailOutTriggerHash);
        guest.Animator.Set(IsSitBoolHash, true);
        yield return Wait.For(Round(guest, Sip(guest, drink, enough)));
        // Sip may be stopped just after it has set this trigger. Cleared first, it can't start
        // another drink once the guest is told to finish.
        guest.Animator.ResetTrigger(drink);
        guest.Animator.SetTrigger(enough);
        guest.Animator.Set(IsSitBoolHash, false);
    }

    private static IEnumerator<Wait> Sip(CharacterInteractableContext guest, int drink, int enough)
    {
        while (true)
        {
            guest.Begin(drink, enough);
            // A new length is drawn for each sip, so guests at the same bar drift out of step.
            yield return Wait.Seconds(Game.Current.LookChance.Next(4f, 6f));
        }
    }
}

/// <summary>The seat that one stage of the roulette adds to those before.</summary>
public sealed class RouletteContainer : BaseFacilityContainer
{
    [Authored]
    public Transform Placeholder { get; private set; }
}

public sealed class RouletteEntity : CasinoStation
{
    [Authored]
    private Animator _rouletteAnimation;

    private Transform[] _seats = [];

    public override eUpgradeItem UpgradeItem => eUpgradeItem.Roulette;
    protected override IReadOnlyList<Transform> Places => _seats;

    public void ShowRouletteAnimation() => _rouletteAnimation.Play("Ball");

    /// <summary>
    /// Seats add up over the stages: level 2 takes stages 0 to 2 and gives three seats. Earlier
    /// stages come first, so an upgrade leaves the numbers of seated guests valid.
    /// </summary>
    protected override void InitFacilityContainers(int level) =>
        _seats = [.. Get<UpgradeHelper>()!.Upgrades.Take(level + 1).Select(stage => stage.Get<RouletteContainer>()!.Placeholder)];

    protected override IEnumerator<Wait> Play(CharacterInteractableContext guest)
    {
        guest.Animator.Set(IsSitBoolHash, true);
        yield return Process(guest, ProcessingTime);
        guest.Animator.Set(IsSitBoolHash, false);
    }
}

/// <summary>Lever, lamps and reels of one stage of a slot machine.</summary>
public sealed class SlotMachineContainer : BaseFacilityContainer
{
    [Authored]
    private Animator _slotAnimator,
        _slotLightAnimator;

    [Authored]
    private ModelRenderer _screenRenderer;

    public void SetPlaying(bool isPlaying)
    {
        // The lever has a trigger for the start alone; stopping changes just lamps and reels. A
        // screen without a ModelMotion is passed over.
        if (isPlaying)
            _slotAnimator.SetTrigger("moveTrigger");
        _slotLightAnimator.Play(isPlaying ? "Light" : "Idle");
        _screenRenderer.Get<ModelMotion>()?.Speed = isPlaying ? 1 : 0;
    }
}

public sealed class SlotMachineEntity : CasinoStation
{
    public override eUpgradeItem UpgradeItem => eUpgradeItem.SlotMachine;
    /// <summary>
    /// One place, hence one guest at a time. The list is built on first use and then kept, because
    /// HasRoom and Interact ask for it repeatedly.
    /// </summary>
    protected override IReadOnlyList<Transform> Places => field ??= [AlignPlaceholder];
    private SlotMachineContainer Stage => (SlotMachineContainer)BaseFacilityContainer!;

    protected override IEnumerator<Wait> Play(CharacterInteractableContext guest)
    {
        yield return Wait.For(Round(guest, Pull(guest)));
        // Round can stop Pull while the reels are turning, before Pull's own switch-off, so the
        // machine is stilled here once more.
        Stage.SetPlaying(false);
    }

    private IEnumerator<Wait> Pull(CharacterInteractableContext guest)
    {
        while (true)
        {
            guest.Animator.SetTrigger(InteractionTriggerHash);
            // Gives the guest's arm movement half a second's lead before the machine answers.
            yield return Wait.Seconds(0.5f);
            Stage.SetPlaying(true);
            yield return Wait.Seconds(Game.Current.LookChance.Next(3f, 6f));
            Stage.SetPlaying(false);
        }
    }

    public override void ResetInteractable()
    {
        base.ResetInteractable();
        Stage.SetPlaying(false);
    }
}

namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;

/// <summary>Shows how a character feels. Happiness is kept nowhere: it is these bubbles, and what others do about them.</summary>
public sealed class HappinessView : PoolViewBehaviour
{
    private const float DisplayTime = 3;

    [Inject]
    public EmojiFactory EmojiFactory { get; set; }

    public GameEvent<float> OnHappinessLost { get; } = new();
    public override Type ComponentBindType => typeof(HappinessView);

    public void IncreaseHappiness(int value) => Show(EmojiType.Happy, DisplayTime);

    public void DecreaseHappiness(int value)
    {
        Show(EmojiType.Mad, DisplayTime);
        OnHappinessLost.Raise(value);
    }

    /// <summary>In place of the bubble before, which would lie under it.</summary>
    private void Show(EmojiType mood, float seconds)
    {
        var state = ResolveComponent<Character>().CharacterState;
        state.EmojiView?.Hide();
        state.EmojiView = EmojiFactory.Create(new(Transform, mood, seconds));
    }
}

/// <summary>An unhappy child cries, and in its seat that annoys its neighbours.</summary>
public sealed class KidsCryController : PoolViewBehaviour
{
    private const int Annoyance = 10;

    /// <summary>The least loss of happiness that makes it cry.</summary>
    [Authored]
    private float _cryTrashHold = 1;

    /// <summary>Seconds until it can begin again.</summary>
    [Authored]
    private float _cryDelay = 5;

    private double _criesUntil;

    [Inject]
    public InteractablesManager InteractablesManager { get; set; }

    public bool IsCry => Time.Now < _criesUntil;
    public override Type ComponentBindType => typeof(KidsCryController);

    public override void PostAwake(PoolObject poolObject)
    {
        base.PostAwake(poolObject);
        ResolveComponent<HappinessView>().OnHappinessLost.Add(OnHappinessLost);
    }

    public override void OnDisposeObject(PoolObject poolObject) => _criesUntil = 0;

    private void OnHappinessLost(float amount)
    {
        if (amount >= _cryTrashHold && !IsCry)
            StartCry(ResolveComponent<Character>().Context);
    }

    private void StartCry(CharacterInteractableContext kid)
    {
        _criesUntil = Time.Now + _cryDelay;
        bool sits = kid.CharacterState.IsSit;
        kid.Animator.SetTrigger(sits ? CharacterAnimatorProperties.SitCryTriggerHash : CharacterAnimatorProperties.StandCryTriggerHash);
        if (!sits || kid.AgentController.InQueue || kid.ActiveSeat is not SeatEntity seat)
            return;
        foreach (var near in InteractablesManager.FindSeatsGroup(seat)?.NearestSeats ?? [])
            near.Character?.Context.HappinessView.DecreaseHappiness(Annoyance);
    }
}

/// <summary>Knows what waiting in a line would cost a character, and whom to tell.</summary>
public sealed class QueueHappinessDamage : PoolBehaviour
{
    [Authored]
    public int HappinessLost { get; private set; } = 40;

    public HappinessView? HappinessView { get; private set; }
    public NavMeshAgentController? AgentController { get; private set; }
    public override Type ComponentBindType => typeof(QueueHappinessDamage);

    public override void PostAwake(PoolObject poolObject)
    {
        base.PostAwake(poolObject);
        (HappinessView, AgentController) = (ResolveComponent<HappinessView>(), ResolveComponent<NavMeshAgentController>());
    }
}

/*
 * Defines a bank that takes in income, passes milestones, may run a countdown and can be bought.
 * Callers read its present state from the properties and follow changes through the events, as the
 * piggy bank button and popup do. The null version stands for a bank that is switched off: it is
 * not available, not full and not for sale, ignores income and purchases, and raises no event.
 */
namespace Core.Api.PiggyBank;

using static Core.Api.Injection.NullObject;

public interface IPiggyBank
{
    bool IsInitialized { get; }
    bool IsFeatureAvailable { get; }
    PiggyBankData PiggyBankBaseData { get; }
    bool IsPiggyBankFull { get; }
    bool CanPurchasePiggyBank { get; }
    byte CurrentMilestone { get; }
    ulong CurrentProgression { get; }
    TimeSpan CurrentCountdownTime { get; }
    event Action<bool> OnInitialized;
    event Action<bool> OnFeatureAvailable;
    event Action<string> OnPiggyBankInitialized;
    event Action<ulong> OnIncomeReceived;
    event Action<int> OnMilestoneCompleted;
    event Action OnPiggyBankFull;
    event Action OnCanPurchase;
    event Action<TimeSpan> OnCountdownTimeStarted;
    event Action<TimeSpan> OnCountdownTimeChanged;
    event Action<string> OnPiggyBankPurchased;
    void SetFeatureAvailable(bool available);
    PiggyBankItem GetPiggyBankItem(string id);
    PiggyBankItem GetCurrentPiggyBank();
    /// <summary>
    /// The overload depends on the argument: a literal 5 goes to this one, but an int variable does
    /// not convert to ulong implicitly and goes to the double one.
    /// </summary>
    void AddReceivedIncome(ulong amount);
    void AddReceivedIncome(double amount);
    /// <summary>
    /// Returns no outcome, so a caller learns of a purchase through OnPiggyBankPurchased.
    /// </summary>
    void TryPurchasePiggyBank();
    ulong GetRewardAmount();
}

public sealed class NullPiggyBank : IPiggyBank
{
    public bool IsInitialized => false;

    /// <summary>
    /// With this answer UpdateCurrentVisibility of the button view hides the button.
    /// </summary>
    public bool IsFeatureAvailable => false;

    /// <summary>
    /// A new object on each read, with an empty but non-null list of banks, so a loop over it
    /// simply ends.
    /// </summary>
    public PiggyBankData PiggyBankBaseData => Warn(this, new PiggyBankData());

    public bool IsPiggyBankFull => false;

    public bool CanPurchasePiggyBank => false;

    public byte CurrentMilestone => (byte)0;

    public ulong CurrentProgression => 0UL;

    /// <summary>
    /// The default is TimeSpan.Zero, at which the SetTimer methods of the views hide their timer
    /// panel.
    /// </summary>
    public TimeSpan CurrentCountdownTime => default;

    /// <summary>
    /// As with the other events here, the empty accessors let views subscribe and unsubscribe as
    /// usual while no handler is kept.
    /// </summary>
    public event Action<bool> OnInitialized
    {
        add { }
        remove { }
    }

    public event Action<bool> OnFeatureAvailable
    {
        add { }
        remove { }
    }

    public event Action<string> OnPiggyBankInitialized
    {
        add { }
        remove { }
    }

    public event Action<ulong> OnIncomeReceived
    {
        add { }
        remove { }
    }

    public event Action<int> OnMilestoneCompleted
    {
        add { }
        remove { }
    }

    public event Action OnPiggyBankFull
    {
        add { }
        remove { }
    }

    public event Action OnCanPurchase
    {
        add { }
        remove { }
    }

    public event Action<TimeSpan> OnCountdownTimeStarted
    {
        add { }
        remove { }
    }

    public event Action<TimeSpan> OnCountdownTimeChanged
    {
        add { }
        remove { }
    }

    public event Action<string> OnPiggyBankPurchased
    {
        add { }
        remove { }
    }

    public void SetFeatureAvailable(bool available) => Warn(this);

    /// <summary>
    /// Any id gives an item with no milestones and a countdown of 0, never a null; check Milestones
    /// before taking one by index.
    /// </summary>
    public PiggyBankItem GetPiggyBankItem(string id) => Warn(this, new PiggyBankItem());

    public PiggyBankItem GetCurrentPiggyBank() => Warn(this, new PiggyBankItem());

    public void AddReceivedIncome(ulong amount) => Warn(this);

    public void AddReceivedIncome(double amount) => Warn(this);

    public void TryPurchasePiggyBank() => Warn(this);

    public ulong GetRewardAmount() => 0;
}

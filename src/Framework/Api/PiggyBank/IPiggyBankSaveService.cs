/*
 * Defines how to read and clear the saved progress of a bank: its id, amount, milestone start and
 * availability.
 */
namespace Core.Api.PiggyBank.Saves;

using static Core.Api.Injection.NullObject;

public interface IPiggyBankSave
{
    bool IsFeatureAvailable { get; }
    string CurrentPiggyBankID { get; }
    ulong CurrentProgression { get; }
    DateTime StartMilestoneTime { get; }
}

public interface IPiggyBankSaveService
{
    bool IsAvailableClearSave { get; }
    bool TryGetSave(out IPiggyBankSave? save);
    void ClearSave();
}

public sealed class NullPiggyBankSaveService : IPiggyBankSaveService
{
    public bool IsAvailableClearSave => false;

    /// <summary>
    /// Sets the save to null along with false, so test the result before reading the save.
    /// </summary>
    public bool TryGetSave(out IPiggyBankSave? save)
    {
        save = default;
        return Warn(this, false);
    }

    public void ClearSave() => Warn(this);

    public void UpdateSave() => Warn(this);
}

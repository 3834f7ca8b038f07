namespace Assets.Quillmoor.Scripts.RemoteConfigs.AccountLevels;

public sealed class RemoteAccountLevels : ADataConfig<AccountLevelItem[]>;

/// <summary>The place of a row says which level it is about.</summary>
public sealed class AccountLevelItem : IRequiredRow
{
    public int AccountLevel;

    /// <summary>Cash for reaching it.</summary>
    public int? SC;

    object IRequiredRow.Subject => "level";
}

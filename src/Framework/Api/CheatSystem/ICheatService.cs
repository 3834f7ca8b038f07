namespace Core.Api.CheatSystem;

using static Core.Api.Injection.NullObject;
using Pages = Dictionary<CheatClassReference, List<CheatGroupReference>>;

/// <summary>Finds the classes marked as <see cref="CheatClass"/> and turns their methods into entries of the testers' menu.</summary>
public interface ICheatService
{
    event Action? OnShowOnStartChanged;
    event Action? OnCollapsedGroupsOnStartChanged;

    bool ShowOnStart { get; set; }
    bool CollapseGroupsOnStart { get; set; }
    Dictionary<CheatClassReference, List<CheatMethodReference>> CheatsRegister { get; }
    Pages CheatGroupsRegister { get; }
    List<CheatGroupReference> QuickAccessRegister { get; }

    /// <param name="contextKey">As in <see cref="CheatContext"/>; none: the classes without one.</param>
    /// <returns>What this call has added.</returns>
    Pages RegisterCheats(object? contextKey);

    /// <returns>What this call has removed.</returns>
    Pages UnregisterCheats(object? contextKey);
}

/// <summary>The testers' menu.</summary>
public interface IMainCheatView
{
    void DisplayCheats(Pages cheats, string? additionalText = null, CheatColorScheme? colorScheme = null);
    void HideCheats(Pages cheats);
}

public sealed class NullCheatService : ICheatService
{
    public event Action? OnShowOnStartChanged
    {
        add { }
        remove { }
    }
    public event Action? OnCollapsedGroupsOnStartChanged
    {
        add { }
        remove { }
    }

    public bool ShowOnStart { get; set; }
    public bool CollapseGroupsOnStart { get; set; }
    public Dictionary<CheatClassReference, List<CheatMethodReference>> CheatsRegister { get; } = [];
    public Pages CheatGroupsRegister { get; } = [];
    public List<CheatGroupReference> QuickAccessRegister { get; } = [];

    public Pages RegisterCheats(object? contextKey) => Warn(this, new Pages());

    public Pages UnregisterCheats(object? contextKey) => Warn(this, new Pages());
}

public sealed class NullCheatView : IMainCheatView
{
    public void DisplayCheats(Pages cheats, string? additionalText = null, CheatColorScheme? colorScheme = null) => Warn(this);

    public void HideCheats(Pages cheats) => Warn(this);
}

namespace Quillmoor.Scripts;

using global::Core.Api.CheatSystem;

/// <summary>Offers testers what the game's models have for them.</summary>
public sealed class InitializeGameCheatsCommand : Command
{
    [Inject]
    public ICheatService CheatService { get; set; }

    [Inject]
    public IMainCheatView CheatView { get; set; }

    public override void Execute() => CheatView.DisplayCheats(CheatService.RegisterCheats(CheatPages.GameplayContextKey));
}

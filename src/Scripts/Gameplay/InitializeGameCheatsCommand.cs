namespace Quillmoor.Scripts;

/// <summary>Offers testers what the game's models have for them.</summary>
public sealed class InitializeGameCheatsCommand : Command
{
    [Inject]
    public ICheatService CheatService { get; set; }

    [Inject]
    public IMainCheatView CheatView { get; set; }

    public override void Execute()
    {
        if (Game.Current.Options.HasCheats)
            CheatView.DisplayCheats(CheatService.RegisterCheats(CheatPages.GameplayContextKey));
    }
}

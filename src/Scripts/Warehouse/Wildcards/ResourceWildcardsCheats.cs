/*
 * Gives testers buttons that pass straight to ResourceWildcardsModel, whose save raises OnChanged,
 * so the HUD button and an open popup react at once.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "ResourceWildcards".</summary>
[CheatClass(Title), CheatContext(GameplayContextKey)]
public sealed class ResourceWildcardsCheats
{
    private const string Title = "ResourceWildcards";

    [Inject]
    public ResourceWildcardsModel ResourceWildcardsModel { get; set; }

    [CheatGroup(Title, Title), CheatMethod("ActivateTlo", "Force Activate VIP", Operation)]
    public void ForceActivate() => ResourceWildcardsModel.ForceActivate();

    /// <summary>
    /// Puts the whole record back to its defaults, where ResetTimer touches the countdown alone.
    /// </summary>
    [CheatGroup(Title, Title), CheatMethod("ClearSave", "ClearSave", Operation)]
    public void ClearSave() => ResourceWildcardsModel.ClearSave();

    [CheatGroup(Title, Title), CheatMethod("ResetTimer", "ResetTimer", Operation)]
    public void ResetTimer() => ResourceWildcardsModel.ResetTimer();
}

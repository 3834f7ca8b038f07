/*
 * Shows a narrator's portrait beside the line that MissionNarrativeModel returns.
 * StartInitialization stores the mission type and word that InitPage passes on, so it has to be
 * called first.
 */
namespace Quillmoor.Scripts;

/// <summary>A narrator, and her line about a mission.</summary>
public sealed class NarrativePageView : Component
{
    [Authored]
    private Portrait _characterImage;

    [Authored]
    private Label _dialog;

    private eMissionType _missionType;
    private string _insertionWord = "";

    [Inject]
    public MissionNarrativeModel MissionNarrativeModel { get; set; }

    public void StartInitialization(eMissionType missionType, string insertionWord) =>
        (_missionType, _insertionWord) = (missionType, insertionWord);

    public void InitPage(eNarrativeCharacterType character, eNarrativeCharacterExpressionsType expression, eWarehouseResourceType resource)
    {
        _characterImage.Model = Game
            .Current.Resources.Get<NarrativeCharactersConfig>(nameof(NarrativeCharactersConfig))!
            .GetCharacterSprite(character, expression);
        // While the mission is not over the model returns its kept line, so another expression
        // then changes the portrait but not the text.
        _dialog.Text = MissionNarrativeModel.GetNarrativeDialog(_missionType, resource, _insertionWord, expression);
    }

    public void NarrativePageState(bool isShown) => Object.IsActive = isShown;
}

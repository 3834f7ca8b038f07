/*
 * Holds the authored portraits of narrators and the localization keys of what they say. Texts are
 * found in steps: NarrativeDialogConfig picks the entry for the global type, that entry picks the
 * sub-type, and the container found there gives its lists or the line for an expression. A step
 * that finds nothing ends in null or an empty list. MissionNarrativeModel fills its pools from
 * here, and NarrativePageView takes the portrait.
 */
namespace Quillmoor.Scripts.Config;

public enum eNarrativeCharacterType
{
    NPC_1,
    NPC_2,
    NPC_3,
}

/// <summary>
/// Brief draws on MainDialogs and Words, of which there can be many; Succeeded and Expired have a
/// single line per sub-type.
/// </summary>
public enum eNarrativeCharacterExpressionsType
{
    Brief,
    Succeeded,
    Expired,
}

/// <summary>A kind of story, and within it a sub-kind.</summary>
public enum eNarrativeDialogType
{
    Type_0,
    Type_1,
    Type_2,
    Type_3,
    Type_4,
    Type_5,
}

/// <summary>
/// GetTextByType treats whatever is not Dialog as Word, so a value added here would return words.
/// </summary>
public enum eNarrativeTextType
{
    Dialog,
    Word,
}

/// <summary>Who tells the stories of missions, and with which face.</summary>
public sealed class NarrativeCharactersConfig : Asset
{
    [Authored]
    public List<NarrativeCharacterInfo> NarrativeCharacterInfo = [];

    /// <summary>People are models, which a portrait shows.</summary>
    public Model? GetCharacterSprite(eNarrativeCharacterType characterType, eNarrativeCharacterExpressionsType expression) =>
        NarrativeCharacterInfo
            .Find(c => c.NarrativeCharacterType == characterType && c.NarrativeCharacterExpressionsType == expression)
            ?.NarrativeSprite;
}

/// <summary>
/// One portrait for one pair of character and expression; if two entries share a pair, the first in
/// the list is shown.
/// </summary>
public sealed class NarrativeCharacterInfo
{
    [Authored]
    public eNarrativeCharacterType NarrativeCharacterType;

    [Authored]
    public eNarrativeCharacterExpressionsType NarrativeCharacterExpressionsType;

    [Authored]
    public Model NarrativeSprite;
}

/// <summary>The terms of all that narrators say.</summary>
public sealed class NarrativeDialogConfig : Asset
{
    [Authored]
    public List<NarrativeDialogInfo> NarrativeDialogInfos = [];

    /// <summary>
    /// Hands out the authored list itself, not a copy, so a caller that shuffles or removes terms
    /// must copy it first.
    /// </summary>
    public IReadOnlyList<string> GetTextByType(
        eNarrativeTextType textType,
        eNarrativeDialogType globalType,
        eNarrativeDialogType subType
    ) =>
        Find(globalType, subType) is not { } pool ? []
        : textType == eNarrativeTextType.Dialog ? pool.MainDialogs
        : pool.Words;

    /// <summary>
    /// Null when the type, the sub-type or the line is missing. Brief throws, but only once the
    /// container is found, because a missing one ends the chain earlier.
    /// </summary>
    public string? GetExpressionDialog(
        eNarrativeCharacterExpressionsType expression,
        eNarrativeDialogType globalType,
        eNarrativeDialogType subType
    ) => Find(globalType, subType)?.GetExpressionContainer(expression)?.Text;

    /// <summary>
    /// Only the first entry with the global type is searched; sub-types in a second entry of the
    /// same type would not be found.
    /// </summary>
    private NarrativeTypesContainer? Find(eNarrativeDialogType globalType, eNarrativeDialogType subType) =>
        NarrativeDialogInfos.Find(info => info.GlobalType == globalType)?.GetDialogs(subType);
}

public sealed class NarrativeDialogInfo
{
    [Authored]
    public eNarrativeDialogType GlobalType;

    [Authored]
    public List<NarrativeTypesContainer> NarrativeTypesContainer = [];

    public NarrativeTypesContainer? GetDialogs(eNarrativeDialogType subType) =>
        NarrativeTypesContainer.Find(pool => pool.Subtype == subType);
}

/// <summary>Lines with places for the mission's word and a filler word, and what is said at the end.</summary>
public sealed class NarrativeTypesContainer
{
    [Authored]
    public eNarrativeDialogType Subtype;

    [Authored]
    public List<string> MainDialogs = [];

    [Authored]
    public List<string> Words = [];

    [Authored]
    public List<NarrativeCharacterExpressionsContainer> NarrativeCharacterExpressionsContainer = [];

    /// <summary>
    /// Brief is refused because its texts are in MainDialogs, not in this list.
    /// </summary>
    public NarrativeCharacterExpressionsContainer? GetExpressionContainer(eNarrativeCharacterExpressionsType expression) =>
        expression == eNarrativeCharacterExpressionsType.Brief
            ? throw new ArgumentException("Please, select Succeeded or Expired type")
            : NarrativeCharacterExpressionsContainer.Find(line => line.NarrativeCharacterExpressionsType == expression);
}

public sealed class NarrativeCharacterExpressionsContainer
{
    [Authored]
    public eNarrativeCharacterExpressionsType NarrativeCharacterExpressionsType;

    [Authored]
    public string Text = "";
}

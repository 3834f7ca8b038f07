/*
 * Gives a kind of mission, paired with a resource, a saved pool of localization keys, and builds
 * from it the line a narrator says. GenerateDialogList fills the pool from NarrativeDialogConfig,
 * using a type pair such as GetDialogTypeUsingRules returns; GetNarrativeDialog then makes a line
 * and keeps it in the pool. SetMissionComplete releases that line, so the next request makes a new
 * one. Pools live in SaveModel, and a pool must be generated before a line is asked for.
 */
namespace Quillmoor.Scripts;

using static eNarrativeDialogType;
using Expression = eNarrativeCharacterExpressionsType;

/// <summary>All pools of lines that were begun.</summary>
public sealed class MissionNarrativeSaveData
{
    public const string SaveKeyConst = "MissionNarrativeSaveData";

    public List<MissionNarrativeSaveDataContainer> MissionNarrativeSaveDataContainer = [];
}

/// <summary>The lines for one kind of mission and of goods: terms that are still to come, and those that were used.</summary>
public sealed class MissionNarrativeSaveDataContainer
{
    /// <summary>
    /// Together with the resource below, this is the key that Find searches by.
    /// </summary>
    public eMissionType MissionType;
    public eWarehouseResourceType WarehouseResourceType;
    /// <summary>
    /// Finished text, already translated, whereas the lists below hold keys; a change of language
    /// shows with the next line that is made.
    /// </summary>
    public string? CurrentDialog;
    public bool IsMissionOver = true;
    public List<string> Dialogs = [];
    public List<string> Words = [];
    public List<string> UsedDialogs = [];
    public List<string> UsedWords = [];
    public string? SucceededDialog;
    public string? ExpiredDialog;
}

/// <summary>Tells missions as little stories. A mission keeps its line until it is over, and no line comes twice in a row.</summary>
public sealed class MissionNarrativeModel : ASavable<MissionNarrativeSaveData>, IModel
{
    private const int RESHUFFLE_LIMIT = 1;

    /// <summary>
    /// Null until Begin has run, and GenerateDialogList reads it.
    /// </summary>
    private NarrativeDialogConfig _config = null!;

    public override string SaveKey => MissionNarrativeSaveData.SaveKeyConst;

    [PostConstruct]
    private void Begin()
    {
        _config = Game.Current.Resources.Get<NarrativeDialogConfig>(nameof(NarrativeDialogConfig))!;
        InitializeSaves();
    }

    /// <summary>
    /// Metal gathered for the HQ gives (Type_3, Type_1), tools delivered to an airport give
    /// (Type_4, Type_2). Only those two missions look at the resource, so the others accept a value
    /// that SubTypeOf would reject.
    /// </summary>
    public static (eNarrativeDialogType Global, eNarrativeDialogType Sub) GetDialogTypeUsingRules(
        eMissionType mission,
        eWarehouseResourceType resource
    ) =>
        mission switch
        {
            eMissionType.CollectMoney => (Type_5, Type_0),
            eMissionType.MakeFlights => (Type_2, Type_1),
            eMissionType.MakeFlightsWithDestination => (Type_2, Type_0),
            eMissionType.BringPassengersFromAirport or eMissionType.SendPassengersToAirport => (Type_1, Type_0),
            eMissionType.GatherResourceToHQ => (Type_3, SubTypeOf(resource)),
            eMissionType.DeliverResourceToAirport => (Type_4, SubTypeOf(resource)),
            _ => throw new ArgumentException("Invalid mission type, please check this case"),
        };

    private static eNarrativeDialogType SubTypeOf(eWarehouseResourceType resource) =>
        resource switch
        {
            eWarehouseResourceType.Plastic => Type_0,
            eWarehouseResourceType.Metal => Type_1,
            eWarehouseResourceType.Tools => Type_2,
            eWarehouseResourceType.Electronics => Type_3,
            _ => throw new ArgumentException("Invalid resource type, please check this case"),
        };

    /// <summary>A pool that exists stays as it is.</summary>
    public void GenerateDialogList(
        eMissionType mission,
        eNarrativeDialogType globalType,
        eNarrativeDialogType subType,
        eWarehouseResourceType resource
    )
    {
        // Keeps one pool for a pair and protects its progress; changed tables therefore do not
        // reach a pool that was already made.
        if (Find(mission, resource) != null)
            return;
        SaveModel.MissionNarrativeSaveDataContainer.Add(
            new()
            {
                MissionType = mission,
                WarehouseResourceType = resource,
                Dialogs = Shuffled(_config.GetTextByType(eNarrativeTextType.Dialog, globalType, subType)),
                Words = Shuffled(_config.GetTextByType(eNarrativeTextType.Word, globalType, subType)),
                SucceededDialog = _config.GetExpressionDialog(Expression.Succeeded, globalType, subType),
                ExpiredDialog = _config.GetExpressionDialog(Expression.Expired, globalType, subType),
            }
        );
    }

    /// <summary>Empty without a pool.</summary>
    public string GetNarrativeDialog(eMissionType mission, eWarehouseResourceType resource, string insertionWord, Expression expression)
    {
        if (Find(mission, resource) is not { } pool)
            return "";
        // Until SetMissionComplete is called, the kept line comes back and the expression is
        // ignored. A mission must thus be set complete before its Succeeded or Expired line is
        // asked for, and again before the next Brief.
        if (pool.IsMissionOver)
            pool.CurrentDialog = expression switch
            {
                Expression.Succeeded => LocalizationModel.GetLocale(pool.SucceededDialog ?? ""),
                Expression.Expired => LocalizationModel.GetLocale(pool.ExpiredDialog ?? ""),
                _ => LocalizationModel.GetLocale(
                    Draw(pool.Dialogs, pool.UsedDialogs),
                    insertionWord,
                    LocalizationModel.GetLocale(Draw(pool.Words, pool.UsedWords))
                ),
            };
        pool.IsMissionOver = false;
        return pool.CurrentDialog ?? "";
    }

    public void SetMissionComplete(eMissionType mission, eWarehouseResourceType resource) => Find(mission, resource)?.IsMissionOver = true;

    private MissionNarrativeSaveDataContainer? Find(eMissionType mission, eWarehouseResourceType resource) =>
        SaveModel.MissionNarrativeSaveDataContainer.Find(pool => pool.MissionType == mission && pool.WarehouseResourceType == resource);

    /// <summary>
    /// Takes the first term and moves it to the used ones. When one term is left, the used ones are
    /// shuffled in behind it, so it comes before them and does not follow itself: with [C] left and
    /// [A, B] used, the list becomes [C, B, A] or [C, A, B], C is returned, and used then holds C
    /// alone. Without terms the result is empty.
    /// </summary>
    private static string Draw(List<string> terms, List<string> used)
    {
        if (terms.Count == RESHUFFLE_LIMIT)
        {
            terms.AddRange(Shuffled(used));
            used.Clear();
        }
        if (terms is not [var term, ..])
            return "";
        terms.RemoveAt(0);
        used.Add(term);
        return term;
    }

    private static List<string> Shuffled(IEnumerable<string> terms)
    {
        // A copy, since the terms may be the config's own list, or the used list that Draw clears
        // next.
        var list = terms.ToList();
        Game.Current.LookChance.Shuffle(list);
        return list;
    }
}

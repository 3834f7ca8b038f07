/*
 * Holds version marks and the level tables that belong to them. The marks rise from top to bottom,
 * but their names do not: BETA_1_1_RB stands between 2_6 and 2_7. Version compares number by
 * number, so 1.9 comes before 1.10, which a comparison as text would turn round.
 */
namespace Quillmoor.Scripts.Constants;

/// <summary>Versions at which saved games changed their form, and what the conversions of those days need.</summary>
public static class Migration
{
    /// <summary>
    /// A version of two numbers counts as lower than the same one with a third: 1.9 is less than
    /// 1.9.0.
    /// </summary>
    public static readonly Version BETA_2_1 = new(1, 9);
    public static readonly Version BETA_2_2 = new(1, 10);
    public static readonly Version BETA_2_3 = new(1, 11);
    public static readonly Version BETA_2_4 = new(1, 12);
    public static readonly Version BETA_2_5 = new(1, 13);
    public static readonly Version BETA_2_6 = new(1, 14);
    public static readonly Version BETA_1_1_RB = new(1, 15);
    public static readonly Version BETA_2_7 = new(1, 16);
    public static readonly Version BETA_2_8 = new(1, 17);
    public static readonly Version BETA_2_9 = new(1, 18);
    public static readonly Version BETA_2_10 = new(1, 19);
    public static readonly Version BETA_2_11 = new(1, 20);
    public const int WINNIPEG_ID = 10;
    public const int BETA_2_7_TLM_REQUIRED_LEVEL = 8;
    public static readonly IReadOnlyDictionary<int, int> BETA_2_7_GATES_REQUIRED_LEVELS = new Dictionary<int, int>
    {
        [0] = 1,
        [1] = 1,
        [2] = 6,
        [3] = 10,
        [4] = 12,
        [5] = 15,
    };
    /// <summary>
    /// Key 2 has no entry, and the indexer throws for a missing key, so look up with TryGetValue
    /// where any id may come.
    /// </summary>
    public static readonly IReadOnlyDictionary<int, int> BETA_2_7_AIRPORTS_REQUIRED_LEVELS = new Dictionary<int, int>
    {
        [0] = 15,
        [1] = 14,
        [3] = 7,
        [4] = 1,
        [5] = 8,
        [6] = 10,
        [7] = 9,
        [8] = 1,
        [9] = 5,
        [10] = 1,
        [11] = 12,
        [12] = 17,
    };
}

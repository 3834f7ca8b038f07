/*
 * Gives drawing code one place for its order numbers and shader names. Property numbers are looked
 * up when the class is first used, so they cannot be constants; the names must match the shaders
 * letter for letter.
 */
namespace Quillmoor.Scripts.Constants;

/// <summary>Drawing order, then numbers of material properties and names of their switches.</summary>
public static class ShadersConstants
{
    public const int SORT_ORDER_MINIPLANES = 6500;
    public const int QUEUE_DISSOLVE_TEXTURE = 2850;
    public const int QUEUE_DISSOLVE_ELSE = 2900;
    public static readonly int PROPERTY_DISSOLVE_PROGRESS = ShaderValues.Id("_DissolveProgress");
    public static readonly int PROPERTY_HIGHLIGHT_COLOR = ShaderValues.Id("_HighlightColor");
    public const string KEYWORD_TIMEOFDAY_ON = "_TIMEOFDAY_ON";
    public const string KEYWORD_INVERT_DISSOLVE_DIRECTION = "_INVERT_DISSOLVE_DIRECTION";
    public const string KEYWORD_DISSOLVE = "_DISSOLVE";
}

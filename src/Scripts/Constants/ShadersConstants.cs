namespace Quillmoor.Scripts.Constants;

/// <summary>Drawing order, then numbers of material properties and names of their switches.</summary>
public static class ShadersConstants
{
    public const int SORT_ORDER_MINIPLANES = 6500;
    public const int QUEUE_DISSOLVE_TEXTURE = 2850;
    public const int QUEUE_DISSOLVE_ELSE = 2900;
    public const int QUEUE_HIGHLIGHTED_ITEM = 3005;
    public static readonly int PROPERTY_DISSOLVE_PROGRESS = ShaderValues.Id("_DissolveProgress");
    public static readonly int PROPERTY_MAT_CAP_POWER = ShaderValues.Id("_MatCapPower");
    public static readonly int PROPERTY_MAT_CAP_BLEND = ShaderValues.Id("_MatCapBlend");
    public static readonly int PROPERTY_MAT_CAP_TEX = ShaderValues.Id("_MatCapTex");
    public static readonly int PROPERTY_MAINTEX = ShaderValues.Id("_MainTex");
    public static readonly int PROPERTY_MAINTEX_ST = ShaderValues.Id("_MainTex_ST");
    public static readonly int PROPERTY_HIGHLIGHT_COLOR = ShaderValues.Id("_HighlightColor");
    public static readonly int PROPERTY_PLANE_TEXTURE = ShaderValues.Id("_PlaneTexture");
    public static readonly int PROPERTY_PLANE_TEXTURE_ST = ShaderValues.Id("_PlaneTexture_ST");
    public static readonly int PROPERTY_PROGRESS = ShaderValues.Id("_Progress");
    public static readonly int PROPERTY_PROGRESS_HEIGHT = ShaderValues.Id("_ProgressHeight");
    public static readonly int PROPERTY_ZONE_SIZE = ShaderValues.Id("_ZoneSize");
    public static readonly int PROPERTY_PATTERN_SIZE = ShaderValues.Id("_PatternSize");
    public static readonly int PROPERTY_VIGNETTE_SIZE = ShaderValues.Id("_VignetteSize");
    public static readonly int PROPERTY_VIGNETTE_CONTRAST = ShaderValues.Id("_VignetteContrast");
    public static readonly int PROPERTY_ORIGIN = ShaderValues.Id("_Origin");
    public static readonly int PROPERTY_ZONE_CENTER = ShaderValues.Id("_ZoneCenter");
    public static readonly int PROPERTY_ALPHA_MOD = ShaderValues.Id("_AlphaModifier");
    public static readonly int PROPERTY_INVERSE_HIGHLIGHT_POWER = ShaderValues.Id("_IverseHighlightPower");
    public static readonly int PROPERTY_TEXEL_SIZE = ShaderValues.Id("_TSize");
    public static readonly int PROPERTY_TEXEL_X = ShaderValues.Id("_TexelX");
    public static readonly int PROPERTY_TEXEL_Y = ShaderValues.Id("_TexelY");
    public static readonly int PROPERTY_CENTER_POINT_PRIORITY = ShaderValues.Id("_CenterPointPriority");
    public static readonly int PROPERTY_TOTAL_SUMM_DELIMITER = ShaderValues.Id("_TotalSummDelimiter");
    public const string KEYWORD_TIMEOFDAY_ON = "_TIMEOFDAY_ON";
    public const string KEYWORD_INVERT_DISSOLVE_DIRECTION = "_INVERT_DISSOLVE_DIRECTION";
    public const string KEYWORD_DISSOLVE = "_DISSOLVE";
    public const string KEYWORD_INVERSE_HIGHLIGHT = "_INVERSE_HIGHLIGHT";
    public const string KEYWORD_MAT_CAP_MULTIPLY = "_MATCAPBLEND_MULTIPLY";
    public const string KEYWORD_MAT_CAP_ADDITIVE = "_MATCAPBLEND_ADDITIVE";
    public const string KEYWORD_MAT_CAP_OVERLAY = "_MATCAPBLEND_OVERLAY";
    public const string KEYWORD_MAT_CAP_SCREEN = "_MATCAPBLEND_SCREEN";
    public const string KEYWORD_MAT_CAP_DARKEN = "_MATCAPBLEND_DARKEN";
    public const string KEYWORD_DEV_PREVIEW_CENTER = "_DEV_PREVIEW_CENTER";
    public const string KEYWORD_DEV_PREVIEW_ZONE = "_DEV_PREVIEW_ZONE";
    public const string KEYWORD_MASK_ON = "_MASK_ON";
    public const string KEYWORD_MASK_ONLY = "_MASK_ONLY";
    public const string KEYWORD_HIGHLIGHT_ON = "_HIGHLIGHT_ON";
}

namespace Quillmoor.Scripts.Constants;

/// <summary>Drawing order, then names of material properties and switches, as the materials spell them.</summary>
public static class ShadersConstants
{
    public const int SORT_ORDER_MINIPLANES = 6500;
    public const int QUEUE_DISSOLVE_TEXTURE = 2850;
    public const int QUEUE_DISSOLVE_ELSE = 2900;
    public const int QUEUE_HIGHLIGHTED_ITEM = 3005;
    public const string PROPERTY_DISSOLVE_PROGRESS = "_DissolveProgress";
    public const string PROPERTY_MAT_CAP_POWER = "_MatCapPower";
    public const string PROPERTY_MAT_CAP_BLEND = "_MatCapBlend";
    public const string PROPERTY_MAT_CAP_TEX = "_MatCapTex";
    public const string PROPERTY_MAINTEX = "_MainTex";
    public const string PROPERTY_MAINTEX_ST = "_MainTex_ST";
    public const string PROPERTY_HIGHLIGHT_COLOR = "_HighlightColor";
    public const string PROPERTY_PLANE_TEXTURE = "_PlaneTexture";
    public const string PROPERTY_PLANE_TEXTURE_ST = "_PlaneTexture_ST";
    public const string PROPERTY_PROGRESS = "_Progress";
    public const string PROPERTY_PROGRESS_HEIGHT = "_ProgressHeight";
    public const string PROPERTY_ZONE_SIZE = "_ZoneSize";
    public const string PROPERTY_PATTERN_SIZE = "_PatternSize";
    public const string PROPERTY_VIGNETTE_SIZE = "_VignetteSize";
    public const string PROPERTY_VIGNETTE_CONTRAST = "_VignetteContrast";
    public const string PROPERTY_ORIGIN = "_Origin";
    public const string PROPERTY_ZONE_CENTER = "_ZoneCenter";
    public const string PROPERTY_ALPHA_MOD = "_AlphaModifier";
    public const string PROPERTY_INVERSE_HIGHLIGHT_POWER = "_IverseHighlightPower";
    public const string PROPERTY_TEXEL_SIZE = "_TSize";
    public const string PROPERTY_TEXEL_X = "_TexelX";
    public const string PROPERTY_TEXEL_Y = "_TexelY";
    public const string PROPERTY_CENTER_POINT_PRIORITY = "_CenterPointPriority";
    public const string PROPERTY_TOTAL_SUMM_DELIMITER = "_TotalSummDelimiter";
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

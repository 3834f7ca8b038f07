/*
 * Tells how earlier purchases are restored; an unset value is None.
 */
namespace Core.Api.TessalySDK.IAP.Enums;

public enum RestoreType
{
    None,
    Auto,
    Manual,
}

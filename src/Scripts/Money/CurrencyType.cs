namespace Quillmoor.Scripts;

using System.ComponentModel;
using Quillmoor.Scripts.Core;

public enum CurrencyType
{
    Null = 0,

    [Locale("Common/CURRENCY_SOFT"), Description("dollars"), LinkedType(eUIEffectType.FlyingRowDollars), TLEPriority(4)]
    Soft = 10,

    [Locale("Common/CURRENCY_HARD"), Description("gems"), LinkedType(eUIEffectType.FlyingRowGems), TLEPriority(1)]
    Hard = 11,

    [Locale("Common/CURRENCY_KEYS"), Description("keys"), LinkedType(eUIEffectType.FlyingRowKeys), TLEPriority(3)]
    Keys = 12,

    [Locale("Common/CURRENCY_TOKENS"), Description("tokens"), LinkedType(eUIEffectType.FlyingRowTokens), TLEPriority(2)]
    Token = 13,

    [Description("resource"), TLEPriority(5)]
    Resource = 14,

    RealDollar = 15,
}

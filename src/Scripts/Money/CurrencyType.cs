namespace Quillmoor.Scripts;

using System.ComponentModel;
using Quillmoor.Scripts.Core;

public enum CurrencyType
{
    Null = 0,

    [Description("dollars"), LinkedType(eUIEffectType.FlyingRowDollars), TLEPriority(4)]
    Soft = 10,

    [Description("gems"), LinkedType(eUIEffectType.FlyingRowGems), TLEPriority(1)]
    Hard = 11,

    [Description("keys"), LinkedType(eUIEffectType.FlyingRowKeys), TLEPriority(3)]
    Keys = 12,

    [Description("tokens"), LinkedType(eUIEffectType.FlyingRowTokens), TLEPriority(2)]
    Token = 13,

    [Description("resource"), TLEPriority(5)]
    Resource = 14,

    RealDollar = 15,
}

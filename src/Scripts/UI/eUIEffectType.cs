namespace Quillmoor.Scripts;

/// <summary>Money and rewards that burst, rise or fly to their counter.</summary>
public enum eUIEffectType
{
    MoneyExplosion = 0,
    MoneyValueInfo = 1,
    FlyingDollar = 2,
    FlyingRowDollars = 3,
    FlyingRowExperience = 4,
    FlyingRowKeys = 5,
    FlyingRowGems = 6,
    FlyingRowTokens = 7,
    FlyingRowPoints = 8,
    GemExplosion = 9,
    GemValueInfo = 10,
    TokenExplosion = 11,
    TokenValueInfo = 12,
    MaterialsElectric = 13,
    MaterialsPlastic = 14,
    MaterialsMetal = 15,
    MaterialsTool = 16,
}

namespace Quillmoor.Scripts;

using Engine.Tests;
using Pilot;

public sealed class BalanceCheckTests
{
    [Theory]
    [InlineData("GatesEnv", "\"BuildingTime\": 15,", "\"BuildTime\": 15,", "has no field \"BuildTime\"")]
    [InlineData("GatesEnv", "\"PurchaseType\": \"Purchased\"", "\"PurchaseType\": 2", "must be a name in quotes")]
    [InlineData("GatesEnv", "\"2, 4, 7\"", "[2, 4, 7]", "in one text")]
    [InlineData("GatesEnv", "\"Plastic\"", "\"Plastik\"", "did you mean \"Plastic\"")]
    [InlineData("GatesEnv", "\"DefaultDestinationID\": 8", "\"DefaultDestinationID\": 2", "Gate 0 names 2")]
    [InlineData("GatesEnv", "RatioDecrease", "LinearAbsolut", "always 1")]
    [InlineData("AirportsEnv", "LinearAbsolut", "RatioIncrease", "always 1")]
    [InlineData("AirportsUpgradeEnv", ", \"Time\": { \"Formula\": \"StaticA\" }", "", "Time is missing")]
    [InlineData("BuildersEnv", "\"HCCost\": 40,", "\"HCCost\": \"forty\",", "Cannot convert")]
    [InlineData("AirplanesLevelsEnv", "\"Airplane12\"", "\"Airplane13\"", "saves go by it")]
    [InlineData("Airplane1FacilitiesEnv", "\"GenerationRate\"", "\"ProcessingTime\"", "several parts")]
    [InlineData("Airplane1FacilitiesEnv", "\"WC\"", "\"Spa\"", "has no row for WC 0")]
    [InlineData("AirplanesBaseInfoEnv", "2.27", "2.5", "no longer follows")]
    [InlineData("LootBoxConfigEnv", "\"Airplane3\", ", "", "lacks Airplane3")]
    [InlineData("LootBoxSequencesEnv", "101, 102", "101, 999", "names 999")]
    [InlineData("LootBoxVariationsEnv", "\"Airplane14\"", "\"Airplane13\"", "enough cards for Airplane14")]
    [InlineData("FullMissionsListEnv", "\"Value\": \"Seats\"", "\"Value\": \"Sofas\"", "does not exist")]
    [InlineData("FullMissionsListEnv", "InPlane\", \"ParameterX\": 8,", "InPlane\", \"ParameterX\": 61,", "there are only 60")]
    [InlineData("FullMissionsListEnv", "Stars\", \"ParameterX\": 2,", "Stars\", \"ParameterX\": 11,", "there are only 10")]
    [InlineData("FullMissionsListEnv", "\"Value\": \"Airplane1\"", "\"Value\": \"Airplane2\"", "Airplane2 comes later")]
    [InlineData("FullMissionsListEnv", "\"Value\": \"8\"", "\"Value\": \"12\"", "airport 12 opens later")]
    [InlineData("MissionsSequencesEnv", "\"MinPlayerLevel\": 3,", "\"MinPlayerLevel\": 4,", "must begin at level 3")]
    [InlineData("LocalProducts", "\"amount\": 150", "\"amount\": 41", "other prices")]
    [InlineData("LocalProducts", "Shop/CASH_2", "Shop/CASH_9", "has no text")]
    [InlineData("LocalProducts", "'Id':'Goods1'", "'Id':'Goods2'", "has no picture")]
    [InlineData("LocalProducts", "\"Metal\"", "\"Gold\"", "not in LocalEntities")]
    public void A_fault_is_named(string key, string right, string wrong, string told)
    {
        using var test = new TestGame(start: Airline.Prepare);
        var faults = BalanceCheck.Run(name =>
            name == key ? BalanceCheck.BuiltInText(name)!.Replace(right, wrong) : BalanceCheck.BuiltInText(name)
        );
        Assert.Contains(faults, fault => fault.StartsWith(key) && fault.Contains(told));
    }
}

namespace Quillmoor.Scripts.RemoteConfigs;

public sealed class KeyTests
{
    [Fact]
    public void The_game_asks_for_its_keys_and_those_of_passenger_airplanes()
    {
        var keys = RemoteConfigsCommand.Keys().ToList();
        Assert.Equal((76, 76), (keys.Count, keys.Distinct().Count()));
        Assert.Equal(["Airplane14FacilitiesEnv", "Airplane14ScheduleEnv"], keys[^2..]);
        Assert.DoesNotContain(keys, key => key.StartsWith("Airplane100") || key == "ScheduleEnv");
    }
}

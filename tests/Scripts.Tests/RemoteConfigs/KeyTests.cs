namespace Quillmoor.Scripts.RemoteConfigs;

public sealed class KeyTests
{
    [Fact]
    public void The_game_asks_for_its_keys_and_those_of_passenger_airplanes()
    {
        var keys = RemoteConfigsCommand.Keys().ToList();
        var airliners = Enum.GetValues<eAirplaneType>().Where(type => type.GetPlaneClass() == eAirplaneClass.Passengers).ToList();
        Assert.Equal(keys.Distinct(), keys);
        Assert.Equal(48 + 2 * airliners.Count, keys.Count);
        Assert.Equal([$"{airliners[^1]}FacilitiesEnv", $"{airliners[^1]}ScheduleEnv"], keys[^2..]);
        Assert.DoesNotContain(keys, key => key.StartsWith("Airplane100") || key == "ScheduleEnv");
    }
}

namespace Quillmoor.Scripts.Config;

public enum eWeatherType
{
    Sunny = 0,
    Cloudy = 1,
    Storm = 2,
}

/// <summary>How often flights meet which weather.</summary>
public sealed class WeatherConfig : Asset
{
    [Authored]
    public eWeatherType DefaultWeather { get; private set; }

    [Authored]
    public int LevelToUnlockOtherTypes { get; private set; }

    /// <summary>What is missing to 100 has the default weather.</summary>
    [Authored]
    private Dictionary<eWeatherType, float> _weathersPercent = [];

    public eWeatherType GetRandomWeather(int currentPlayerLevel)
    {
        if (currentPlayerLevel < LevelToUnlockOtherTypes)
            return DefaultWeather;
        float draw = Game.Current.Chance.Next(100f);
        foreach (var (weather, percent) in _weathersPercent)
            if ((draw -= percent) <= 0)
                return weather;
        return DefaultWeather;
    }
}

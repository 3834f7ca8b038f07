using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pilot;

/// <summary>The source of the passenger airplanes' tables: one row for each of them, and one list of services.</summary>
internal sealed record Airliners(Service[] Services, Airliner[] Airplanes)
{
    private const string BaseInfoKey = "AirplanesBaseInfoEnv";

    internal static Airliners Load() =>
        JsonConvert.DeserializeObject<Airliners>(
            Game.Current.Resources.Get<string>("Airliners")!,
            new JsonSerializerSettings { MissingMemberHandling = MissingMemberHandling.Error }
        )!;

    /// <summary>The texts that follow from it, by key.</summary>
    internal IEnumerable<(string Key, string Text)> Tables()
    {
        var baseInfo = RemoteLoader.BuiltInText(BaseInfoKey)!;
        foreach (var airplane in Airplanes)
        {
            var facilities = new FacilityTable(airplane, Services);
            yield return ($"{airplane.Airplane}FacilitiesEnv", Text(facilities.Rows));
            yield return (
                $"{airplane.Airplane}ScheduleEnv",
                Text(airplane.Schedule.Select(point => new { Phase = $"{point.Key}", Duration = point.Value }))
            );
            baseInfo = Regex.Replace(
                baseInfo,
                $$"""(?<="{{airplane.Airplane}}"[^}]*"ExperienceRatio": )[\d.eE-]+""",
                Number(facilities.ExperienceRatio)
            );
        }
        yield return (BaseInfoKey, baseInfo);
    }

    /// <summary>A line for each row, and for each of its parts.</summary>
    private static string Text(IEnumerable<object> rows) =>
        $"[\n{string.Join(",\n", rows.Select(row => "  " + Text(JToken.FromObject(row))))}\n]\n";

    private static string Text(JToken token) =>
        token switch
        {
            JObject fields =>
                $"{{ {string.Join(", ", fields.Properties().Where(field => field.Value.Type != JTokenType.Null).Select(Text))} }}",
            JProperty { Name: nameof(FacilitiesData.FacilityItem) } parts =>
                $"\"{parts.Name}\": [{string.Join(",", parts.Value.Select(part => "\n    " + Text(part)))}\n  ]",
            JProperty field => $"\"{field.Name}\": {Text(field.Value)}",
            JArray list => $"[{string.Join(", ", list.Select(Text))}]",
            { Type: JTokenType.Float } => Number((double)token),
            _ => token.ToString(Formatting.None),
        };

    private static string Number(double value) => $"{(decimal)value}";
}

/// <param name="P">Its unit of price.</param>
/// <param name="G">What a seat earns at each rank.</param>
/// <param name="H">Its unit of income for services.</param>
/// <param name="Schedule">Seconds of each service, in their order.</param>
internal sealed record Airliner(
    eAirplaneType Airplane,
    double P,
    double G,
    double H,
    int Rows,
    int RowSeats,
    int RowsAtStart,
    Dictionary<eFacilityType, int> Schedule
)
{
    /// <summary>How often seats pay during a flight.</summary>
    public int Payouts { get; init; } = 4;

    /// <summary>How many passengers want something from a cart.</summary>
    public int CartGuests { get; init; } = 9;
    public int Restrooms { get; init; } = 1;
}

/// <param name="Price">In P.</param>
/// <param name="Worth">What a rank earns in a flight, in 4 H.</param>
/// <param name="Guests">Of a room, in a flight.</param>
/// <param name="StopSeconds">Of a cart, at one row.</param>
internal sealed record Service(
    eFacilityType Type,
    double Price,
    int Parts,
    int Ranks,
    double Worth,
    int Guests,
    int StopSeconds,
    int Crew,
    bool NeedsEnergy
);

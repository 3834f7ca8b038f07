namespace Assets.Quillmoor.Scripts;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>Reads one field of a remote record whatever form its value arrived in. What cannot be read is logged with
/// its place and leaves the field as the record's constructor set it, so that the rest of the record still counts.</summary>
public abstract class TolerantConverter<T> : JsonConverter
    where T : struct
{
    /// <summary>May fail in any way.</summary>
    protected abstract T Read(object value);

    protected virtual string Write(T value) => Convert.ToString(value, CultureInfo.InvariantCulture)!;

    public override bool CanConvert(Type objectType) => objectType == typeof(T);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.Value is not { } value)
        {
            reader.Skip(); // past a whole list or object
            return existingValue;
        }
        if (value is "")
            return existingValue;
        try
        {
            return Read(value);
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException or ArgumentException)
        {
            Log.Error($"Cannot convert [{reader.Path} = {value}], with type {value.GetType()} to {typeof(T)}");
            return existingValue;
        }
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(value is T known ? Write(known) : null);
}

public sealed class TryInt : TolerantConverter<int>
{
    protected override int Read(object value) => Convert.ToInt32(value, CultureInfo.InvariantCulture);
}

public sealed class TryLong : TolerantConverter<long>
{
    protected override long Read(object value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);
}

public sealed class TryFloat : TolerantConverter<float>
{
    protected override float Read(object value) => Convert.ToSingle(value, CultureInfo.InvariantCulture);
}

public sealed class TryDouble : TolerantConverter<double>
{
    protected override double Read(object value) => Convert.ToDouble(value, CultureInfo.InvariantCulture);
}

/// <summary>"24/12/2026-18:30:00"; the time may be shorter or missing, and the year may have two digits.</summary>
public sealed class TryDate : TolerantConverter<DateTime>
{
    protected override DateTime Read(object value)
    {
        var parts = Convert.ToString(value, CultureInfo.InvariantCulture)!.Split('-');
        int[] date = Numbers(parts[0], '/'),
            time = parts.Length > 1 && parts[1].Contains(':') ? Numbers(parts[1], ':') : [0];
        if (date.Length < 3)
            throw new FormatException();
        int year = date[2] > 1999 ? date[2] : date[2] + 2000;
        return new DateTime(year, date[1], date[0], time[0], time.ElementAtOrDefault(1), time.ElementAtOrDefault(2));
    }

    private static int[] Numbers(string text, char separator) =>
        text.Split(separator).Select(part => int.Parse(part, CultureInfo.InvariantCulture)).ToArray();

    protected override string Write(DateTime value) => value.ToString("dd/MM/yyyy-HH:mm:ss", CultureInfo.InvariantCulture);
}

/// <summary>Takes a text only: a value's name as it is spelled, or its number. Anything else is left aside silently.</summary>
public sealed class TryEnum<T> : JsonConverter
    where T : struct, Enum
{
    public override bool CanConvert(Type objectType) => objectType == typeof(T);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var text = reader.Value as string;
        reader.Skip();
        return Enum.TryParse<T>(text, out var value) ? value : existingValue;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => writer.WriteValue(value?.ToString());
}

/// <summary>Whole numbers written as one text, "1, 2, 3", or a single number. Pieces that are none are left out.</summary>
public sealed class TryIntArray : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(int[]) || objectType == typeof(List<int>);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var value = reader.Value;
        reader.Skip();
        var numbers = new List<int>();
        foreach (var piece in Convert.ToString(value, CultureInfo.InvariantCulture)?.Split(',') ?? [])
            if (int.TryParse(piece, CultureInfo.InvariantCulture, out int number))
                numbers.Add(number);
        if (value is not string && numbers.Count == 0)
            return existingValue;
        return objectType.IsArray ? numbers.ToArray() : numbers;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(value is IEnumerable<int> numbers ? string.Join(", ", numbers) : null);
}

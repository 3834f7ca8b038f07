using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>Small things to remember by name. They write themselves soon after a change, and at pause and quit.</summary>
public sealed class Settings
{
    private const string File = "settings.json";

    /// <summary>Real seconds from a change to its writing, so that many changes are written once.</summary>
    private const double Patience = 1;

    private readonly DataFolder _data;
    private readonly Clock _clock;
    private readonly Dictionary<string, string> _values;
    private double _due = double.PositiveInfinity;

    internal Settings(DataFolder data, Clock clock)
    {
        (_data, _clock) = (data, clock);
        _values = Read();
    }

    private Dictionary<string, string> Read()
    {
        try
        {
            return JsonSerializer.Deserialize(_data.ReadText(File) ?? "{}", KnownJson.Default.Values) ?? [];
        }
        catch (JsonException e)
        {
            Log.Warning($"The settings are damaged and start afresh: {e.Message}");
            return [];
        }
    }

    public bool Has(string key) => _values.ContainsKey(key);

    /// <summary>The default stands in for what is missing or no whole number.</summary>
    public int GetInt(string key, int orElse = 0) =>
        int.TryParse(_values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out int value) ? value : orElse;

    public float GetFloat(string key, float orElse = 0) =>
        float.TryParse(_values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out float value) ? value : orElse;

    public string GetText(string key, string orElse = "") => _values.GetValueOrDefault(key) ?? orElse;

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, string value)
    {
        if (_values.TryGetValue(key, out var old) && old == value)
            return;
        _values[key] = value;
        Changed();
    }

    public void Delete(string key)
    {
        if (_values.Remove(key))
            Changed();
    }

    public void DeleteAll()
    {
        _values.Clear();
        Changed();
    }

    private void Changed() => _due = Math.Min(_due, _clock.RealTime + Patience);

    /// <summary>Writes now what has changed.</summary>
    public void Flush()
    {
        if (double.IsInfinity(_due))
            return;
        _due = double.PositiveInfinity;
        _data.Hurry();
        _data.Write(File, Text());
    }

    /// <summary>Writes what has changed a while ago, as one with the records that this frame keeps or has gathered: a setting may
    /// say that something has been done of which only they know.</summary>
    internal void Advance()
    {
        if (_clock.RealTime < _due)
            return;
        _due = double.PositiveInfinity;
        _ = DataFolder.Watch(File, _data.StoreAtFrameEnd(File, () => Encoding.UTF8.GetBytes(Text())));
    }

    private string Text() => JsonSerializer.Serialize(_values, KnownJson.Default.Values);
}

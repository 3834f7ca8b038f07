using System.Numerics;

namespace Engine;

/// <summary>Numbers, colours, vectors, pictures and switches by name, as materials have them.</summary>
public class ShaderValues : Asset
{
    private static readonly Dictionary<string, int> Ids = [];

    private readonly List<(int Id, Vector4 Value)> _numbers = [];
    private readonly List<(int Id, Picture? Value)> _pictures = [];
    private readonly List<string> _switches = [];

    /// <summary>The number that stands for a name in this run of the program; asking by it is quicker.</summary>
    public static new int Id(string name)
    {
        lock (Ids)
            return Ids.TryGetValue(name, out int id) ? id : Ids[name] = Ids.Count + 1;
    }

    /// <summary>What is on, such as "_HIGHLIGHT".</summary>
    public IReadOnlyList<string> Switches => _switches;

    public bool Has(int id) => PlaceOf(id) >= 0;

    /// <summary>0 when nobody has set it.</summary>
    public float Number(int id) => Vector(id).X;

    public Vector4 Vector(int id) => PlaceOf(id) is var at and >= 0 ? _numbers[at].Value : default;

    public Color Color(int id)
    {
        var v = Vector(id);
        return new(v.X, v.Y, v.Z, v.W);
    }

    public Picture? Picture(int id) => _pictures.Find(v => v.Id == id).Value;

    public void Set(int id, float value) => Set(id, new Vector4(value, 0, 0, 0));

    public void Set(int id, Color value) => Set(id, new Vector4(value.R, value.G, value.B, value.A));

    public void Set(int id, Vector3 value) => Set(id, new Vector4(value, 0));

    public void Set(int id, Vector4 value)
    {
        int at = PlaceOf(id);
        if (at >= 0 && _numbers[at].Value == value)
            return;
        if (at >= 0)
            _numbers[at] = (id, value);
        else
            _numbers.Add((id, value));
        Changed();
    }

    public void Set(int id, Picture? value)
    {
        _pictures.RemoveAll(v => v.Id == id);
        _pictures.Add((id, value));
        Changed();
    }

    private int PlaceOf(int id)
    {
        for (int i = 0; i < _numbers.Count; i++)
            if (_numbers[i].Id == id)
                return i;
        return -1;
    }

    public bool IsOn(string name) => _switches.Contains(name);

    public void Switch(string name, bool on)
    {
        if (on == IsOn(name))
            return;
        if (on)
            _switches.Add(name);
        else
            _switches.Remove(name);
        Changed();
    }

    /// <summary>Everything is as in the other; what only this one had is gone.</summary>
    protected void TakeAll(ShaderValues other)
    {
        _numbers.Clear();
        _numbers.AddRange(other._numbers);
        _pictures.Clear();
        _pictures.AddRange(other._pictures);
        TakeSwitches(other);
    }

    /// <summary>Exactly what is on in the other is on here.</summary>
    public void TakeSwitches(ShaderValues other)
    {
        _switches.Clear();
        _switches.AddRange(other._switches);
        Changed();
    }

    protected virtual void Changed() { }
}

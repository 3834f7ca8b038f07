using System.Numerics;

namespace Engine;

public enum AirplaneEngine
{
    NosePropeller,
    WingPropeller,
    WingJet,
    TailJet,
}

/// <summary>Where the copy's colours go: A is the body, B the main colour, C the accent.</summary>
public enum LiveryPattern
{
    /// <summary>A white airplane with a coloured tail.</summary>
    Tail,

    /// <summary>Coloured from above, white from the windows down.</summary>
    Crown,
}

/// <summary>The measures of an airplane in metres. Toy proportions: about five diameters long, big fin, thick short
/// wings, fat engines. Its rotors turn and its legs fold.</summary>
public sealed class AirplaneModel : Model
{
    [Authored]
    public float Length = 17.6f;

    /// <summary>Of the hull.</summary>
    [Authored]
    public float Radius = 1.7f;

    [Authored]
    public float Span = 18;

    /// <summary>How deep the wing is where it meets the hull.</summary>
    [Authored]
    public float Chord = 4.1f;

    /// <summary>How far the wing runs back for each metre of its half.</summary>
    [Authored]
    public float Sweep = 0.42f;

    [Authored]
    public AirplaneEngine Engine = AirplaneEngine.WingJet;

    [Authored]
    public int Engines = 2;

    [Authored]
    public float EngineRadius = 0.9f;

    [Authored]
    public bool HasHighWing;

    [Authored]
    public bool HasHighTail;

    [Authored]
    public bool HasUpperDeck;

    /// <summary>Has two windows behind the cockpit and no more.</summary>
    [Authored]
    public bool IsFreighter;

    [Authored]
    public LiveryPattern Livery;

    public float Nose => Length / 2;
    public float Back => -Length / 2;

    /// <summary>Height of the hull's axis over the ground.</summary>
    public float Axis => Belly + Radius;

    private float Belly =>
        Radius * (HasHighWing ? 0.42f : 0.50f) + (Engine == AirplaneEngine.WingJet && !HasHighWing ? EngineRadius * 0.75f : 0);

    /// <summary>Where the root of the wing's leading edge meets the middle, seen from the axis.</summary>
    public Vector3 WingRoot => new(0, HasHighWing ? 0.80f * Radius : -0.52f * Radius, Length * 0.04f + Chord * 0.35f);

    /// <summary>Metres that the wing climbs for each metre of its half.</summary>
    public float WingRise => HasHighWing ? 0.01f : 0.11f;

    /// <summary>Middle of the sill of the front door, which is on the airplane's left.</summary>
    public Vector3 Door => new(-0.96f * Radius, Axis - 0.40f * Radius, Nose - 2.35f * Radius);

    /// <summary>Half width, half height and middle of the hull at a place along it.</summary>
    internal (float Wide, float High, float Y) Section(float z)
    {
        float nose = 1.75f * Radius,
            tail = 3.1f * Radius,
            fromNose = Nose - z,
            fromTail = z - Back;
        float share = 1,
            y = 0;
        if (fromNose < nose)
        {
            float u = 1 - fromNose / nose;
            share = MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(u, 2.3f)));
            y = -(1 - share) * 0.16f * Radius;
        }
        else if (fromTail < tail)
        {
            share = 0.16f + 0.84f * MathF.Sin(fromTail / tail * MathF.PI / 2);
            y = (1 - share) * 0.62f * Radius;
        }
        float hump = HasUpperDeck ? 0.16f * Swing((z + Length * 0.12f) / (Length * 0.16f)) : 0;
        return (Radius * share, Radius * share * (1 + hump * 0.5f), y + Radius * share * hump * 0.5f);
    }

    /// <summary>From 0 to 1 with a soft start and end.</summary>
    internal static float Swing(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }

    private protected override ModelPart Build(Sculptor sculptor)
    {
        var parts = Array.ConvertAll(Enum.GetValues<AirplanePart>(), part => Build(sculptor, part));
        return new(Name, new Shape().Add(Array.ConvertAll(parts, p => Shape.Of(p.Mesh))).Bake(Name))
        {
            Parts = parts.SelectMany(p => p.Parts).ToArray(),
        };
    }

    /// <summary>One part alone, where it belongs on the whole airplane.</summary>
    internal ModelPart Build(Sculptor sculptor, AirplanePart part)
    {
        var axis = new Vector3(0, Axis, 0);
        var body = part switch
        {
            AirplanePart.Fuselage => AirplaneHull.Build(sculptor, this),
            AirplanePart.Wings => AirplaneWings.Build(sculptor, this),
            AirplanePart.Tail => AirplaneWings.BuildTail(sculptor, this),
            AirplanePart.Turbines => AirplaneEngines.Build(sculptor, this),
            _ => new Shape(),
        };
        IEnumerable<ModelPart> joints = part switch
        {
            AirplanePart.Turbines => Rotors(sculptor, axis),
            AirplanePart.Chassis => Legs(sculptor, axis),
            _ => [],
        };
        return new(part.ToString(), body.Move(axis).Bake($"{Name} {part}")) { Parts = joints.ToArray() };
    }

    private IEnumerable<ModelPart> Rotors(Sculptor sculptor, Vector3 axis)
    {
        var rotor = AirplaneEngines.Rotor(sculptor, this).Bake($"{Name} rotor");
        return AirplaneEngines
            .Hubs(this)
            .Select((hub, i) => new ModelPart($"Rotor{i + 1}", rotor) { At = hub + axis, Spin = new(0, 0, 1100) });
    }

    private IEnumerable<ModelPart> Legs(Sculptor sculptor, Vector3 axis)
    {
        var nose = AirplaneGear.Build(sculptor, this, isNose: true).Bake($"{Name} nose leg");
        var main = AirplaneGear.Build(sculptor, this, isNose: false).Bake($"{Name} leg");
        return AirplaneGear
            .Legs(this)
            .Select(leg => new ModelPart(leg.Name, leg.Name == "NoseGear" ? nose : main) { At = leg.At + axis, Fold = leg.Fold });
    }
}

public enum AirplanePart
{
    Fuselage,
    Wings,
    Tail,
    Turbines,
    Chassis,
}

/// <summary>One part of an airplane alone, to be put together with parts of its relatives that have the same hull.</summary>
internal sealed class AirplanePartModel : Model
{
    [Authored]
    private AirplaneModel _plane = null!;

    [Authored]
    private AirplanePart _part;

    private protected override ModelPart Build(Sculptor sculptor) => _plane.Build(sculptor, _part);
}

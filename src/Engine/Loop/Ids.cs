namespace Engine;

/// <summary>Names that no other game and no other start may have, whatever its seed. No rule may depend on them.</summary>
public static class Ids
{
#pragma warning disable RS0030 // the one place that draws without a seed
    public static Guid New() => Guid.NewGuid();
#pragma warning restore RS0030
}

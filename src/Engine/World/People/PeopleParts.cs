namespace Engine;

/// <summary>The parts that all people share.</summary>
public sealed class PeopleParts : Asset
{
    [Authored]
    internal Model Head = null!,
        Beard = null!,
        Sleeve = null!,
        BareArm = null!,
        Thigh = null!,
        Shin = null!,
        Backpack = null!,
        Trolley = null!;
}

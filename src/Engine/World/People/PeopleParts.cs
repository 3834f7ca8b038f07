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

    /// <summary>Throw the shadows of people who are small in the picture, whatever they wear.</summary>
    [Authored]
    internal Model RoughHead = null!,
        RoughTrunk = null!,
        RoughArm = null!,
        RoughLeg = null!;

    internal static PeopleParts Shared =>
        Game.Current.Resources.Get<PeopleParts>("People/Everybody")
        ?? throw new FileNotFoundException("There are no people without content/models/People/Everybody.xml.");

    internal IEnumerable<Model> All =>
        [Head, Beard, Sleeve, BareArm, Thigh, Shin, Backpack, Trolley, RoughHead, RoughTrunk, RoughArm, RoughLeg];
}

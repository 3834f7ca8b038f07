/*
 * Draws random people from authored lists. Dress picks a style by weight and a complexion evenly
 * from its list, then rolls the other traits from the same Chance. A Person without a look of its
 * own calls it on waking. Models covers whatever any draw could need, while AllOf covers one
 * finished look.
 */
namespace Engine;

/// <summary>What people on the street may look like.</summary>
public sealed class Wardrobe : Asset
{
    internal sealed class Style
    {
        /// <summary>
        /// Weight against the sum of all shares; a style with 0 is never picked.
        /// </summary>
        [Authored]
        internal int Share = 1;

        [Authored]
        internal Model[] Bodies = [],
            Hair = [],
            Hats = [];

        /// <summary>Legs below a dress are bare.</summary>
        [Authored]
        internal bool HasBareLegs;
    }

    /// <summary>
    /// Skin and hair colours are drawn from the same entry, so only authored pairings appear.
    /// </summary>
    internal sealed class Complexion
    {
        [Authored]
        internal Color[] Skins = [],
            Hairs = [];
    }

    [Authored]
    private Style[] _styles = [];

    [Authored]
    private Complexion[] _complexions = [];

    [Authored]
    private Color[] _cloths = [],
        _trousers = [],
        _shoes = [];

    /// <summary>One in so many wears a hat, is a child, has a trolley, has a backpack.</summary>
    [Authored]
    private int _hatEvery = 3,
        _childEvery = 7,
        _trolleyEvery = 3,
        _packEvery = 3;

    /// <summary>All that anybody may wear.</summary>
    internal IEnumerable<Model> Models => _styles.SelectMany(s => s.Bodies.Concat(s.Hair).Concat(s.Hats)).Concat(PeopleParts.Shared.All);

    /// <summary>
    /// Includes the shared parts even if this look hides them, such as the trolley.
    /// </summary>
    internal static IEnumerable<Model> AllOf(PersonLook look) =>
        PeopleParts.Shared.All.Append(look.Body).Concat(look.Top == null ? [] : [look.Top]);

    /// <summary>Somebody new.</summary>
    /// <param name="hasLuggage">May bring a trolley or a backpack.</param>
    public PersonLook Dress(Chance chance, bool hasLuggage = true)
    {
        var style = Pick(chance);
        var complexion = chance.Of(_complexions);
        var skin = chance.Of(complexion.Skins);
        // A style without hats skips the roll and takes its top from Hair.
        bool hasHat = style.Hats.Length > 0 && chance.Next(_hatEvery) == 0,
            isChild = chance.Next(_childEvery) == 0;
        // A child's 0.72 lies below the 0.8 at which PersonLook gives a larger head; it may get a
        // backpack but no trolley.
        return new()
        {
            Body = chance.Of(style.Bodies),
            Top = chance.Of(hasHat ? style.Hats : style.Hair),
            HasHat = hasHat,
            Cloth = chance.Of(_cloths),
            Accent = chance.Of(_cloths),
            Trousers = style.HasBareLegs ? skin : chance.Of(_trousers),
            Shoes = chance.Of(_shoes),
            Skin = skin,
            Hair = chance.Of(complexion.Hairs),
            Size = isChild ? 0.72f : chance.Next(0.96f, 1.06f),
            HasBareArms = chance.Next(2) == 0,
            HasTrolley = hasLuggage && !isChild && chance.Next(_trolleyEvery) == 0,
            HasBackpack = hasLuggage && chance.Next(_packEvery) == 0,
        };
    }

    private Style Pick(Chance chance)
    {
        int n = chance.Next(_styles.Sum(s => s.Share));
        // Subtracts shares in list order until n drops below 0. With shares 2, 1, 3 and n = 2: 0,
        // then -1, so the second style.
        return _styles.First(s => (n -= s.Share) < 0);
    }
}

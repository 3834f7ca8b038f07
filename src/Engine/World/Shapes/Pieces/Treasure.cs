/*
 * Stacks coins of two alternating colours into piles on a centred grid; Build moves each coin that
 * Coin turns on the lathe to its pile and height, with a small sideways shift.
 */
using System.Numerics;

namespace Engine.Shapes;

/// <summary>Piles of coins, three to a row.</summary>
internal sealed class Treasure : Piece
{
    /// <summary>Coins in each pile.</summary>
    [Authored]
    private int[] _piles = [3];

    /// <summary>From one pile to the next.</summary>
    [Authored]
    private Vector2 _step = Vector2.One;

    private protected override Shape Build(Sculptor sculptor)
    {
        var treasure = new Shape();
        // Fed from the piles alone, of which there must be at least one: [3] gives 1 * 10 + 3 =
        // 13.
        var chance = new Chance(_piles.Length * 10 + _piles[0]);
        // Half the last column and row, to centre the grid. Five piles give (2, 1) / 2 = (1, 0.5),
        // so pile 4 in cell (1, 1) lands at (0, 0.5) steps.
        var middle = new Vector2(Math.Min(_piles.Length, 3) - 1, (_piles.Length - 1) / 3) / 2;
        for (int pile = 0; pile < _piles.Length; pile++)
        {
            var at = (new Vector2(pile % 3, pile / 3) - middle) * _step;
            for (int i = 0; i < _piles[pile]; i++)
                treasure.Add(
                    Coin(sculptor, i % 2 == 0 ? "#FFD04A shine 0.7" : "#FFC02E shine 0.7")
                        .Move(at.X + chance.Next(-0.03f, 0.03f), i * 0.16f, at.Y + chance.Next(-0.03f, 0.03f))
                );
        }
        return treasure;
    }

    private static Shape Coin(Sculptor sculptor, Paint paint) =>
        sculptor.Lathe(
            paint,
            16,
            (0, 0),
            (0.40f, 0),
            (0.44f, 0.03f),
            (0.44f, 0.12f),
            (0.40f, 0.15f),
            (0.33f, 0.15f),
            (0.31f, 0.12f),
            (0, 0.12f)
        );
}

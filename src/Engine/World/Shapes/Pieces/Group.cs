using System.Numerics;

namespace Engine.Shapes;

/// <summary>Several pieces that are moved and painted together.</summary>
internal class Group : Piece
{
    [Authored]
    private protected Piece[] Shapes = [];

    private protected override Shape Build(Sculptor sculptor) => new Shape().Add(Array.ConvertAll(Shapes, piece => piece.Make(sculptor)));
}

/// <summary>Its pieces again and again: in rows, in layers or around the y axis. Chance makes the copies differ a
/// little; the same seed always gives the same ones.</summary>
internal sealed class Repeat : Group
{
    /// <summary>How many side by side, above each other and behind each other.</summary>
    [Authored]
    private Vector3 _count = Vector3.One;

    /// <summary>From one to the next; the whole is centred on x and z.</summary>
    [Authored]
    private Vector3 _step;

    /// <summary>Each is turned by so much more about the origin.</summary>
    [Authored]
    private Vector3 _turnStep;

    /// <summary>Of the full number, so many are there: the first ones.</summary>
    [Authored]
    private int _most = int.MaxValue;

    /// <summary>Each place gets only one of the pieces, by chance.</summary>
    [Authored]
    private bool _pick;

    [Authored]
    private int _seed = 1;

    /// <summary>How far each may stand beside its place.</summary>
    [Authored]
    private Vector3 _stray;

    [Authored]
    private float _strayTurn;

    /// <summary>How much each may be lighter or darker.</summary>
    [Authored]
    private float _strayShade;

    private protected override Shape Build(Sculptor sculptor)
    {
        var kinds = _pick ? Array.ConvertAll(Shapes, s => s.Make(sculptor)) : [base.Build(sculptor)];
        var all = new List<Shape>();
        var chance = new Chance(_seed);
        int n = 0;
        for (int y = 0; y < _count.Y; y++)
        for (int z = 0; z < _count.Z; z++)
        for (int x = 0; x < _count.X && n < _most; x++, n++)
            all.Add(
                Vary(chance.Of(kinds).Copy(), chance)
                    .Turn(_turnStep * n)
                    .Move(_step * new Vector3(x - (_count.X - 1) / 2, y, z - (_count.Z - 1) / 2))
            );
        return new Shape().Add([.. all]);
    }

    private Shape Vary(Shape copy, Chance chance)
    {
        if (_strayShade > 0)
        {
            float shade = 1 + chance.Next(-_strayShade, _strayShade);
            copy.Edit(c => c with { Light = c.Light * shade });
        }
        if (_strayTurn > 0)
            copy.TurnY(chance.Next(-_strayTurn, _strayTurn));
        return _stray == default ? copy : copy.Move(_stray * new Vector3(chance.Next(-1, 1f), chance.Next(-1, 1f), chance.Next(-1, 1f)));
    }
}

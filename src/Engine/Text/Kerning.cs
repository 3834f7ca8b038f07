/*
 * Copies the font's pair kerning into dictionaries and arrays when constructed, so that Between
 * needs no more reading of the file. Tables of format 1 are merged into one dictionary of pairs,
 * while the others become Classes objects, kept in the font's order. Values tells both readers
 * where the left glyph's width change lies in a record; other adjustments are skipped over. A font
 * without a "kern" feature in its GPOS table gives 0 for every pair.
 */
using System.Numerics;

namespace Engine;

/// <summary>By how much pairs of glyphs move together: single pairs first, then whole classes ("A-like before V-like").</summary>
internal sealed class Kerning
{
    /// <summary>
    /// The left glyph is in the upper 16 bits of the key, the right one in the lower: 3 and 5 give
    /// 3 * 65536 + 5 = 196613.
    /// </summary>
    private readonly Dictionary<int, short> _pairs = [];
    private readonly List<Classes> _classes = [];

    internal Kerning(FontFile font)
    {
        foreach (var (type, at) in font.Lookups("GPOS", "kern"))
        {
            if (type != 2) // pairs
                throw new InvalidDataException($"The font's kerning is stored in a way that is not read here (lookup type {type}).");
            if (font.U16(at) == 1)
                ReadPairs(font, at);
            else
                _classes.Add(new(font, at));
        }
    }

    /// <summary>Font units, mostly below 0.</summary>
    internal int Between(ushort left, ushort right)
    {
        // A stored 0 counts as an answer too, so a single pair can be exempt from what its classes
        // say.
        if (_pairs.TryGetValue(left << 16 | right, out short pair))
            return pair;
        // The first table that covers the left glyph decides, even with 0; later ones are not
        // asked.
        foreach (var table in _classes)
            if (table.TryGet(left, right, out int units))
                return units;
        return 0;
    }

    private void ReadPairs(FontFile font, int at)
    {
        var (first, size) = Values(font, at);
        foreach (var (left, place) in font.Coverage(at + font.U16(at + 2)))
        {
            int set = at + font.U16(at + 10 + 2 * place);
            for (int i = 0, n = font.U16(set); i < n; i++)
            {
                // A record is the right glyph, 2 bytes, and then the values of both glyphs, so its
                // length depends on the table.
                int pair = set + 2 + i * (2 + size);
                _pairs.TryAdd(left << 16 | font.U16(pair), first < 0 ? (short)0 : font.I16(pair + 2 + first));
            }
        }
    }

    /// <summary>Where in a pair's values the left glyph's width is changed (-1: nowhere), and the bytes of all values.</summary>
    private static (int WidthAt, int Size) Values(FontFile font, int at)
    {
        const int Width = 4; // after the shifts to the right (1) and up (2)
        uint left = font.U16(at + 4),
            right = font.U16(at + 6);
        // Each set bit stands for a two-byte value, stored in the order of the bits. With left = 5
        // and right = 0, one value precedes the width, so it lies at 2 and all take 4 bytes.
        int widthAt = (left & Width) == 0 ? -1 : 2 * BitOperations.PopCount(left & (Width - 1));
        return (widthAt, 2 * (BitOperations.PopCount(left) + BitOperations.PopCount(right)));
    }

    private sealed class Classes
    {
        /// <summary>
        /// A glyph missing on the left is not covered by this table; one missing on the right has
        /// class 0.
        /// </summary>
        private readonly Dictionary<ushort, int> _left = [],
            _right = [];
        private readonly short[,] _units;

        internal Classes(FontFile font, int at)
        {
            var (first, size) = Values(font, at);
            _units = new short[font.U16(at + 12), font.U16(at + 14)];
            // Rows are left classes, columns right ones. With 3 columns and 2 bytes a cell, [1, 2]
            // lies at 16 + (1 * 3 + 2) * 2 = 26. Without a width change the cells stay 0.
            for (int i = 0; i < _units.GetLength(0); i++)
            for (int j = 0; first >= 0 && j < _units.GetLength(1); j++)
                _units[i, j] = font.I16(at + 16 + (i * _units.GetLength(1) + j) * size + first);
            var left = new Dictionary<ushort, int>();
            ReadClasses(font, at + font.U16(at + 8), left);
            // The coverage decides which left glyphs count: a covered one without a class gets 0,
            // and one with a class but no coverage is left out.
            foreach (var (glyph, _) in font.Coverage(at + font.U16(at + 2)))
                _left[glyph] = left.GetValueOrDefault(glyph);
            ReadClasses(font, at + font.U16(at + 10), _right);
        }

        internal bool TryGet(ushort left, ushort right, out int units)
        {
            bool known = _left.TryGetValue(left, out int leftClass);
            units = known ? _units[leftClass, _right.GetValueOrDefault(right)] : 0;
            return known;
        }

        private static void ReadClasses(FontFile font, int at, Dictionary<ushort, int> into)
        {
            // Format 1 lists a class for each glyph from a first one on; otherwise each range of
            // glyphs shares a class.
            if (font.U16(at) == 1)
            {
                for (int i = 0, n = font.U16(at + 4); i < n; i++)
                    into[(ushort)(font.U16(at + 2) + i)] = font.U16(at + 6 + 2 * i);
                return;
            }
            for (int i = 0, n = font.U16(at + 2); i < n; i++)
            {
                int range = at + 4 + 6 * i;
                for (int glyph = font.U16(range); glyph <= font.U16(range + 2); glyph++)
                    into[(ushort)glyph] = font.U16(range + 4);
            }
        }
    }
}

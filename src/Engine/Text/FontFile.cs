/*
 * Reads a font held as a byte array in place, big-endian, at offsets worked out from its tables.
 * The constructor indexes the tables by their four-letter tags and keeps the positions that
 * GlyphOf and Width need for their lookups. Lookups goes from a feature's name to its subtables;
 * Substitutes, and Kerning from outside, build dictionaries from these and from Coverage. The
 * array is kept and not copied, so it must not change while this object is in use.
 */
using System.Buffers.Binary;

namespace Engine;

/// <summary>What text measuring needs of a font file: glyph numbers, widths, and glyphs that stand in for others.</summary>
internal sealed class FontFile
{
    private readonly byte[] _data;
    private readonly Dictionary<string, int> _tables = [];
    private readonly int _cmap; // the subtable with character ranges
    private readonly int _widths;
    private readonly int _widthCount;

    internal FontFile(byte[] data)
    {
        _data = data;
        for (int i = 0, n = U16(4); i < n; i++)
        {
            // A header of 12 bytes, then 16 per table, with the table's offset 8 bytes in: entry 2
            // starts at 44 and its offset is at 52.
            int entry = 12 + 16 * i;
            _tables[System.Text.Encoding.ASCII.GetString(data, entry, 4)] = (int)U32(entry + 8);
        }
        int cmap = _tables["cmap"];
        for (int i = 0, n = U16(cmap + 2); i < n; i++)
        {
            // Offsets in here count from the start of cmap, not of the file. If several subtables
            // have format 12, the last one stays.
            int at = cmap + (int)U32(cmap + 8 + 8 * i);
            if (U16(at) == 12)
                _cmap = at;
        }
        // 0 can mean "not found", as the file's own header lies there.
        if (_cmap == 0)
            throw new InvalidDataException("The font has no table of character ranges (cmap format 12).");
        UnitsPerEm = U16(_tables["head"] + 18);
        // The file gives depths below the base line as negative numbers; the sign is turned, so
        // -500 becomes a Descent of 500.
        int hhea = _tables["hhea"];
        (Ascent, Descent) = (I16(hhea + 4), -I16(hhea + 6));
        (_widths, _widthCount) = (_tables["hmtx"], U16(hhea + 34));
    }

    internal float UnitsPerEm { get; }
    internal float Ascent { get; }
    internal float Descent { get; }

    /// <summary>0 when the font lacks the character.</summary>
    internal ushort GlyphOf(int character)
    {
        // Halving works only because the ranges are sorted by character. Each has 12 bytes: first
        // character, last character, glyph of the first. With 65 to 90 starting at glyph 10,
        // character 67 gives 10 + 67 - 65 = 12.
        int low = 0,
            high = (int)U32(_cmap + 12) - 1;
        while (low <= high)
        {
            int middle = (low + high) / 2,
                range = _cmap + 16 + 12 * middle;
            if (character < U32(range))
                high = middle - 1;
            else if (character > U32(range + 4))
                low = middle + 1;
            else
                return (ushort)(U32(range + 8) + character - U32(range));
        }
        return 0;
    }

    /// <summary>
    /// In font units. Glyphs past the last entry share its width: with 3 entries, glyph 7 reads
    /// entry 2.
    /// </summary>
    internal ushort Width(ushort glyph) => U16(_widths + 4 * Math.Min(glyph, _widthCount - 1));

    /// <summary>The tables of the lookups that a feature ("kern", "tnum") turns on, with the lookup's type.</summary>
    internal IEnumerable<(int Type, int Table)> Lookups(string table, string feature)
    {
        // This runs only when the result is enumerated, so a missing table throws there and not at
        // the call.
        int start = _tables[table],
            features = start + U16(start + 6),
            lookups = start + U16(start + 8);
        for (int i = 0, n = U16(features); i < n; i++)
        {
            int entry = features + 2 + 6 * i;
            if (System.Text.Encoding.ASCII.GetString(_data, entry, 4) != feature)
                continue;
            int at = features + U16(entry + 4);
            for (int j = 0, m = U16(at + 2); j < m; j++)
            {
                // Each offset has its own base: a lookup's counts from the lookup list, a
                // subtable's from its lookup.
                int lookup = lookups + U16(lookups + 2 + 2 * U16(at + 4 + 2 * j));
                for (int k = 0, l = U16(lookup + 4); k < l; k++)
                    yield return (U16(lookup), lookup + U16(lookup + 6 + 2 * k));
            }
            yield break; // further entries are the same for other scripts
        }
    }

    /// <summary>Glyphs that a feature exchanges one for one.</summary>
    internal Dictionary<ushort, ushort> Substitutes(string feature)
    {
        var found = new Dictionary<ushort, ushort>();
        foreach (var (type, at) in Lookups("GSUB", feature))
        {
            if (type != 1)
                continue;
            // Format 1 adds one difference to all glyphs, format 2 lists a substitute for each
            // place in the coverage. The first lookup to name a glyph wins.
            foreach (var (glyph, place) in Coverage(at + U16(at + 2)))
                found.TryAdd(glyph, U16(at) == 1 ? (ushort)(glyph + I16(at + 4)) : U16(at + 6 + 2 * place));
        }
        return found;
    }

    /// <summary>The glyphs that a table is about, each with its place in the table.</summary>
    internal IEnumerable<(ushort Glyph, int Place)> Coverage(int at)
    {
        int count = U16(at + 2);
        if (U16(at) == 1)
        {
            for (int i = 0; i < count; i++)
                yield return (U16(at + 4 + 2 * i), i);
            yield break;
        }
        for (int i = 0; i < count; i++)
        {
            int range = at + 4 + 6 * i;
            // The counter is an int because a ushort would wrap round and never pass a range that
            // ends at 65535. In a range 20 to 22 with first place 5, glyph 21 has place 6.
            for (int glyph = U16(range); glyph <= U16(range + 2); glyph++)
                yield return ((ushort)glyph, U16(range + 4) + glyph - U16(range));
        }
    }

    internal ushort U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(_data.AsSpan(at));

    internal short I16(int at) => BinaryPrimitives.ReadInt16BigEndian(_data.AsSpan(at));

    private uint U32(int at) => BinaryPrimitives.ReadUInt32BigEndian(_data.AsSpan(at));
}

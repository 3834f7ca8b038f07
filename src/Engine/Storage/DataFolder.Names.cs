using System.Buffers;
using System.Text;

namespace Engine;

// Names may come from other machines. One that some disk refuses would wait for it in the journal for ever, so it is
// refused before anything is promised, by the rules of all systems at once: saves travel between them.
public sealed partial class DataFolder
{
    /// <summary>Bytes of one name, and of a whole key.</summary>
    private const int LongestName = 255,
        LongestKey = 1000;

    private static readonly SearchValues<char> Forbidden = SearchValues.Create([
        '<',
        '>',
        ':',
        '"',
        '|',
        '?',
        '*',
        '\\',
        .. Enumerable.Range(0, 32).Select(code => (char)code),
    ]);

    /// <summary>Names of devices, with whatever ending.</summary>
    private static readonly HashSet<string> Devices = new(
        ["CON", "PRN", "AUX", "NUL", .. Enumerable.Range(1, 9).SelectMany(i => (string[])[$"COM{i}", $"LPT{i}"])],
        StringComparer.OrdinalIgnoreCase
    );

    private string Writable(string path) => Writable(path, IsFile);

    /// <exception cref="ArgumentException">There can be no such file.</exception>
    private string Writable(string path, Predicate<string> isFile) =>
        CanHold(_root, path, isFile) && FilesIn(path, below: true).Count == 0
            ? path
            : throw new ArgumentException("There can be no file of this name.");

    /// <summary>Whether a file can lie there: its name is one, and neither it nor its folders have the other's place.</summary>
    internal static bool CanHold(string root, string path, Predicate<string> isFile)
    {
        var names = Path.GetRelativePath(root, path).Split(Path.DirectorySeparatorChar);
        if (names.Sum(name => Encoding.UTF8.GetByteCount(name) + 1) > LongestKey || !names.All(IsName) || Directory.Exists(path))
            return false;
        for (var folder = Path.GetDirectoryName(path)!; folder.Length > root.Length; folder = Path.GetDirectoryName(folder)!)
            if (isFile(folder))
                return false;
        return true;
    }

    private static bool IsName(string name) =>
        Encoding.UTF8.GetByteCount(name) <= LongestName
        && !name.AsSpan().ContainsAny(Forbidden)
        && name is not [.., '.' or ' ']
        && !Devices.Contains(name.Split('.')[0]);
}

namespace Core.SaveService;

using System.Text;

/// <summary>The files of saves. Of each there is a second copy, out of the way of everybody who goes through the folder
/// of saves; it stands in when the first is damaged. What could not be read is set aside for whoever wants to help the
/// player.</summary>
/// <param name="isSound">Whether a file's text can be read at all.</param>
internal sealed class SaveFiles(DataFolder data, Predicate<string> isSound)
{
    private const string Main = SavePath.Folder,
        Copies = "SaveCopies",
        Damaged = "SavesDamaged";

    private static readonly UTF8Encoding Utf8 = new(false, throwOnInvalidBytes: true);

    /// <param name="name">With its extension, and perhaps folders.</param>
    /// <returns>Ends when the save lies on the disk, or fails with the reason.</returns>
    public Task Store(string name, string text)
    {
        var content = Utf8.GetBytes(text);
        var written = data.StoreAsync(In(Main, name), content);
        Keep(Copies, name, content);
        return written;
    }

    public bool Exists(string name) => data.Exists(In(Main, name));

    /// <summary>None when there is no such save.</summary>
    public string? Read(string name)
    {
        if (data.Read(In(Main, name)) is not { } content)
            return null;
        var copy = data.Read(In(Copies, name));
        var text = ToText(content);
        if (copy != null && copy.AsSpan().SequenceEqual(content))
            return text;
        if (isSound(text))
        {
            Keep(Copies, name, content);
            return text;
        }
        Keep(Damaged, name, content);
        if (copy == null || ToText(copy) is var saved && !isSound(saved))
            return text;
        Log.Warning($"The save {name} was damaged. Its copy takes its place.");
        Keep(Main, name, copy);
        return saved;
    }

    /// <summary>Its owner cannot use it and will begin anew.</summary>
    public void SetAside(string name)
    {
        if (data.Read(In(Main, name)) is { } content)
            Keep(Damaged, name, content);
    }

    /// <summary>The save goes first: without it nobody asks for the copy.</summary>
    public bool Delete(string name) => data.Delete(In(Main, name)) && data.Delete(In(Copies, name));

    /// <summary>Names of the saves directly in a folder of them.</summary>
    public IEnumerable<string> List(string folder = "") => data.Files(In(Main, folder)).Select(Name);

    public IEnumerable<string> Folders() => data.Folders(Main).Select(Name);

    private static string Name(string path) => path[(Main.Length + 1)..];

    /// <summary>A failure is harmless: the save itself is there, and the disk's trouble is told with it.</summary>
    private void Keep(string folder, string name, byte[] content) =>
        data.StoreAsync(In(folder, name), content).ContinueWith(static t => t.Exception, TaskContinuationOptions.OnlyOnFaulted);

    private static string In(string folder, string name) => DataFolder.Below(folder, name);

    private static string ToText(byte[] content)
    {
        try
        {
            return Utf8.GetString(content.AsSpan().TrimStart(Encoding.UTF8.Preamble));
        }
        catch (DecoderFallbackException)
        {
            return ""; // no text at all
        }
    }
}

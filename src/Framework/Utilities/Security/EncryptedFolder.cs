namespace Core.Utilities.Security;

using Newtonsoft.Json;

/// <summary>Documents in a folder of the game's data, one encrypted file for each key.</summary>
/// <param name="migratedSetting">Remembers that the plain files of older versions have been written anew.</param>
public abstract class EncryptedFolder(string folder, string extension, string migratedSetting)
{
    private static DataFolder Data => Game.Current.Data;

    protected IEnumerable<string> Keys => Data.Files(folder, "*" + extension, below: true).Select(KeyOf);

    private string FileOf(string key) => DataFolder.Below(folder, key + extension);

    private string KeyOf(string file) => Path.ChangeExtension(file[(folder.Length + 1)..], null);

    private static string Encode(object? document) => AESExtension.Encrypt(JsonConvert.SerializeObject(document));

    /// <summary>Once on each device, every file is written anew or deleted.</summary>
    /// <param name="rewrite">Writes the document of that key again; false: it goes.</param>
    protected void Migrate(Func<string, bool> rewrite)
    {
        if (Game.Current.Settings.GetInt(migratedSetting) == 1)
            return;
        foreach (var file in Data.Files(folder, below: true).ToArray())
            if (!file.EndsWith(extension, StringComparison.Ordinal) || !rewrite(KeyOf(file)))
                Data.Delete(file);
        Game.Current.Settings.Set(migratedSetting, 1);
    }

    /// <summary>What is not encrypted is taken as it stands.</summary>
    protected string? ReadText(string key) =>
        Data.ReadText(FileOf(key)) is not { } text ? null
        : text != "" && AESExtension.TryToDecrypt(text, out var plain) ? plain
        : text;

    protected bool WriteText(string key, string text) => Data.Write(FileOf(key), AESExtension.Encrypt(text));

    protected bool Write(string key, object? document) => Data.Write(FileOf(key), Encode(document));

    /// <summary>A key may be a server's word: one that cannot name a file is only reported.</summary>
    protected async Task WriteAsync(string key, object? document)
    {
        try
        {
            await Data.WriteAsync(FileOf(key), Encode(document));
        }
        catch (ArgumentException e)
        {
            Log.Error($"\"{key}\" is not kept: {e.Message}");
        }
    }

    public bool IsSaveExist(string key) => Data.Exists(FileOf(key));

    public void DeleteConfig(string key) => Data.Delete(FileOf(key));

    public bool TryDeleteConfig(string key) => IsSaveExist(key) && Data.Delete(FileOf(key));

    public void DeleteAllConfigs() => Data.Delete(folder);
}

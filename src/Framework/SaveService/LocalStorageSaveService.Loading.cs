/*
 * Finds, deciphers and parses saves, one by key or all of a folder. A load by key goes through
 * TryToLoadInternal, which gets its text from TryRead, preferring the preloader's copy to the
 * file, and parses it first as a LocalSaveData envelope, then as a bare record. It also notes the
 * save's version in _saveVersions, where the versioned loads read it back and the next save counts
 * on from it. Folder loads go through TryUnpack instead, which leaves _saveVersions alone. The
 * methods that return tasks do their work before they return.
 */
namespace Core.SaveService;

using Core.Api.SaveService;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

partial class LocalStorageSaveService
{
    public virtual bool TryToLoad<T>(string key, out T? save, SaveOptionsRequest? options = null) =>
        TryToLoadInternal(key, out save, out _, options);

    public virtual bool TryToLoad<T>(string key, out T? save, out LocalSaveVersionData versionCompared, SaveOptionsRequest? options = null)
    {
        versionCompared = default;
        if (!TryToLoadInternal(key, out save, out var build, options))
            return false;
        // A bare record has no build, so versionCompared stays default. Where there is a build,
        // UpdateSaveVersion has already entered the key, and the lookup relies on that.
        if (build != null)
            versionCompared = new(build, Copy(_currentBuildVersionData), _saveVersions[key].Version);
        return true;
    }

    public virtual Task<(bool Found, T? Save)> TryToLoadSaveAsynchronously<T>(string key, SaveOptionsRequest? options = null) =>
        Task.FromResult((TryToLoadInternal<T>(key, out var save, out _, options), save));

    public virtual Task<(bool Found, T? Save, LocalSaveVersionData VersionCompared)> TryToLoadSaveAndVersionAsynchronously<T>(
        string key,
        SaveOptionsRequest? options = null
    )
    {
        bool found = TryToLoadInternal<T>(key, out var save, out var build, options);
        var compared =
            build == null ? default : new LocalSaveVersionData(build, Copy(_currentBuildVersionData), _saveVersions[key].Version);
        // An envelope whose content unpacks to null still yields a build, so the comparison is
        // dropped when nothing was found.
        return Task.FromResult((found, save, found ? compared : default));
    }

    private static BuildVersionData Copy(BuildVersionData build) => new(build.Version, build.BuildNumber);

    /// <param name="saveBuildVersionData">The build that wrote the save; none for a record without envelope.</param>
    protected virtual bool TryToLoadInternal<T>(
        string key,
        out T? save,
        out BuildVersionData? saveBuildVersionData,
        SaveOptionsRequest? options
    )
    {
        (save, saveBuildVersionData) = (default, null);
        options ??= new();
        var path = Spell(key + options.Extension);
        if (!TryRead(key, out var json, options, text => IsUsable<T>(text, options)))
        {
            LogService.LogDebug("File doesn't exists: " + path);
            return false;
        }
        try
        {
            // The envelope must be tried before the bare record, because only it carries the
            // version and the build. The settings passed here decide the parsing, so isExplicit
            // matters only for unpacking the content.
            if (TryParseJson<LocalSaveData>(json, out var envelope, options.IsExplicit, WithVersions()) && envelope != null)
            {
                save = SaveJson.Unpack<T>(envelope, options.IsExplicit);
                // The version in the file replaces the one in memory: after loading version 7, the
                // next save without a version of its own is written as 8.
                UpdateSaveVersion(key, envelope.SaveVersion, SaveType.Local);
                saveBuildVersionData = Copy(envelope.BuildVersionData!);
            }
            else if (!TryParseJson(json, out save, options.IsExplicit))
            {
                LogService.LogDebug("Can't parse save data: " + path);
                _files.SetAside(key + options.Extension);
                return false;
            }
            LogService.LogDebug("Local save loaded: " + key);
        }
        catch (Exception e)
        {
            LogService.LogError($"Can't parse save data: {path}. Error {e}");
            save = default;
        }
        // A failure caught above ends here too, with save reset, so a record that threw is also
        // set aside.
        if (save == null || !Accepts(options, save))
            _files.SetAside(key + options.Extension);
        return save != null;
    }

    /// <summary>A trial that changes nothing.</summary>
    private bool IsUsable<T>(string json, SaveOptionsRequest options)
    {
        if (!SaveJson.IsWhole(json))
            return false;
        try
        {
            // Stricter than the load itself: a bare record, or an envelope without a build
            // version, fails this trial, although TryToLoadInternal would still parse it if it
            // were handed one.
            return TryParseJson<LocalSaveData>(json, out var envelope, options.IsExplicit, WithVersions())
                && envelope is { BuildVersionData.Version: not null }
                && SaveJson.Unpack<T>(envelope, options.IsExplicit) is { } save
                && Accepts(options, save);
        }
        catch (Exception)
        {
            return false; // whatever is wrong with it is told when it is loaded in earnest
        }
    }

    private static bool Accepts(SaveOptionsRequest options, object save) => options.Accepts?.Invoke(save) ?? true;

    /// <summary>Reads a record that must fit exactly.</summary>
    protected virtual bool TryParseJson<T>(string text, out T? result, bool isExplicit, JsonSerializerSettings? settings = null) =>
        SaveJson.TryParse(text, out result, settings ?? SaveJson.Settings(isExplicit));

    private static JsonSerializerSettings WithVersions() => SaveJson.Settings(false, new VersionConverter());

    public virtual bool TryReadJson(string key, out string json, SaveOptionsRequest? options = null) =>
        TryRead(key, out json, options ?? new(), null);

    /// <param name="isUsable">Of the one who knows what the record must be like.</param>
    private bool TryRead(string key, out string json, SaveOptionsRequest options, Predicate<string>? isUsable)
    {
        json = "";
        var name = key + options.Extension;
        // The file decides whether a save exists, so a preloaded text is not used once its file is
        // gone.
        if (!_files.Exists(name))
            return false;
        var text = SavePreloader.GetPreloadedSave(key);
        // An empty preloaded text means out of date: Mark empties it on each save and ToFile fills
        // it again. Until then the text comes from the files.
        if (string.IsNullOrEmpty(text))
            text = Read(name, isUsable);
        // Text that ToFile left with the preloader is plain already. Decrypt returns it unchanged,
        // since a JSON object is not Base64.
        json = options.IsEncoding ? Decrypt(text) : text;
        return true;
    }

    /// <summary>
    /// The check sees deciphered text, but the result is still as stored, so callers decipher it
    /// themselves. Nothing readable becomes an empty string, not null.
    /// </summary>
    private string Read(string name, Predicate<string>? isUsable = null) =>
        _files.Read(name, text => (isUsable ?? SaveJson.IsWhole)(Decrypt(text)), isOwner: isUsable != null) ?? "";

    /// <summary>What is no cipher is taken as it stands.</summary>
    private string Decrypt(string text) => _encoderAes.TryToDecrypt(text, out var plain) ? plain : text;

    /// <summary>
    /// Runs lazily, file by file, as the caller enumerates. A file that throws is reported and
    /// yields a default value, while one without content is skipped.
    /// </summary>
    public virtual IEnumerable<T> LoadAll<T>(string folderPath, bool isExplicit = false)
    {
        // The names are copied first, because the caller's code runs between two items and may
        // save or delete files meanwhile.
        foreach (var name in _files.List(folderPath).ToArray())
        {
            T? save = default;
            try
            {
                if (!TryUnpack(name, isExplicit, out save))
                    continue;
            }
            catch (Exception e)
            {
                Report(name, e);
            }
            // This stands outside the try because C# allows no yield return in a try block that
            // has a catch.
            yield return save!; // none in place of one that is broken
        }
    }

    /// <summary>
    /// Unlike LoadAll, this reads everything at once and leaves out files that throw: of three
    /// files with one broken, LoadAll yields three items and this list holds two.
    /// </summary>
    public virtual Task<IEnumerable<T>> LoadAllAsynchronously<T>(string folderPath, bool isExplicit = false)
    {
        var saves = new List<T>();
        foreach (var name in _files.List(folderPath))
        {
            try
            {
                if (TryUnpack<T>(name, isExplicit, out var save))
                    saves.Add(save!);
            }
            catch (Exception e)
            {
                Report(name, e);
            }
        }
        return Task.FromResult<IEnumerable<T>>(saves);
    }

    /// <summary>
    /// Deciphering is tried whatever the save's options were, since plain text passes through
    /// unchanged. Empty text deserializes to a null envelope and so to a default save.
    /// </summary>
    private bool TryUnpack<T>(string name, bool isExplicit, out T? save)
    {
        var text = Decrypt(Read(name));
        var envelope = JsonConvert.DeserializeObject<LocalSaveData>(text, SaveJson.Settings(isExplicit, new VersionConverter()));
        save = envelope == null ? default : SaveJson.Unpack<T>(envelope, isExplicit);
        return save != null;
    }

    private void Report(string name, Exception e) => LogService.LogError($"Couldn't load and parse: {Spell(name)}. {e.Message}");
}

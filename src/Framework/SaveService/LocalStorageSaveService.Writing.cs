/*
 * Turns marked saves into file content and tells how they ended. Mark hands the record's Content
 * to _files.Store and remembers the data by reference; when Content is called, ToFile writes the
 * envelope as text, so changes made to the data until then are included. Follow gathers the keys
 * that share one Stored task, and TellOutcome logs them when that task ends.
 */
namespace Core.SaveService;

using Core.Api.SaveService;

// Every coin saves something, so saving only marks a record, and makes nothing new until the frame ends.
partial class LocalStorageSaveService
{
    private static readonly SaveOptionsRequest DefaultOptions = new();

    private readonly Dictionary<(string Key, string Extension), Record> _records = [];
    /// <summary>
    /// One buffer serves all records, so ToFile must clear it first and must not run for two
    /// records at once.
    /// </summary>
    private readonly SaveText _text = new();
    private (Task? Stored, List<string> Keys) _frame;

    /// <summary>What was last saved under one name.</summary>
    private sealed class Record
    {
        public readonly string Key,
            Name;
        public readonly Func<byte[]?> Content;
        public readonly LocalSaveData Envelope = new();
        public SaveOptionsRequest Options = DefaultOptions;
        public Task Stored = Task.CompletedTask;

        public Record(LocalStorageSaveService service, string key, string extension) =>
            (Key, Name, Content) = (key, key + extension, () => service.ToFile(this));
    }

    private Task Mark(object? data, string key, SaveOptionsRequest options, int saveVersion)
    {
        // One record lives on for each key and extension. Saving twice before the content is made
        // overwrites the first data, and only the last is written.
        if (!_records.TryGetValue((key, options.Extension), out var record))
            _records[(key, options.Extension)] = record = new(this, key, options.Extension);
        try
        {
            // Store comes before the envelope is changed, so a refused name leaves the record with
            // its earlier content.
            record.Stored = _files.Store(record.Name, record.Content);
        }
        catch (Exception e) when (e is IOException or ArgumentException)
        {
            TellFailure(key, e);
            return Task.FromException(e);
        }
        var envelope = record.Envelope;
        (record.Options, envelope.Save, envelope.SaveVersion, envelope.BuildVersionData) = (
            options,
            data,
            saveVersion,
            _currentBuildVersionData
        );
        SavePreloader.UpdatePreloadedSave(key, ""); // out of date
        return record.Stored;
    }

    private byte[] ToFile(Record record)
    {
        Follow(record);
        _text.Clear();
        SaveJson.Write(record.Envelope, record.Options.IsExplicit, _text);
        if (SavePreloader.IsPreloaded(record.Key))
            SavePreloader.UpdatePreloadedSave(record.Key, _text.ToString());
        // Plain content is copied out, because the next record reuses the buffer.
        return record.Options.IsEncoding ? _encoderAes.EncryptToBase64(_text.ToUtf8()) : _text.ToUtf8().ToArray();
    }

    private void Follow(Record record)
    {
        // A different task means a new group. TellOutcome starts with an empty list and reads it
        // only after the task ends, so keys added below are told as well.
        if (record.Stored != _frame.Stored)
            _ = TellOutcome(_frame = (record.Stored, []));
        if (!_frame.Keys.Contains(record.Key))
            _frame.Keys.Add(record.Key);
    }

    private async Task TellOutcome((Task? Stored, List<string> Keys) frame)
    {
        // A failure is not thrown here but read from the task below, so that it can be logged for
        // each key.
        await frame.Stored!.ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing);
        foreach (var key in frame.Keys)
            if (frame.Stored.Exception?.InnerException is { } failure)
                TellFailure(key, failure);
            else
                LogService.LogDebug("Saved: " + key);
    }

    private void TellFailure(string key, Exception e)
    {
        LogService.LogError($"{(e is IOException ? "IO" : "Other")} save file exception for {key}: {e.Message}");
        LogService.LogDebug("Not saved: " + key);
    }
}

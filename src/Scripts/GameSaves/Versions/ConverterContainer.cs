/*
 * Holds one loaded save until its converters may run, whatever the type of its record, since
 * IConverterContainer hides T. VersionedDataUpdater adds the converters by rising version, then
 * calls Run at once or keeps the container for InvokeConverters.
 */
namespace Quillmoor.Scripts.Services.VersionedSaveService;

public interface IConverterContainer
{
    string SaveName { get; }

    void Run();
}

/// <summary>A loaded save that waits for its converters.</summary>
public sealed class ConverterContainer<T>(string saveName, string json, T data) : IConverterContainer
{
    private readonly List<ADataConverter<T>> _converters = []; // the oldest version first

    public string SaveName { get; } = saveName;

    public void AddConverter(IDataConverter converter)
    {
        if (converter is ADataConverter<T> fitting)
            _converters.Add(fitting);
        else
            Log.Error($"Migration :: Can't cast [{converter.GetType()}] to [{typeof(ADataConverter<T>)}]");
    }

    /// <summary>One that fails leaves the rest to the others.</summary>
    public void Run()
    {
        var text = json;
        foreach (var converter in _converters)
        {
            try
            {
                // The text passes from one converter to the next while all work on the same
                // record. When one throws, the assignment is skipped, so the next gets the text of
                // the last that succeeded.
                text = converter.Convert(text, data);
            }
            catch (Exception e)
            {
                Log.Exception(e, $"Migration of {SaveName} to {converter.Version}");
            }
        }
    }
}

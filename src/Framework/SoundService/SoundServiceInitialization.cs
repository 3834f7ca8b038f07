/*
 * Starts the sound system once its dependencies are injected. Initialization loads the volumes,
 * builds the scene objects, fills both pools and prepares the files, then ends in
 * Reinitialization, which applies the volumes and announces that all is ready. From then until
 * Deconstruct, a change of scene stops the loops.
 */
namespace Core.SoundService;

using Container;
using Core.Api.LogService;
using Core.Api.SoundService;

public interface ISoundServiceInitialization
{
    /// <summary>Everything can be played from now on.</summary>
    event Action? InitializedEvent;
    bool IsInitialized();
    void Reinitialization();
}

/// <summary>Puts up the sources that all sounds come from.</summary>
public sealed class SoundServiceInitialization : ISoundServiceInitialization
{
    private bool _initialized;

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public ISoundServiceModel SoundServiceModel { get; set; }

    [Inject]
    public ISoundOperationsService SoundOperationsService { get; set; }

    [Inject]
    public ISoundPackageSaver SoundPackageSaver { get; set; }

    [Inject]
    public SoundManagerObject SoundManagerObject { get; set; }

    public event Action? InitializedEvent;

    public bool IsInitialized() => _initialized;

    [PostConstruct]
    public void Initialization()
    {
        // Comes first, because it replaces the model's settings object; volumes set earlier would
        // be lost.
        SoundServiceModel.InitializeModel(SoundPackageSaver.GetSoundSaveModel());
        var manager = new SceneObject("SoundManager", Context.First?.View?.Transform).Transform; // outlives all scenes
        Fill(SoundServiceModel.Sources, "Sources", SoundManagerObject.SoundSourcesAmount);
        Fill(SoundServiceModel.MusicSources, "MusicSource", SoundManagerObject.MusicSourcesAmount);
        var files = SoundServiceModel.SoundFileObjects.Concat(SoundServiceModel.SoundFileMusicObjects).ToArray();
        foreach (var file in files)
            file.Initialize();
        // OfType drops nulls, so a file without a clip of its own adds none.
        Game.Current.Sound.Expect(files.SelectMany(f => f.GetFiles().Prepend(f.File)).OfType<AudioClip>());
        Reinitialization();

        void Fill(SoundPool pool, string name, int amount) =>
            pool.Fill(new SceneObject(name, manager).Transform, SoundManagerObject.SourceTemplate, amount);
    }

    public void Reinitialization()
    {
        // Initialization makes the first call. Any later one must stop here, or OnSceneLoaded
        // would be registered twice.
        if (_initialized)
        {
            LogService.LogWarning("Already initialized");
            return;
        }
        Game.Current.Scenes.Changed.Add(OnSceneLoaded);
        SoundOperationsService.ApplyVolumeGlobal();
        // Both flags are set before the event, so its handlers already see them as true. Whoever
        // subscribes later gets no call and has to ask IsInitialized.
        SoundServiceModel.IsInitialized = _initialized = true;
        InitializedEvent?.Invoke();
    }

    /// <summary>Loops belong to the scene that is gone.</summary>
    private void OnSceneLoaded(Scene scene) => SoundOperationsService.StopSoundLoopAll(true);

    [Deconstruct]
    private void Deconstruct() => Game.Current.Scenes.Changed.Remove(OnSceneLoaded);
}

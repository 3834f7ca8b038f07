/*
 * Starts a game with the sound package for the sound tests and supplies clips, sounds and tracks
 * of a chosen length. A test steps time with Seconds and reads the outcome from Service, Model and
 * Errors.
 */
namespace Core.Tests.SoundService;

using System.Numerics;
using Core.Api.SoundService;
using Core.Boot;
using Core.SoundService;
using Core.Tests.Boot;

/// <summary>A game that has started with the sound package and sounds of a test's own.</summary>
public sealed class SoundBoot : IDisposable
{
    private readonly TestBoot _boot = new(root =>
    {
        var package = root.Add<SoundPackageInstaller>();
        package.SoundManagerObject = new() { SourceTemplate = SceneObject.Nowhere("Source").Add<SoundChannelHelper>() };
        return [package];
    });

    /// <summary>
    /// Field and property initializers run first, in their written order, so the game exists before
    /// Service and Model are fetched; then six frames let it settle.
    /// </summary>
    public SoundBoot() => Seconds(0.1);

    public Game Game => _boot.Game;
    public List<string> Errors => _boot.Errors;
    public ISoundOperationsService Service { get; } = LazyInjectEngine.Get<ISoundOperationsService>()!;
    public ISoundServiceModel Model { get; } = LazyInjectEngine.Get<ISoundServiceModel>()!;

    /// <summary>
    /// At 1000 samples a second, 0.1 s makes 100 silent samples.
    /// </summary>
    public static AudioClip Clip(float seconds) => new(new Vector2[(int)(seconds * 1000)], rate: 1000);

    /// <summary>As those of the interface are, unless it is changed.</summary>
    public static SoundFileObject Sound(float seconds) =>
        new()
        {
            File = Clip(seconds),
            PitchShift = 0,
            IgnoreTimeScale = true,
        };

    public static SoundFileMusicObject Track(float seconds) =>
        new()
        {
            File = Clip(seconds),
            PitchShift = 0,
            IgnoreTimeScale = true,
        };

    /// <summary>
    /// Rounds to whole frames at 60 a second: 0.47 s becomes 28 frames, and 0 passes none.
    /// </summary>
    public void Seconds(double seconds) => _boot.Frames((int)Math.Round(seconds * 60));

    public void Dispose() => _boot.Dispose();
}

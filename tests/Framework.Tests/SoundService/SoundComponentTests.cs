/*
 * Checks the components that make scene objects audible, using content files held in memory
 * instead of a game built by hand. The constructor loads the first scene, whose AppRoot installs
 * the sound package, and waits for the scene after it before it fetches the model. Tests then copy
 * a template into the running game with Put, pass frames and count sounding channels with Playing.
 * Dispose fails a test that left faults.
 */
namespace Core.Tests.SoundService;

using System.Numerics;
using Core.Boot;
using Core.SoundService;
using Engine.Tests;

/// <summary>Objects of content files that make themselves heard.</summary>
public sealed class SoundComponentTests : IDisposable
{
    /// <summary>
    /// Lists an item for every name in Sounds and Music, all pointing to the clip Long, so no entry
    /// of the manager lacks a file.
    /// </summary>
    private static readonly string Manager =
        $"<SoundManagerObject sourceTemplate=\"Source\"><soundFileObjects>{Items<Sounds>()}</soundFileObjects>"
        + $"<soundFileMusicObjects>{Items<Music>()}</soundFileMusicObjects></SoundManagerObject>";

    private readonly TestContent _test = new(
        ("scenes/order.txt", "First\nNext"),
        (
            "scenes/First.xml",
            """<Scene><AppRoot installers="#Sound"><SoundPackageInstaller name="Sound" soundManagerObject="Manager"/></AppRoot></Scene>"""
        ),
        ("scenes/Next.xml", "<Scene/>"),
        ("sounds/Manager.xml", Manager),
        ("sounds/Source.xml", "<SoundChannelHelper/>"),
        ("sounds/Long.xml", """<AudioClip tail="9"/>"""),
        ("sounds/Fan.xml", """<SoundPlayer loopSound="true"><sound file="Long"/></SoundPlayer>"""),
        (
            "sounds/Radio.xml",
            """<SoundPlayerMusic transitionMode="Crossfade" musicFadeInTime="1" musicFadeOutTime="1"><music file="Long"/></SoundPlayerMusic>"""
        ),
        (
            "sounds/Door.xml",
            """<SoundTriggerFeedback triggersWith="4"><sound file="Long"/><BoxCollider isTrigger="true"/></SoundTriggerFeedback>"""
        ),
        ("sounds/Wall.xml", """<SoundCollisionFeedback collidesWith="4"><sound file="Long"/><BoxCollider/></SoundCollisionFeedback>"""),
        ("sounds/Guest.xml", """<BoxCollider moves="true" layer="2"/>"""),
        ("sounds/Sparks.xml", """<SoundParticles><sound file="Long"/><Particles rate="0"/></SoundParticles>""")
    );
    private readonly ISoundServiceModel _model;

    public SoundComponentTests()
    {
        _test.Game.Scenes.Load(0);
        // Loading goes on in the background and is completed over frames, so both are driven until
        // the first scene has handed over to Next. Before that the service might not be there to
        // fetch.
        while (_test.Game.Scenes.Active.Name != "Next")
        {
            _test.Game.Background.Wait();
            _test.Frames();
        }
        _model = LazyInjectEngine.Get<ISoundServiceModel>()!;
    }

    public void Dispose()
    {
        Assert.Empty(_test.Faults);
        _test.Dispose();
    }

    private static string Items<T>()
        where T : struct, Enum => string.Concat(Enum.GetNames<T>().Select(name => $"<item safeName=\"{name}\" file=\"Long\"/>"));

    /// <summary>
    /// Copies the template, so that moving or destroying the result leaves the resource as it was.
    /// T may be a base type, as with SoundContactFeedback, which finds both the door and the wall.
    /// </summary>
    private T Put<T>(string template)
        where T : Component => _test.Resources.Get<T>(template)!.Copy();

    private int Playing => _model.Sources.Channels.Count(c => c.Source.IsPlaying);

    [Fact]
    public void A_fan_hums_while_it_is_there()
    {
        var fan = Put<SoundPlayer>("Fan");
        _test.Frames();
        Assert.Equal(1, Playing);
        fan.Object.IsActive = false;
        // No frame lies between, so switching the object off must silence it at once.
        Assert.Equal(0, Playing);
    }

    [Fact]
    public void A_radio_plays_music_and_fades_out_when_it_goes()
    {
        var radio = Put<SoundPlayerMusic>("Radio");
        // Seventy frames are about 1.2 s, past the fade-in of 1 s.
        _test.Frames(70);
        // Taken before the radio is destroyed, because the source outlives it and has to be
        // watched while it fades.
        var source = radio.GetMusicSource()!;
        Assert.Equal((true, 1f), (source.IsPlaying, source.Volume));
        radio.Object.Destroy();
        _test.Frames(30);
        // Half of the 1 s fade has passed, so the level is near 0.5; the next 40 frames go beyond
        // its end.
        Assert.InRange(source.Volume, 0.3f, 0.7f);
        _test.Frames(40);
        Assert.False(source.IsPlaying);
    }

    /// <summary>
    /// The 4 in both templates is a layer mask with bit 2 set (1 &lt;&lt; 2), which lets in the
    /// guest on layer 2 and keeps out layer 3.
    /// </summary>
    [Theory]
    [InlineData("Door")]
    [InlineData("Wall")]
    public void A_door_and_a_wall_are_heard_by_those_whom_they_are_for(string thing)
    {
        Put<SoundContactFeedback>(thing);
        var guest = Put<BoxCollider>("Guest");
        _test.Frames(2);
        Assert.Equal(1, Playing);
        // The guest has to leave and come back for a new contact. The 9 s clip still plays by
        // then, so a second sound would raise the count to 2.
        guest.Transform.Position = new Vector3(9, 0, 0);
        _test.Frames(2);
        guest.Object.Layer = 3;
        guest.Transform.Position = Vector3.Zero;
        _test.Frames(2);
        Assert.Equal(1, Playing);
    }

    [Fact]
    public void Sparks_crackle_as_they_come()
    {
        var sparks = Put<SoundParticles>("Sparks");
        // The template's rate is 0, so only Emit brings particles. Five at once make a single
        // sound, and the first still plays when the second joins it.
        for (int burst = 1; burst < 3; burst++)
        {
            sparks.Get<Particles>()!.Emit(5);
            _test.Frames(10);
            Assert.Equal(burst, Playing);
        }
    }

    /// <summary>
    /// A name is found with or without the enum's prefix, but only in its exact case; an unknown
    /// one gives -1.
    /// </summary>
    [Theory]
    [InlineData("PanelOpen", 24)]
    [InlineData("Sounds.PanelOpen", 24)]
    [InlineData("panelopen", -1)]
    public void Events_name_sounds(string name, int index) =>
        Assert.Equal(index, new SceneObject("Events").Add<SoundEvents>().SoundNameToIndex(name));
}

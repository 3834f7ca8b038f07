namespace Quillmoor.Scripts;

using Engine.Tests;

/// <summary>Small things of the flight's scenes that move by themselves.</summary>
public sealed class MovingThingsTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-content-").FullName;
    private TestGame? _test;

    public void Dispose()
    {
        _test?.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private T Stand<T>(string xml)
        where T : Component
    {
        File.WriteAllText(Path.Join(Directory.CreateDirectory(Path.Join(_folder, "trial")).FullName, "Thing.xml"), xml);
        _test = new(options => options with { MoreContent = [_folder] }, Airline.Prepare);
        return _test.Game.Resources.Get<SceneObject>("Thing")!.Copy(null).AllBelow<T>().First();
    }

    [Fact]
    public void The_ticker_keeps_its_two_blocks_in_step_until_it_is_stopped()
    {
        var ticker = Stand<FlightInfoScroller>(
            """
            <Canvas><FlightInfoScroller name="Ticker" size="200,40" firstBlockTR="#FirstText" secondBlockTR="#SecondText">
              <Label name="FirstText" width="300"/><Label name="SecondText" width="300"/>
            </FlightInfoScroller></Canvas>
            """
        );
        var (first, second) = (ticker.Transform.Children[0], ticker.Transform.Children[1]);
        ticker.Show("Chicago", "Memphis");
        _test!.Seconds(1);
        Assert.Equal("CHICAGO-MEMPHIS", second.Get<Label>()!.Text);
        Assert.Equal(10, first.LocalPosition.X, 1.5);
        _test.Seconds(10);
        Assert.Equal(330, first.LocalPosition.X - second.LocalPosition.X, 1.5);
        ticker.Stop();
        var place = first.LocalPosition;
        _test.Seconds(1);
        Assert.Equal(place, first.LocalPosition);
    }

    [Fact]
    public void Lightning_strikes_at_once_and_after_each_pause()
    {
        var bolt = Stand<Particles>(
            """
            <LightningStrike lightningEffects="#Bolt" randomTimeScatter="2,2">
              <Particles name="Bolt" playsOnShow="false" loops="false" duration="0.3" life="0.3,0.3"><bursts><item count="1"/></bursts></Particles>
            </LightningStrike>
            """
        );
        foreach (var (seconds, bolts) in new[] { (0.1, 1), (1, 0), (1.1, 1), (1, 0) })
        {
            _test!.Seconds(seconds);
            Assert.Equal(bolts, bolt.LiveCount);
        }
    }
}

public sealed class ShaderVarsTests : HubTests
{
    [Fact]
    public void Only_values_that_are_switched_on_are_offered()
    {
        new SceneObject("Values").Add<ShaderVarsEx>().AddFastSinTimePlus = true;
        Play.Frames(3);
        var globals = Play.Game.Stage.Globals;
        Assert.Equal(Math.Sin(4 * Time.Now) + 1, globals.Vector(ShaderValues.Id("_fastSinTimePlus")).Y, 0.001);
        Assert.False(globals.Has(ShaderValues.Id("_fastSinTime")));
    }
}

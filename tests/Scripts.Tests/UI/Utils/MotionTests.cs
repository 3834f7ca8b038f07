/*
 * Checks things that move or change colour over time: a turning model, flying particles, paint
 * across a tiled picture and a passing light. Each test lets a set time pass and then compares
 * angles, particle places or the drawn pieces with values worked out from the settings. The
 * expected numbers therefore depend on the speeds, sizes and delays given in the same test.
 */
namespace Quillmoor.Scripts.UI.Effects;

using System.Numerics;
using Engine.Tests;

public sealed class MotionTests
{
    [Fact]
    public void A_turning_model_stands_as_it_did_when_asked_back()
    {
        using var test = new TestGame();
        // Game time stands still, so the model can only turn on unscaled time.
        test.Game.Clock.Scale = 0;
        var thing = new SceneObject("Model");
        thing.Transform.LocalAngles = new(0, 30, 0);
        var rotator = thing.Add<RotatorComponent>();
        (rotator.y, rotator.speedY) = (true, 90);
        test.Seconds(2);
        // The start of 30 degrees plus 2 seconds at 90 degrees each makes 210.
        Assert.Equal(210, thing.Transform.EulerAngles.Y, 0.1);
        rotator.SetDefaultsSmooth();
        test.Seconds(0.9);
        // The way back takes about a second: the routine is still held after 0.9 seconds and must
        // be cleared after 1, which is how others can tell that it has ended.
        Assert.NotNull(rotator.ReturnRoutine);
        test.Seconds(0.1);
        Assert.Equal(30, thing.Transform.EulerAngles.Y, 2.0);
        Assert.Null(rotator.ReturnRoutine);
    }

    [Theory]
    [InlineData("ParticleJob_MoveToOverTime")]
    [InlineData("ParticleJob_MoveToTarget")]
    public void Coins_end_their_flight_on_their_counter(string job)
    {
        using var desk = new Desk(
            $"""
            <Object size="100,100">
              <Object name="Counter" position="200,300" size="10,10"/>
              <Object name="Coins" size="10,10"><Particles rate="60" life="1,1" speed="10,10"/><ParticleImage/><{job} target="#Counter"/></Object>
            </Object>
            """
        );
        // Particles live for 1 second, so after 2 the stream is steady and the oldest one is near
        // the end of its flight, where it must be within 20 of the counter.
        desk.Seconds(2);
        var coins = desk.Widget.GetBelow<Particles>()!;
        var last = coins.Live.ToArray().MaxBy(coin => coin.Age);
        Assert.Equal(0, Vector2.Distance(new(200, 300), new(last.At.X, last.At.Y)), 20.0);
        var drawn = new DrawList();
        desk.Game.Interface.Draw(drawn);
        // One drawn piece for each living particle: none is left out and none is drawn twice.
        Assert.Equal(coins.LiveCount, drawn.Count);
    }

    [Fact]
    public void Paint_lies_across_a_picture_however_many_pieces_it_has()
    {
        using var desk = new Desk(
            """<ImagePlusQuadUVs size="100,100" picture="Trial" tiled="true" tile="50,50" paint1="#000000" paint3="#000000"/>""",
            (
                "interface/Trial.svg",
                """<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"><path d="M0 0h10v10H0z" fill="#fff"/></svg>"""
            )
        );
        var drawn = new DrawList();
        desk.Game.Interface.Draw(drawn);
        Assert.Equal(4, drawn.Count);
        // The picture begins at x 325 and is 100 wide, so red must rise from 0 at its left edge to
        // 1 at its right. A tile that begins at 375 needs 0.5; if the paint started afresh in each
        // of the four tiles, it would be 0 there.
        Assert.All(drawn.Steps.ToArray(), step => Assert.Equal((step.A.At.X - 325) / 100, step.A.Color.R, 0.01));
    }

    [Fact]
    public void A_light_crosses_the_picture_every_few_seconds()
    {
        using var desk = new Desk("""<GlowImage size="100,100" glowAnimDelay="1"/>""");
        var drawn = new DrawList();
        var lit = new List<int>();
        for (int frame = 1; frame < 180; frame++)
        {
            desk.Frames();
            desk.Game.Interface.Draw(drawn);
            if (drawn.Count > 0)
                lit.Add(frame);
        }
        // Two flashes fill the list, so its middle divides them: frames 59 to 82 and 143 to 166.
        // Each lasts 24 frames, with 60 dark ones between them. This also needs Draw to start the
        // reused list anew every time.
        Assert.Equal((59, 82, 143, 166), (lit[0], lit[lit.Count / 2 - 1], lit[lit.Count / 2], lit[^1]));
    }
}

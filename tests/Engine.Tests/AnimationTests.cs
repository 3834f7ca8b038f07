/*
 * Plays animation controllers and clips written as XML and checks the states, blends and calls
 * that come of them. Open supplies the content of the door tests, and the nested Door copies the
 * animated object out of it and turns engine values into state names and whole degrees. A test
 * sets parameters or triggers, steps the game with Seconds and then reads the door. A triggered
 * state spends no time of its first frame on its clip, so expected angles count from the frame
 * after.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>Hears what clips call.</summary>
public sealed class Doorman : Component
{
    public readonly List<string> Heard = [];

    /// <summary>
    /// Reached by its name from the clip's event, although it is private. No C# code here calls it,
    /// so renaming it would break the XML in Open.
    /// </summary>
    private void OnOpened() => Heard.Add("opened");

    private void Ring(int times) => Heard.Add($"ring {times}");
}

public sealed class AnimationTests
{
    /// <summary>A door with a lamp, and somebody in front of it who bows while walking.</summary>
    private static TestContent Open() =>
        new(
            ("animations/Door/Closed.xml", """<AnimationClip><tracks><Turn of="Hinge" keys="0:0,0,0"/></tracks></AnimationClip>"""),
            (
                "animations/Door/Open.xml",
                """
                <AnimationClip>
                  <tracks>
                    <Turn of="Hinge" keys="0:0,0,0 1:0,90,0"/>
                    <Show of="Lamp" on="0.5"/>
                    <Number of="Lamp" value="Arm.weight" keys="0,0 1,2"/>
                  </tracks>
                  <events><item at="1" call="OnOpened"/><item at="0.5" call="Ring" value="3"/></events>
                </AnimationClip>
                """
            ),
            (
                "animations/Door/Swing.xml",
                """<AnimationClip loops="true" length="1"><tracks><Turn of="Hinge" keys="0:0,0,0 0.5:0,40,0 1:0,0,0"/></tracks></AnimationClip>"""
            ),
            (
                "animations/Door/Shake.xml",
                """<AnimationClip length="1"><tracks><Move of="Hinge" keys="0:1,0,0"/></tracks></AnimationClip>"""
            ),
            (
                "animations/Door/Door.xml",
                """
                <AnimatorController blend="0" anywhere="Broken if Damage>2">
                  <states>
                    <item name="Closed" clip="Door/Closed" ways="Swinging if IsWindy and not IsLocked"/>
                    <item name="Opening" clip="Door/Open" ways="Closed"/>
                    <item name="Swinging" clip="Door/Closed,Door/Swing" by="Wind" ways="Closed if not IsWindy" blend="0.5"/>
                    <item name="Broken" ways="Closed if Repaired"/>
                  </states>
                  <layers>
                    <item><states><item name="Still"/><item name="Shaking" clip="Door/Shake"/></states></item>
                  </layers>
                </AnimatorController>
                """
            ),
            (
                "places/Door.xml",
                """
                <Object>
                  <Animator controller="Door/Door"/><Doorman/>
                  <Object name="Hinge" position="5,0,0"/>
                  <Object name="Lamp" active="false"><Arm upper="#Hinge" lower="#Hinge" hand="#Hinge"/></Object>
                </Object>
                """
            )
        );

    private sealed class Door
    {
        private readonly TestContent _content;

        public Door(TestContent content)
        {
            _content = content;
            Animator = content.Resources.Get<Animator>("Door")!.Copy();
            Assert.Empty(content.Faults);
            Hinge = Animator.Transform.Find("Hinge")!;
            Lamp = Animator.Transform.Find("Lamp")!.Object;
        }

        public Animator Animator { get; }
        public Transform Hinge { get; }
        public SceneObject Lamp { get; }
        public List<string> Heard => Animator.Get<Doorman>()!.Heard;

        /// <summary>
        /// The animator gives its state as a hash, so the names are hashed in turn until one fits.
        /// A state added to Door.xml has to be added here too, or First throws.
        /// </summary>
        public string State(int layer = 0) =>
            new[] { "Closed", "Opening", "Swinging", "Broken", "Still", "Shaking" }.First(n =>
                Animator.Hash(n) == Animator.GetState(layer).State
            );

        public int Angle => (int)MathF.Round(Hinge.LocalAngles.Y);

        public void Seconds(float seconds) => _content.Game.Frame(seconds);
    }

    [Fact]
    public void A_trigger_plays_its_state_and_the_clip_tells_its_moments()
    {
        using var content = Open();
        var door = new Door(content);
        Assert.Equal("Closed", door.State());
        door.Animator.SetTrigger("Opening");
        // This frame starts Opening and leaves its clip at 0. The next two add up to 0.5 s: the
        // hinge stands at 90 * 0.5 = 45 degrees, the weight at 2 * 0.5 = 1, and lamp and ring are
        // due just then. Had the 0.1 s counted, the angle would be 54.
        door.Seconds(0.1f);
        door.Seconds(0.25f);
        door.Seconds(0.25f);
        Assert.Equal(("Opening", 45, true, 1), (door.State(), door.Angle, door.Lamp.IsActive, door.Lamp.Get<Arm>()!.Weight));
        Assert.Equal(["ring 3"], door.Heard);
        door.Seconds(0.3f);
        // Now 1.1 s have passed, beyond the event at 1. Opening's way to Closed has no condition
        // and is taken at the end of the clip; Closed has no track for the lamp, which falls back
        // to inactive and weight 0.
        door.Seconds(0.3f);
        Assert.Equal(("Closed", 0, false, 0), (door.State(), door.Angle, door.Lamp.IsActive, door.Lamp.Get<Arm>()!.Weight));
        Assert.Equal(["ring 3", "opened"], door.Heard);
    }

    [Fact]
    public void Conditions_lead_on_and_numbers_mix_clips()
    {
        using var content = Open();
        var door = new Door(content);
        var changes = new List<string>();
        door.Animator.StateLeaving.Add(c => changes.Add(c.Next == Animator.Hash("Swinging") ? "to swinging" : "back"));
        door.Animator.Set("IsLocked", true);
        door.Animator.Set("IsWindy", true);
        door.Animator.Set("Wind", 0.5f);
        door.Seconds(0.1f);
        Assert.Equal("Closed", door.State());
        door.Animator.Set("IsLocked", false);
        door.Seconds(0.1f);
        Assert.Equal(["to swinging"], changes);
        // Swing is at 20 degrees after 0.25 s, wind 0.5 mixes it with Closed to 10, and half of
        // the 0.5 s blend leaves 5. Until the blend is over, GetState goes on naming the state
        // that is being left.
        door.Seconds(0.25f); // half gone over: a quarter of the swing at its half
        Assert.Equal(("Closed", 5), (door.State(), door.Angle), new NearlyEqual());
        door.Seconds(0.25f); // there, with half the wind
        Assert.Equal(("Swinging", 20), (door.State(), door.Angle));

        door.Animator.Set("Damage", 3);
        door.Seconds(0.1f);
        Assert.Equal("Broken", door.State());
        door.Animator.SetTrigger("Repaired");
        door.Seconds(0.1f);
        Assert.Equal("Broken", door.State()); // repaired, but still damaged
        door.Animator.Set("Damage", 0);
        door.Animator.SetTrigger("Repaired");
        door.Seconds(0.1f);
        // IsWindy is still set, so Closed may lead straight on to Swinging; either state passes.
        Assert.NotEqual("Broken", door.State());
        Assert.False(door.Animator.Is("Repaired"));
    }

    private sealed class NearlyEqual : IEqualityComparer<(string, int)>
    {
        public bool Equals((string, int) a, (string, int) b) => a.Item1 == b.Item1 && Math.Abs(a.Item2 - b.Item2) <= 1;

        /// <summary>
        /// Values that are equal must share a hash. With a tolerance of one degree 4 equals 5 and 5
        /// equals 6, so the angle can't take part in it; a constant keeps the rule.
        /// </summary>
        public int GetHashCode((string, int) of) => 0;
    }

    [Fact]
    public void Layers_lie_over_each_other_and_what_no_clip_moves_returns()
    {
        using var content = Open();
        var door = new Door(content);
        door.Animator.Play("Shaking");
        door.Animator.SetTrigger("Opening");
        // Starts both states without spending time, so the two quarters that follow make 0.5 s of
        // Open. Open turns the hinge while Shake moves it from 5 to 1, and neither undoes the
        // other.
        door.Seconds(0);
        door.Seconds(0.25f);
        door.Seconds(0.25f);
        Assert.Equal(("Opening", "Shaking", 45, 1), (door.State(), door.State(1), door.Angle, door.Hinge.LocalPosition.X));
        door.Animator.Play("Still", 1);
        door.Seconds(0);
        // Still has no clip, so the hinge returns to the position written in places/Door.xml.
        Assert.Equal(5, door.Hinge.LocalPosition.X);
    }

    [Fact]
    public void A_clip_can_be_exchanged_and_put_back()
    {
        using var content = Open();
        var door = new Door(content);
        var old = door.Animator.Controller!;
        // With finds the clip to replace by the clip's name, Open, not by the state Opening. That
        // state then plays Swing, whose half round is its peak of 40 degrees.
        door.Animator.Controller = old.Base.With("Open", content.Resources.Get<AnimationClip>("Door/Swing")!);
        door.Animator.Play("Opening", rounds: 0.5f);
        door.Seconds(0);
        Assert.Equal(40, door.Angle);
        door.Animator.Controller = old;
        // Opening outlives the exchange and has its old clip again. After the jump a step of no
        // length is enough to call OnOpened and to go on to Closed; the ring at 0.5 is not heard.
        door.Animator.JumpToEnd();
        door.Animator.Advance(0);
        Assert.Equal("Closed", door.State());
        Assert.Equal(["opened"], door.Heard);
        Assert.Contains("Shake", old.Clips.Select(c => c.Name));
    }

    [Fact]
    public void Deactivating_lets_it_begin_afresh()
    {
        using var content = Open();
        var door = new Door(content);
        door.Animator.Set("Damage", 3);
        door.Seconds(0.1f);
        Assert.Equal("Broken", door.State());
        door.Animator.Enabled = false;
        door.Animator.Enabled = true;
        Assert.Equal("Broken", door.State());
        // Unlike switching the component off, this drops the parameters as well: were Damage still
        // 3, the next frame would lead back to Broken.
        door.Animator.Object.IsActive = false;
        door.Animator.Object.IsActive = true;
        door.Seconds(0.1f);
        Assert.Equal("Closed", door.State());
    }

    [Fact]
    public void A_plain_player_plays_single_clips()
    {
        using var content = Open();
        var door = new Door(content);
        // Otherwise two players would drive the same hinge. The destroyed Animator still leads to
        // its object, which Heard relies on too.
        door.Animator.Destroy();
        var player = door.Animator.Object.Add<ClipPlayer>();
        player.Clips = [content.Resources.Get<AnimationClip>("Door/Open")!];
        // At speed 2 a frame of 0.25 s covers half a second of the clip: 45 degrees, then 90 at
        // its end. Here the first frame counts in full. Open does not loop, so the player stops
        // and the hinge keeps its last angle.
        player.SetSpeed("Open", 2);
        player.Play();
        door.Seconds(0.25f);
        Assert.Equal((45, true), (door.Angle, player.IsPlaying));
        door.Seconds(0.25f);
        Assert.Equal((90, false), (door.Angle, player.IsPlaying));
        door.Seconds(0.25f);
        Assert.Equal(90, door.Angle);
        Assert.Equal(["ring 3", "opened"], door.Heard);
    }

    [Fact]
    public void People_go_over_from_one_movement_into_another()
    {
        using var content = new TestContent(
            ("animations/Stand.xml", "<PoseClip/>"),
            ("animations/Sit.xml", """<PoseClip leftThigh="80"/>"""),
            (
                "animations/Person.xml",
                """
                <AnimatorController blend="0.2">
                  <states><item name="Stand" clip="Stand" ways="Sit if IsSit"/><item name="Sit" clip="Sit"/></states>
                </AnimatorController>
                """
            ),
            ("models/Guest.xml", """<Animator controller="Person"><Person name="Ada"/></Animator>""")
        );
        var animator = content.Resources.Get<Animator>("Guest")!.Copy();
        Assert.Empty(content.Faults);
        animator.Set("IsSit", true);
        // Steps a frame before it reads, so the three calls below depend on their order. The first
        // starts the blend and gives 0, the second is 0.1 s into 0.2 s and gives 40, the third
        // arrives at 80.
        float Thigh()
        {
            content.Game.Frame(0.1);
            return animator.Object.GetBelow<Person>()!.Pose!.Value.Legs.X;
        }
        Assert.Equal([0, 40, 80], new[] { Thigh(), Thigh(), Thigh() });
    }

    [Fact]
    public void Wrong_controllers_say_what_would_be_right()
    {
        using var content = new TestContent(
            (
                "animations/Door.xml",
                """<AnimatorController><states><item name="Closed" ways="Openning"/><item name="Opening"/></states></AnimatorController>"""
            ),
            ("animations/Bad.xml", """<AnimatorController><states><item name="A" ways="A if Level>x"/></states></AnimatorController>""")
        );
        // Reading raises the faults, and they are kept in the order of reading. The misspelt
        // Openning does not contain the text Opening, so finding that text shows that the right
        // name is offered.
        content.Resources.Get<AnimatorController>("Door");
        content.Resources.Get<AnimatorController>("Bad");
        Assert.Equal(2, content.Faults.Count);
        Assert.Contains("Opening", content.Faults[0].ToString());
        Assert.Contains("compare with a number", content.Faults[1].ToString());
    }

    /// <summary>
    /// The arm is 0.3 + 0.25 = 0.55 long. The first target lies about 0.47 away and the second 0.1,
    /// which is more than the 0.05 a fully folded arm still spans.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0.2f, 0.3f)]
    [InlineData(0, 0, 0.1f)]
    [InlineData(5, 0, 0)] // out of reach: stretched towards it
    public void An_arm_reaches_and_stays(float x, float y, float z)
    {
        using var test = new TestGame();
        var upper = new SceneObject("upper").Transform;
        var lower = new SceneObject("lower", upper).Transform;
        var hand = new SceneObject("hand", lower).Transform;
        (lower.LocalPosition, hand.LocalPosition) = (new(0, -0.3f, 0), new(0, -0.25f, 0));
        var target = new SceneObject("cup").Transform;
        (target.Position, target.EulerAngles) = (new(x, y, z), new(0, 45, 0));
        var arm = new SceneObject("arm").Add<Arm>();
        arm.Take(upper, lower, hand);
        arm.Target = target;
        test.Frames(2);
        Assert.Equal(new Vector3(0, -0.55f, 0), hand.Position);

        arm.Weight = 0.5f;
        test.Frames();
        var half = hand.Position;
        test.Frames(10);
        // Ten more frames must not change the pose at half weight. An arm that went on from its
        // own last result would creep closer to the target.
        Assert.True(Vector3.Distance(half, hand.Position) < 1e-4f);

        arm.Weight = 1;
        test.Frames(3);
        float reach = MathF.Min(target.Position.Length(), 0.55f);
        Assert.True(Vector3.Distance(Vector3.Normalize(target.Position) * reach, hand.Position) < 1e-3f, $"{hand.Position}");
        Assert.Equal(45, hand.EulerAngles.Y, 0.01f);
    }
}

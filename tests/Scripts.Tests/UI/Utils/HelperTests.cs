/*
 * Tries small interface helpers on a desk built from markup written in the test. Attributes such
 * as "#Buy" tie a helper to a named part, so most of the wiring is under test before the first
 * call. The tests then change a part, press, or let frames and seconds pass, and read the outcome
 * from the parts the helper is meant to steer. Every test disposes of its own desk.
 */
namespace Quillmoor.Scripts.UI.Utils;

using System.Numerics;
using global::Core.Scripts;
using Quillmoor.Scripts.UI.LevelProgress;

public sealed class HelperTests
{
    [Fact]
    public void What_belongs_to_a_button_follows_it_and_gives_way_like_one()
    {
        using var desk = new Desk(
            """
            <Object size="200,100">
              <UIClickAnimator/>
              <TouchArea/>
              <ButtonInteraction button="#Buy" buttonCanvasGroup="#Buy"/>
              <UISetAsButtonTarget imageComponent="#Lamp" target="#Buy"/>
              <Box name="Buy" size="50,50" position="60,0"><Button/><CanvasGroup/></Box>
              <Image name="Lamp" size="20,20"/>
            </Object>
            """
        );
        var button = desk.Widget.GetBelow<Button>()!;
        // Nothing has been called yet: the lamp became the button's target while the desk was
        // being built, through UISetAsButtonTarget alone.
        Assert.Equal("Lamp", button.Target!.Object.Name);
        var switched = desk.Get<ButtonInteraction>();
        // One call has to move two things together, the button's flag and the opacity of the group
        // named in the markup: 0.5 when off, 1 when on.
        switched.SetInteraction(false);
        Assert.Equal((false, 0.5f), (button.Interactable, button.Get<CanvasGroup>()!.Alpha));
        switched.SetInteraction(true);
        Assert.Equal((true, 1), (button.Interactable, button.Get<CanvasGroup>()!.Alpha));

        // With the game's clock at a standstill, the squeeze can only pass if the animation runs
        // on unscaled time, as buttons in a paused game need.
        desk.Game.Clock.Scale = 0;
        desk.Press();
        desk.Seconds(0.3);
        Assert.Equal(0.9f, desk.Get<RectTransform>().Squeeze, 3);
        desk.Release();
        desk.Seconds(0.3);
        Assert.Equal(1, desk.Get<RectTransform>().Squeeze, 3);
    }

    [Fact]
    public void A_copy_shows_what_its_original_shows()
    {
        using var desk = new Desk(
            """
            <Object size="100,100">
              <UIGraphicColorRepeater original="#Name" target="#Picture"/>
              <UITextRepeater original="#Name" target="#Shade"/>
              <UIImageRepeater original="#Picture" target="#Mirror"/>
              <Label name="Name" text="Ann" color="#FF0000"/>
              <Label name="Shade"/>
              <Image name="Picture" picture="Trial"/>
              <Image name="Mirror"/>
            </Object>
            """,
            ("interface/Trial.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"/>""")
        );
        // Fetches a component of a direct child by name; a misspelt name or a missing component
        // throws here.
        T Part<T>(string name)
            where T : Component => desk.Widget.Transform.Find(name)!.Object.Get<T>()!;
        // The first copy is there without a frame having been asked for. The colour crosses from a
        // label to an image, so the repeater is not bound to one kind of graphic.
        Assert.Equal(("Ann", Color.Parse("#FF0000")), (Part<Label>("Shade").Text, Part<Image>("Picture").Color));
        Assert.NotNull(Part<Image>("Mirror").Picture);
        Part<Label>("Name").Text = "Bob";
        Part<Image>("Picture").Picture = null;
        // Later changes are checked after a frame. Taking the picture away counts as a change as
        // well: the mirror has to become empty and not keep the last picture.
        desk.Frames();
        Assert.Equal("Bob", Part<Label>("Shade").Text);
        Assert.Null(Part<Image>("Mirror").Picture);
    }

    [Theory]
    [InlineData(0)] // from below to above
    [InlineData(90)] // from left to right
    public void A_gradient_lies_over_a_graphic_in_its_direction(int angle)
    {
        using var desk = new Desk(
            $"<Box size='200,100' fill='white'><UIImageGradient colorTop='white' colorBottom='black' angle='{angle}'/></Box>"
        );
        var drawn = new DrawList();
        desk.Game.Interface.Draw(drawn);
        // Each drawn step is a piece with four corners. Gathering them all makes the check
        // independent of how many pieces the gradient is cut into.
        DrawCorner[] corners = [.. drawn.Steps.ToArray().SelectMany(step => new[] { step.A, step.B, step.C, step.D })];
        var (min, max) = (
            new Vector2(corners.Min(c => c.At.X), corners.Min(c => c.At.Y)),
            new Vector2(corners.Max(c => c.At.X), corners.Max(c => c.At.Y))
        );
        Assert.All(
            corners,
            corner =>
            {
                // Turns a corner's place into a share from 0 to 1 of all that was drawn. From
                // black to white, red equals brightness, so at angle 0 a corner a quarter of the
                // way up must have red 0.25; at 90 the same holds from left to right.
                var share = (corner.At - min) / (max - min);
                Assert.Equal(angle == 0 ? share.Y : share.X, corner.Color.R, 0.02);
            }
        );
    }

    [Fact]
    public void A_slider_glows_while_it_moves()
    {
        using var desk = new Desk(
            """
            <Object size="300,40">
              <AnimatedSliderItem/>
              <Slider name="Slider" size="300,20" interactable="false"/>
              <Object name="Glow" size="20,20"><CanvasGroup/></Object>
            </Object>
            """
        );
        var (item, slider, glow) = (desk.Get<AnimatedSliderItem>(), desk.Widget.GetBelow<Slider>()!, desk.Widget.GetBelow<CanvasGroup>()!);
        item.SetValue(0.2f);
        // The run from 0.2 to 0.8 is caught halfway and at its end: after 0.15 seconds the glow
        // stands at 0.6 while the slider is still under way, and after 0.4 seconds the slider has
        // arrived and the glow has faded to 0.
        item.SetNewLevelWithAnim(0.8f);
        desk.Seconds(0.15);
        Assert.Equal((true, 0.6f), (glow.Object.IsActive, glow.Alpha));
        Assert.InRange(slider.NormalizedValue, 0.3f, 0.79f);
        desk.Seconds(0.25);
        Assert.Equal((0.8f, 0), (slider.NormalizedValue, glow.Alpha));
        item.SetNewLevelWithAnim(0.1f);
        desk.Seconds(0.1);
        // Switching the widget off in the middle of a run must put the glow out as well, or it
        // would still be lit when the widget comes back.
        desk.Widget.IsActive = false;
        Assert.False(glow.Object.IsActive);
    }

    [Fact]
    public void Effects_play_when_they_come_and_a_rectangle_tells_of_its_size()
    {
        // Seen starts inactive and is switched only by the notifier's two calls, so its state
        // shows which of them ran last. Both animators share one controller, written as a content
        // file beside the markup.
        using var desk = new Desk(
            """
            <Object size="100,100">
              <RectTransformNotifier onEnableCall="#Seen.IsActive(true)" onDisableCall="#Seen.IsActive(false)"/>
              <Object name="Seen" active="false"/>
              <Object name="Sparks" rotation="5,0,0"><UISparkVFXController sparksArea="#Sparks" sparksAnimator="#Sparks" animationSpeed="2" rotateArea="true" animationName="Fly"/><Animator controller="Sparks"/></Object>
              <Object name="Line"><Image/><Animator controller="Sparks"/><OutlineComponent/></Object>
              <Camera name="Film"/>
              <Object name="Screen"><UIVFXController cameraVFX="#Film"/></Object>
            </Object>
            """,
            (
                "interface/Sparks.xml",
                "<AnimatorController><states><item name='Rest'/><item name='Fly'/><item name='ShowTrigger'/></states></AnimatorController>"
            )
        );
        var heights = new List<float>();
        // The listener joins after the desk is built, so the list holds only the change to 70,
        // told once.
        desk.Get<RectTransformNotifier>().OnRectHeightChange.Add(heights.Add);
        desk.Get<RectTransform>().Height = 70;
        desk.Frames();
        Assert.Equal([70], heights);
        SceneObject Part(string name) => desk.Widget.Transform.Find(name)!.Object;
        // The animator reports its state as a hash, so the name is hashed before the two are
        // compared.
        static bool IsIn(SceneObject thing, string state) => thing.Get<Animator>()!.GetState().State == Animator.Hash(state);
        Assert.True(Part("Seen").IsActive);

        var sparks = Part("Sparks");
        // No test code starts this animation: the controller takes the state named in
        // animationName, here the second in the list, and sets the speed to 2 when it is enabled.
        Assert.True(IsIn(sparks, "Fly"));
        Assert.Equal(2, sparks.Get<Animator>()!.Speed);
        Part("Line").Get<OutlineComponent>()!.Show();
        // Show only sets the outline going; the animator gets half a second to reach the state.
        desk.Seconds(0.5);
        Assert.True(IsIn(Part("Line"), "ShowTrigger"));

        var film = Part("Film").Get<Camera>()!;
        // Kept so that the picture made after switching on again can be told apart from this first
        // one.
        var picture = film.Target;
        Assert.Equal(new Vector2(128), picture!.Size);
        // The effect's picture lives as long as its screen is active. Switching off takes it from
        // the camera, and switching on must give a new one; handing back the old one would fail
        // the last check.
        Part("Screen").IsActive = false;
        Assert.Null(film.Target);
        Part("Screen").IsActive = true;
        Assert.True(film.Target != null && film.Target != picture);

        // Switching off the whole widget ends the two helpers differently: the sparks are
        // destroyed, while the notifier's onDisableCall merely hides Seen. The frame in between
        // gives both time to happen.
        desk.Widget.IsActive = false;
        desk.Frames();
        Assert.False(sparks.IsAlive);
        Assert.False(Part("Seen").IsActive);
    }
}

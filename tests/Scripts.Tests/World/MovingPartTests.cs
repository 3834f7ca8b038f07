/*
 * Loads small content files written in the test itself and checks the parts they describe: rotors
 * that give way to others at speed, and colliders that switch an object when a visitor comes or
 * goes. Each test builds a TestContent, copies the named object out of its resources and steps the
 * frames by hand. The result is read from which scene objects are active.
 */
namespace Quillmoor.Scripts.World;

using System.Numerics;
using Engine.Tests;

/// <summary>Parts of airplanes and buildings that content files can use, though none does now.</summary>
public sealed class MovingPartTests
{
    [Fact]
    public void At_full_speed_other_rotors_take_the_place_of_the_first()
    {
        using var content = new TestContent(
            (
                "world/Engine.xml",
                """
                <Object>
                  <AdditionalTurbinesAnimations turbines="#Blades" additionalTurbines="#Blur"/>
                  <Object name="Blades"/><Object name="Blur" active="false"/>
                </Object>
                """
            )
        );
        var engine = content.Resources.Get<AdditionalTurbinesAnimations>("Engine")!.Copy();
        string Seen() => string.Join(" ", engine.Transform.Children.Where(part => part.Object.IsActive).Select(part => part.Name));
        engine.StartMoveTurbines();
        // At sixty frames a second these 100 frames make about 1.67 seconds and the 30 after them
        // 2.17, so the swap has to fall between the two checks.
        content.Frames(100);
        Assert.Equal("Blades", Seen());
        content.Frames(30); // after two seconds
        Assert.Equal("Blur", Seen());
        engine.StopMoveTurbines();
        content.Frames(2);
        Assert.Equal("Blades", Seen());
        // No frame passes between these last calls and their checks, so both have to swap the
        // rotors at once.
        engine.MovementTurbines();
        Assert.Equal("Blur", Seen());
        engine.StopTurbines();
        Assert.Equal("Blades", Seen());
    }

    [Theory]
    [InlineData("TriggerEditorEvent", true)]
    [InlineData("CollisionEditorEvent", false)]
    public void Content_files_can_name_who_hears_of_visitors(string relay, bool isTrigger)
    {
        using var content = new TestContent(
            (
                "world/Shop.xml",
                $"""
                <BoxCollider isTrigger="{(isTrigger ? "true" : "false")}">
                  <{relay} onEnter="#Lamp.IsActive(true)" onExit="#Lamp.IsActive(false)"/>
                  <Object name="Lamp" active="false"><SceneObjectActiveStateLink linkedObjects="#Shade"/></Object>
                  <Object name="Shade" active="false"/>
                </BoxCollider>
                """
            )
        );
        var shop = content.Resources.Get<SceneObject>("Shop")!.Copy();
        Assert.Empty(content.Faults);
        // The relay switches only the lamp, and the lamp's link passes the state on, so checking
        // the shade covers the whole chain.
        var shade = shop.Transform.Find("Shade")!.Object;
        var guest = new SceneObject("guest").Add<BoxCollider>();
        guest.Moves = true;
        content.Frames(2);
        Assert.True(shade.IsActive);
        // Nine units to the side end the overlap, which has to bring onExit.
        guest.Transform.Position = new Vector3(9, 0, 0);
        content.Frames(2);
        Assert.False(shade.IsActive);
    }
}

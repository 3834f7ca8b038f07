/*
 * Checks which part of the screen the HUD takes as free of notches, and how panels and other parts
 * follow it. A test sets the device or resizes the screen with a new safe area, lets frames pass
 * so that the panel can notice, and then reads anchors or positions. The panel also tells
 * listeners of the new area and keeps a static flag, which has to be cleared when the panel goes.
 */
namespace Quillmoor.Scripts.UI.SaveArea;

using System.Numerics;
using Engine.Tests;
using Quillmoor.Scripts.UI.HUD;

public sealed class SafeAreaTests
{
    private static PlayerHUDSafeArea Start(TestGame test)
    {
        // A frame has to pass before the panel is used, so that it can start up on its canvas.
        var panel = new SceneObject("HUD", Canvas.Create("Canvas").Transform).Add<PlayerHUDSafeArea>();
        test.Frames();
        return panel;
    }

    /// <summary>
    /// The first phone loses 2280 - 2148 = 132 at the top, or at the right when it lies on its
    /// side. The last one loses 84 below and 2000 - 84 - 1808 = 108 above. Names are compared with
    /// their case.
    /// </summary>
    [Theory]
    [InlineData("samsung SM-G973F", 1080, 2280, 0, 0, 1080, 2148)]
    [InlineData("samsung SM-G973F", 2280, 1080, 0, 0, 2148, 1080)]
    [InlineData("SAMSUNG SM-G973F", 1080, 2280, 0, 0, 1080, 2280)] // not called so: what it reports counts
    [InlineData("Wren S10", 1000, 2000, 0, 84, 1000, 1808)]
    public void Phones_that_hide_their_notch_get_another_area(
        string device,
        float width,
        float height,
        float left,
        float lower,
        float across,
        float up
    )
    {
        using var test = new TestGame(o => o with { Device = device, ScreenSize = new(width, height) });
        var area = Start(test).GetSafeArea();
        Assert.Equal([left, lower, across, up], new[] { area.X, area.Y, area.Width, area.Height }.Select(v => MathF.Round(v)));
    }

    [Fact]
    public void A_panel_follows_the_safe_area_also_in_a_window_that_is_wider_than_the_screens()
    {
        using var test = new TestGame();
        var hud = Start(test);
        var rect = (RectTransform)hud.Transform;
        var told = new List<Rect>();
        hud.UpdateSafe.Add(told.Add);
        // The area starts 100 from the left, yet the panel keeps its full width in this wide
        // window; only the height counts, 1200/1334 = 0.9. Listeners still get the area as it was
        // reported, and only once in three frames.
        test.Game.Screen.Resize(new(1334, 1334), new(100, 0, 1234, 1200));
        test.Frames(3);
        Assert.Equal((Vector2.Zero, new Vector2(1, 0.9f)), (rect.AnchorMin, Vector2.Round(rect.AnchorMax * 100) / 100));
        Assert.Equal([new Rect(100, 0, 1234, 1200)], told);
        Assert.True(PlayerHUDSafeArea.VerticaAreaAdjusted);

        // Now only the width is followed: 75/750 = 0.1 on the left, and 75 + 675 reaches the right
        // edge. The 100 missing below must be ignored.
        hud.ConformY = false;
        test.Game.Screen.Resize(new(750, 1334), new(75, 100, 675, 1100));
        test.Frames(3);
        Assert.Equal((new Vector2(0.1f, 0), Vector2.One), (rect.AnchorMin, rect.AnchorMax));
        hud.DestroyNow();
        // The flag is static and would outlive the panel, so destroying the panel has to reset it.
        Assert.False(PlayerHUDSafeArea.VerticaAreaAdjusted);
    }

    [Fact]
    public void Parts_of_the_hud_move_while_a_notch_takes_room()
    {
        using var desk = new Desk(
            """
            <Object size="100,100">
              <PlayerHUDSafeArea/>
              <HUDSafeAreaOffsetChecker offset="30" hudElements="#Clock"/>
              <Object name="Clock" position="0,10"/>
            </Object>
            """
        );
        var clock = desk.Widget.Transform.Find("Clock")!;
        // Sets the height of the safe area, waits for the checker to notice and gives the clock's
        // new height.
        float Moved(float height)
        {
            desk.Game.Screen.Resize(new(750, 1334), new(0, 0, 750, height));
            desk.Frames(3);
            return clock.LocalPosition.Y;
        }
        float home = clock.LocalPosition.Y;
        // The calls run from left to right and build on each other. A deeper notch must not add a
        // second 30, and the full height of 1334 must bring the clock home exactly.
        Assert.Equal([home + 30, home + 30, home], new[] { Moved(1200), Moved(1100), Moved(1334) });
    }
}

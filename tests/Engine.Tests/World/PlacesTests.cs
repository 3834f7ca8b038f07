using System.Numerics;

namespace Engine.Tests;

public sealed class PlacesTests
{
    [Fact]
    public void A_track_cuts_its_corners_and_keeps_its_ends()
    {
        var track = new Track([new(0, 0, 0), new(10, 0, 0), new(10, 0, 10)], radius: 2);
        Assert.InRange(track.Length, 18, 19.9f);
        Assert.Equal(Vector3.Zero, track.At(0).Place);
        Assert.Equal(new(10, 0, 10), track.At(track.Length).Place);
        Assert.Equal(Vector3.UnitZ, track.At(track.Length).Way);
        Assert.True(track.At(track.Length / 2).Place.X < 9.8f);
        Assert.Equal(5, track.Nearest(new(5, 3, 0)), 3);
    }

    [Fact]
    public void A_train_halts_and_its_wagons_stay_behind_it()
    {
        using var content = new TestContent(
            (
                "scenes/Place.xml",
                """
                <Scene>
                  <Drive name="Train" path="0,0,0 0,0,40 0,0,100" behind="0,5" stops="0,3,0" fullSpeed="10" power="5" start="10">
                    <Object name="Head"/>
                    <Object name="Wagon"/>
                  </Drive>
                </Scene>
                """
            )
        );
        var load = content.Game.Scenes.Load("Place");
        while (!load.IsDone)
            content.Frames();
        var train = load.Scene!.Roots[0].Transform;
        float head() => train.Children[0].LocalPosition.Z;

        content.Frames(5 * 60);
        Assert.Equal(40, head(), 0.1f);
        Assert.Equal(5, head() - train.Children[1].LocalPosition.Z, 0.01f);
        content.Frames(3 * 60);
        Assert.True(head() > 42);
    }
}

/*
 * Runs a scene for many frames and checks what must hold all the time: no errors, little
 * allocation, people kept apart, and doors open where someone walks. Each test owns a
 * PlayingInPlaces and sets its frame rate. The two about people look at the strollers after every
 * step, so one bad frame fails them.
 */
namespace Quillmoor.Scripts.World;

using System.Numerics;

public sealed class PlacesTests
{
    /// <summary>Minutes of people queueing, cars passing and airplanes coming and going, as players leave it running.</summary>
    [Fact]
    public void The_headquarters_lives_on_without_errors_or_garbage()
    {
        using var test = new PlayingInPlaces { FrameRate = 10 };
        test.Game.Data.WritesOnlyAtRest = true; // the saves of each minute are no resting frames
        test.Frames(1200);
        // The 1200 frames before this stay out of the measurement. Over the next 600 only this
        // thread's average counts: 180,000 bytes in all still make 300 a frame.
        long before = GC.GetAllocatedBytesForCurrentThread();
        test.Frames(600);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 600, 0, 300); // a list may grow now and then
        Assert.Empty(test.Errors);
    }

    [Fact]
    public void Nobody_on_the_pavement_walks_through_anybody()
    {
        using var test = new PlayingInPlaces { FrameRate = 20 };
        var crowd = test.Game.Scenes.Active.FindAll<Strollers>().Single(strollers => strollers.Object.Name == "Promenade");
        for (int i = 0; i < 3000; i++)
        {
            test.Frames();
            var people = crowd.Present.ToArray();
            // With b below a, each pair is visited once and nobody is compared with himself, which
            // would give 0.
            for (int a = 0; a < people.Length; a++)
            for (int b = 0; b < a; b++)
                Assert.InRange(Vector3.Distance(people[a], people[b]), 0.75f, float.MaxValue);
        }
    }

    [Fact]
    public void The_terminals_doors_open_for_everybody_who_walks_through()
    {
        using var test = new PlayingInPlaces { FrameRate = 20 };
        var scene = test.Game.Scenes.Active;
        var crowd = scene.FindAll<Strollers>().Single(strollers => strollers.Object.Name == "Promenade");
        var doors = scene.FindAll<DoorController>().Select(door => door.Transform).Distinct().ToArray();
        Assert.Equal(2, doors.Length);
        test.Frames(20);
        var seen = (Open: 0, Closed: 0);
        for (int i = 0; i < 1200; i++)
        {
            test.Frames();
            foreach (var door in doors)
            {
                // The gap lies between the two wings. Above 2 it is enough for a person, below 1
                // it counts as closed, and 1.5 with nobody near counts as neither.
                float gap = door.Parent!.Find("Right")!.LocalPosition.X - door.Parent.Find("Left")!.LocalPosition.X;
                var threshold = door.Position + new Vector3(0, 0, 0.4f);
                bool isUsed = crowd.Present.Any(person => Vector3.Distance(person, threshold) < 0.7f);
                Assert.True(gap > 2 || !isUsed);
                seen = (seen.Open + (isUsed ? 1 : 0), seen.Closed + (gap < 1 ? 1 : 0));
            }
        }
        // Without both counts the loop could pass with nobody ever at a door, or with doors that
        // never close.
        Assert.True(seen is { Open: > 0, Closed: > 0 });
    }
}

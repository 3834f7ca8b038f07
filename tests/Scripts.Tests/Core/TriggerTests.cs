/*
 * Checks which colliders a trigger reports as entering and leaving, and what it still counts as
 * inside. Bodies start on top of the door, then are switched off, destroyed or moved, with frames
 * in between so that the trigger can notice.
 */
namespace Quillmoor.Scripts.Core.Physics;

using System.Numerics;
using Engine.Tests;

public sealed class TriggerTests : IDisposable
{
    private readonly TestGame _test = new();
    private readonly List<string> _told = [];

    public void Dispose() => _test.Dispose();

    private static Collider Body(string name, Vector3 at)
    {
        var thing = new SceneObject(name);
        thing.Transform.Position = at;
        var body = thing.Add<BoxCollider>();
        body.Moves = true;
        return body;
    }

    [Fact]
    public void A_space_knows_who_is_inside_and_when_the_last_has_vanished()
    {
        var door = new SceneObject("door");
        door.Add<BoxCollider>().IsTrigger = true;
        var trigger = door.Add<Trigger>();
        // Returning true shuts a body out: the ghost overlaps the door but is neither reported nor
        // contained.
        trigger.Comparer = other => other.Name == "ghost";
        trigger.WhenTriggerEnter.Add((_, e) => _told.Add($"{e.Collider!.Name} in"));
        trigger.WhenTriggerExit.Add((_, e) => _told.Add($"{e.Collider!.Name} out"));
        var (ann, bob, ghost) = (Body("ann", default), Body("bob", default), Body("ghost", default));
        _test.Frames(2);
        Assert.Equal(["ann in", "bob in"], _told);
        Assert.True(trigger.Contains(ann) && !trigger.Contains(ghost));

        _told.Clear();
        ann.Object.IsActive = false;
        _test.Frames(2);
        // Switching a body off gives no exit of its own, unlike the destruction that follows.
        Assert.Empty(_told);
        bob.Object.Destroy();
        _test.Frames(2);
        Assert.Equal(["bob out"], _told);
        // Ann is inactive and Bob destroyed, so neither may still count as inside.
        Assert.False(trigger.HasIntersections);

        // Once active again she is reported as entering anew, and moving away then gives the exit.
        ann.Object.IsActive = true;
        _test.Frames();
        ann.Transform.Position = new(9, 0, 0);
        _test.Frames();
        Assert.Equal(["bob out", "ann in", "ann out"], _told);
    }
}

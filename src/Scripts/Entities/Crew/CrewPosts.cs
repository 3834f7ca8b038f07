namespace Quillmoor.Scripts;

/// <summary>Where a crew member stands while it has nothing to do. Once taken, no search offers it again.</summary>
public class CrewPost : InteractableBehaviour
{
    private const float There = 0.1f; // metres

    [Authored]
    private Transform? _spawnPlaceholder;

    private bool _canInteract = true;

    public Transform SpawnPlaceholder => _spawnPlaceholder ?? Transform;
    public override bool CanInteract
    {
        get => _canInteract && Object.IsActiveInScene;
        set => _canInteract = value;
    }

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        CanInteract = false;
        var agent = context.AgentController;
        // Posts lie beside the floors: a way from there to there would lead out and back.
        bool isThere = agent.DistanceTo(SpawnPlaceholder.Position) < There;
        yield return Wait.For(isThere ? agent.RotateWithTween(SpawnPlaceholder.Rotation) : agent.AlignToTransform(SpawnPlaceholder));
        agent.Ride(SpawnPlaceholder);
    }
}

/// <summary>The seat of a steward or a pilot.</summary>
public class StewardsSeat : CrewPost, ICrewSeat
{
    public Transform SpawnPoint => SpawnPlaceholder;

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        yield return Wait.For(base.Interact(context));
        context.SetSitting(true);
    }

    public override IEnumerator<Wait> Release(CharacterInteractableContext context)
    {
        context.SetSitting(false);
        yield break;
    }
}

public sealed class TechnicalSeat : StewardsSeat;

/// <summary>Behind a cash desk.</summary>
public sealed class StewardsDutyFree : CrewPost;

/// <summary>Behind the roulette or the bar.</summary>
public sealed class StewardCasino : CrewPost;

/// <summary>Beside the barber's chair of the same crew index.</summary>
public sealed class StewardsBarberPoint : CrewPost
{
    [Authored]
    public int CrewIndex { get; private set; }

    public override IEnumerator<Wait> Release(CharacterInteractableContext context)
    {
        CanInteract = true;
        yield break;
    }
}

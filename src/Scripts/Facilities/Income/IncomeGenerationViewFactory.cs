namespace Quillmoor.Scripts.Factories;

using System.Numerics;
using Quillmoor.Scripts.Core.Pool;

/// <param name="Duration">Seconds in which a row of seats earns once.</param>
public sealed record IncomeGenerationCreationArgs(
    Vector3 Position,
    float Duration,
    FacilityData FacilityData,
    IReadOnlyList<SeatEntity> Seats
) : IComponentFactoryArgs;

/// <summary>Hangs a bubble over a facility; it is hidden until its strategy shows it.</summary>
public sealed class IncomeGenerationViewFactory : ComponentSingleFactory<IncomeGenerationCreationArgs, IncomeGenerationComponent>
{
    private static readonly Vector3 Above = new(0, 3, 0);

    public override IncomeGenerationComponent Create(IncomeGenerationCreationArgs args)
    {
        var bubble = PoolManager.InstantiateFromPool(Template.Object, args.Position + Above).ResolveComponent<IncomeGenerationComponent>();
        bubble.Init(args);
        return bubble;
    }
}

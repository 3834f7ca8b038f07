/*
 * Takes timers from the pool and places them at a given position. Construction timers are matched
 * to a template by TimerType, and gate timers use the first template. The view comes back without
 * a target, so the caller must still initialise it.
 */
namespace Quillmoor.Scripts.Factories;

using System.Numerics;
using Quillmoor.Scripts.Core.Pool;

public sealed record ConstructionTimer(TimerType Type, Vector3 Position) : IComponentFactoryArgs;

/// <summary>Hangs a timer over a building site.</summary>
public sealed class ConstructionTimerFactory : ComponentArrayFactory<ConstructionTimer, ConstructionTimerView>
{
    public override ConstructionTimerView Create(ConstructionTimer args)
    {
        var template = TemplateOrFirst(timer => timer.TimerType == args.Type);
        return PoolManager.InstantiateFromPool(template.Object, args.Position).SceneObject.Get<ConstructionTimerView>()!;
    }
}

public sealed record UpgradingTimer(Vector3 Position) : IComponentFactoryArgs;

/// <summary>Hangs a timer over a gate that gets its next rank.</summary>
public sealed class GateUpgradeTimerFactory : ComponentArrayFactory<UpgradingTimer, GateUpgradeTimerView>
{
    /// <summary>
    /// Needs at least one template, since the index throws on an empty list.
    /// </summary>
    public override GateUpgradeTimerView Create(UpgradingTimer args) =>
        PoolManager.InstantiateFromPool(Templates[0].Object, args.Position).ResolveComponent<GateUpgradeTimerView>();
}

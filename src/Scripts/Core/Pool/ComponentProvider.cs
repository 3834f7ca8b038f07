/*
 * Finds the components of one pooled object by the type each declares, and by an id where several
 * share it; PoolObject registers them all before the first PostAwake, so neighbours can be
 * resolved from then on.
 */
namespace Quillmoor.Scripts.Core.Pool;

/// <summary>A component that others on its pooled object find by type.</summary>
public interface IPoolComponent
{
    Type ComponentBindType { get; }
}

/// <summary>Tells apart several components that answer to one type.</summary>
public interface IPoolComponentIdentifier
{
    object? ComponentBindId { get; }
}

internal sealed class ComponentProvider
{
    private readonly Dictionary<Type, IPoolComponent> _componentsMap = [];
    private readonly Dictionary<(Type, object), IPoolComponent> _identifierComponentsMap = [];

    internal void Register(IPoolComponent component)
    {
        var type = component.ComponentBindType;
        // A null id counts as none and goes by type alone; a second component with the same type
        // and id makes Add throw.
        if (component is IPoolComponentIdentifier { ComponentBindId: { } id })
            _identifierComponentsMap.Add((type, id), component);
        else if (!_componentsMap.TryAdd(type, component))
            throw new InvalidOperationException(
                $"""
                Component with type {type.Name} already registered.
                Try to implement IPoolComponentIdentifier interface for bind two or more components with same type

                """
            );
    }

    /// <summary>
    /// Matches the declared type exactly, not its bases, and throws when nothing is found; an
    /// unknown id does not fall back to the type alone.
    /// </summary>
    internal T Resolve<T>(object? id)
        where T : class => (T)(id == null ? _componentsMap[typeof(T)] : _identifierComponentsMap[(typeof(T), id)]);
}

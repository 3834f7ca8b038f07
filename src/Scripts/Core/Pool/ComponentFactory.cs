/*
 * Supplies pooled components made from authored templates. Injection sets PoolManager first and
 * then runs PostInject, where the two derived bases make a pool for each template. A concrete
 * factory adds Create, which can then count on those pools.
 */
namespace Quillmoor.Scripts.Core.Pool;

using System.Numerics;

/// <summary>What a factory needs to know for one object.</summary>
public interface IComponentFactoryArgs;

public interface IComponentFactory<in TArgs, out TReturn>
    where TArgs : IComponentFactoryArgs
{
    TReturn Create(TArgs args);
}

/// <summary>Hands out objects that are ready to use. Their pools are made before the first request.</summary>
public abstract class ComponentFactory<TArgs, TReturn> : ViewCached, IComponentFactory<TArgs, TReturn>
    where TArgs : IComponentFactoryArgs
{
    [Inject]
    public PoolManager PoolManager { get; set; }

    [PostConstruct]
    public virtual void PostInject() { }

    public abstract TReturn Create(TArgs args);
}

public abstract class ComponentSingleFactory<TArgs, TReturn> : ComponentFactory<TArgs, TReturn>
    where TArgs : IComponentFactoryArgs
    where TReturn : Component
{
    [Authored]
    public TReturn Template;

    /// <summary>
    /// One copy to begin with, and one more whenever all are out, so none in use is taken back.
    /// CreatePool throws for a template that has a pool already, so two factories cannot share one
    /// through the same manager.
    /// </summary>
    public override void PostInject() => PoolManager.CreatePool(Template.Object, 1, 1);
}

public abstract class ComponentArrayFactory<TArgs, TReturn> : ComponentFactory<TArgs, TReturn>
    where TArgs : IComponentFactoryArgs
    where TReturn : Component
{
    [Authored]
    public TReturn[] Templates = [];

    /// <summary>
    /// Without a match the first template serves, so an empty array throws here.
    /// </summary>
    protected TReturn TemplateOrFirst(Predicate<TReturn> wanted) => Array.Find(Templates, wanted) ?? Templates[0];

    public override void PostInject()
    {
        foreach (var template in Templates)
            PoolManager.CreatePool(template.Object, 1, 1);
    }
}

public class FactoryDefaultArgs<TKey> : IComponentFactoryArgs
{
    public TKey TemplateKey { get; set; } = default!;
    public bool IsLocal { get; set; }
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;
    public Transform? Parent { get; set; }
}

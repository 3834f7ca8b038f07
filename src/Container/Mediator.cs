namespace Container;

/// <summary>Stands between a view and the rest of the game, so that the view need not know it.</summary>
public abstract class Mediator
{
    internal abstract void Attach(Component view);

    /// <summary>The view and the mediator are filled; the view wakes next.</summary>
    protected internal virtual void OnRegister() { }

    /// <summary>The view is gone.</summary>
    protected internal virtual void OnRemove() { }
}

public abstract class Mediator<TView> : Mediator
    where TView : Component
{
    public TView View { get; private set; } = null!;

    internal override void Attach(Component view) => View = (TView)view;
}

public sealed class MediationBinder
{
    private readonly InjectionBinder _injection;

    internal MediationBinder(InjectionBinder injection) => _injection = injection;

    /// <summary>Each view of that class which this context fills gets a mediator of its own.</summary>
    public void Bind<TView, TMediator>()
        where TView : Component
        where TMediator : Mediator<TView> => _injection.Rebind<Mediator<TView>>().To<TMediator>();
}

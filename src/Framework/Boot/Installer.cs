namespace Core.Boot;

using Container;

/// <summary>A package of services: what it binds, and what it does while the program starts.</summary>
public interface IInstaller
{
    /// <summary>Commands to run while the program starts, in their order; there may be none.</summary>
    Type[]? BootSequenceCommands { get; }

    void MapDependencies(InjectionBinder injectionBinder, MediationBinder mediationBinder, CommandBinder commandBinder);
}

/// <summary>An installer that stands in the first scene, with its settings.</summary>
public abstract class Installer : Component, IInstaller
{
    protected InjectionBinder InjectionBinder { get; private set; } = null!;
    protected MediationBinder MediationBinder { get; private set; } = null!;
    protected CommandBinder CommandBinder { get; private set; } = null!;

    public virtual Type[]? BootSequenceCommands => null;

    public virtual void MapDependencies(InjectionBinder injectionBinder, MediationBinder mediationBinder, CommandBinder commandBinder)
    {
        (InjectionBinder, MediationBinder, CommandBinder) = (injectionBinder, mediationBinder, commandBinder);
        MapInjections();
        MapMediators();
        MapCommands();
    }

    /// <summary>Services for all; a contract's null object gives way to the real one by a rebinding.</summary>
    protected abstract void MapInjections();

    protected virtual void MapMediators() { }

    protected virtual void MapCommands() { }
}

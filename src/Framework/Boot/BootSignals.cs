namespace Core.Boot;

using Container;

/// <summary>The sequence is about to start. Carries the number of its commands.</summary>
public sealed class PreInstallersSignal : Signal<int>;

/// <summary>Starts the sequence.</summary>
public sealed class StartContextSignal : Signal;

/// <summary>The command of that number is about to run.</summary>
public sealed class NextInstallerCommandSignal : Signal<int>;

/// <summary>Every command has finished.</summary>
public sealed class PostInstallersSignal : Signal;

public sealed class PreInstallerModel
{
    /// <summary>The sequence has been announced.</summary>
    public bool IsDispatched;
}

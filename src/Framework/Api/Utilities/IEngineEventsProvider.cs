/*
 * Passes on focus, pause and quit to code outside components; the null object accepts handlers but
 * drops them without a warning, so code that relies on a quit handler never gets its call there.
 */
namespace Core.Api.Utilities.Providers;

/// <summary>The moments of the program for those who are no components.</summary>
public interface IEngineEventsProvider
{
    event Action<bool> OnApplicationFocusEvent;
    event Action<bool> OnApplicationPauseEvent;
    event Action OnApplicationQuitEvent;
}

public sealed class NullEventsProvider : IEngineEventsProvider
{
    public event Action<bool> OnApplicationFocusEvent
    {
        add { }
        remove { }
    }

    public event Action<bool> OnApplicationPauseEvent
    {
        add { }
        remove { }
    }

    public event Action OnApplicationQuitEvent
    {
        add { }
        remove { }
    }
}

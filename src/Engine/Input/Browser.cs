namespace Engine;

/// <summary>Pages of the web that the player asks for. The window has the system show them.</summary>
public sealed class Browser
{
    /// <summary>The last one.</summary>
    public string Address { get; private set; } = "";

    public event Action<string>? Opened;

    /// <summary>Nothing else than pages: an address could as well name a program.</summary>
    public void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("https" or "http"))
        {
            Log.Warning($"\"{address}\" is no page of the web.");
            return;
        }
        Address = page.AbsoluteUri;
        Opened?.Invoke(Address);
    }
}

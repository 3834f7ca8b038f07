namespace Engine;

/// <summary>Settings that content files fill and that belong to no object. Loaded once and shared by all who ask.</summary>
public abstract class Asset : ILiving
{
    public int Id { get; } = Living.NextId();

    /// <summary>Where it was read from; empty for one made in code.</summary>
    public string Path
    {
        get;
        internal set => (field, Name) = (value, value[(value.LastIndexOf('/') + 1)..]);
    } = "";

    public string Name { get; private set; } = "";

    public bool IsAlive { get; internal set; } = true;

    /// <summary>Its fields are filled: the moment to build tables and to set what changes while the game runs.</summary>
    protected virtual void OnEnable() { }

    /// <summary>What is wrong with it and can only be seen beside other files. The content check asks; the game does not.</summary>
    protected internal virtual IEnumerable<string> FindFaults() => [];

    /// <param name="report">Told what the file should say instead, when the fields do not go together.</param>
    internal void CallEnable(Action<string>? report = null)
    {
        try
        {
            OnEnable();
        }
        catch (FormatException e) when (report != null)
        {
            report(e.Message);
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }

    public override string ToString() => $"{Path} ({GetType().Name})";
}

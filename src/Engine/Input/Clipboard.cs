namespace Engine;

/// <summary>What the player can paste elsewhere. The window passes it on to the system.</summary>
public sealed class Clipboard
{
    public string Text { get; private set; } = "";

    public event Action<string>? Copied;

    public void Copy(string text)
    {
        Text = text;
        Copied?.Invoke(text);
    }
}

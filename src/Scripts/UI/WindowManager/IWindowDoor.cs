namespace Quillmoor.Scripts;

/// <summary>Opens windows by their class names, for the pilot and the developer menu. Whoever keeps the windows is bound as this.</summary>
public interface IWindowDoor
{
    /// <param name="options">Fields of the window's options, as text; over those of its first sample, or of "Sample".</param>
    /// <returns>Why it does not open; none when it does.</returns>
    string? Open(string window, IReadOnlyDictionary<string, string> options);

    /// <summary>Open, with its opening movement done.</summary>
    bool IsOpen(string window);
}

/*
 * Copies a text to the game's clipboard and logs it; a null or empty text only logs an error.
 */
namespace Core.Utilities.Clipboard;

public static class ClipboardExtension
{
    public static void CopyToClipboard(this string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            Log.Error("Input text is null or empty");
            return;
        }
        Game.Current.Clipboard.Copy(text);
        Log.Info("The text was added to the clipboard");
    }
}

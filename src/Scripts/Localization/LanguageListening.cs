namespace Quillmoor.Scripts;

public static class LanguageListening
{
    /// <summary>For texts that code puts together, and that stay on the screen while the player picks another language.</summary>
    public static void Hear(this Component view, ILanguageService languages, Action rewrite)
    {
        languages.OnLanguageChanged += Rewrite;
        view.AtEnd(() => languages.OnLanguageChanged -= Rewrite);

        void Rewrite(string language) => rewrite();
    }
}

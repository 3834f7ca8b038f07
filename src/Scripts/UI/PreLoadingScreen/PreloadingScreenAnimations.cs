namespace Quillmoor.Scripts.UI.PreLoadingScreen;

/// <summary>Keeps something moving beside the word that says the game is loading.</summary>
public sealed class PreloadingScreenAnimations : Component
{
    /// <summary>Shown in turn.</summary>
    [Authored]
    private string[] _loadingStrings = [];

    [Authored]
    private Label _loadingTextDots;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _nextStringDelay = 0.5f;

    protected override void OnEnable() => Run(ShowStrings());

    private IEnumerator<Wait> ShowStrings()
    {
        for (int i = 0; _loadingStrings.Length > 0; i++)
        {
            _loadingTextDots.Text = _loadingStrings[i % _loadingStrings.Length];
            yield return Wait.RealSeconds(_nextStringDelay);
        }
    }
}

/*
 * Writes the version and build number into its label, when enabled and again when the texts
 * change.
 */
namespace Core.LoadingScreen;

/// <summary>Says which version this is, for whoever reports a fault.</summary>
[Requires(typeof(Label))]
public sealed class VersionLabel : Component
{
    [Authored]
    private string _term = "";

    protected override void OnEnable()
    {
        Hear(Game.Current.Texts.Changed, Show);
        Show();
    }

    private void Show()
    {
        int build = CheatSystem.BuildFacts.Number;
        // A term without a text serves as the format itself; {0} is the version and {1} the build.
        Get<Label>()!.Text = string.Format(Game.Current.Texts.Find(_term) ?? _term, Game.Current.Options.Version, build);
    }
}

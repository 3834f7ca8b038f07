namespace Core.LoadingScreen;

using System.Globalization;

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
        if (!int.TryParse(Game.Current.Resources.Get<string>("BuildPipeline/buildNumber"), CultureInfo.InvariantCulture, out int build))
            build = -1;
        Get<Label>()!.Text = string.Format(Game.Current.Texts.Find(_term) ?? _term, Game.Current.Options.Version, build);
    }
}

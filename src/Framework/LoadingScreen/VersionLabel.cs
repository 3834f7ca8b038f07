namespace Core.LoadingScreen;

/// <summary>Says which version this is, for whoever reports a fault.</summary>
[Requires(typeof(Label))]
public sealed class VersionLabel : Component
{
    [Authored]
    private string _term = "";

    protected override void OnEnable()
    {
        Game.Current.Texts.Changed.Add(Show);
        Show();
    }

    protected override void OnDisable() => Game.Current.Texts.Changed.Remove(Show);

    private void Show()
    {
        var build = Game.Current.Resources.Get<string>("BuildPipeline/buildNumber")?.Trim() ?? "0";
        Get<Label>()!.Text = string.Format(Game.Current.Texts.Find(_term) ?? _term, Game.Current.Options.Version, build);
    }
}

/*
 * Writes the version, build number and platform into two optional labels on waking. Each click
 * then flips a flag and slides the panel to the matching place.
 */
namespace Quillmoor.Scripts.UI.Settings;

using System.Runtime.InteropServices;

/// <summary>Says which build runs, and on what. For test builds: a tap puts it away or brings it back.</summary>
public sealed class ProjectVersionView : Component, IPointerClick
{
    private const float Way = 500,
        Seconds = 0.25f;

    [Authored]
    private RectTransform _versionPanel;

    [Authored]
    private Label? _version;

    [Authored]
    private Label? _platform;

    private bool _isActive = true;

    protected override void OnWake()
    {
        // Without the file the game goes on: a warning is logged and the label shows build 0.
        var build = Game.Current.Resources.Get<string>("BuildPipeline/buildNumber")?.Trim();
        if (build == null)
            Log.Warning("Can't read build number file BuildPipeline/buildNumber");
        if (_version != null)
            _version.Text = $"v{Game.Current.Options.Version} ({build ?? "0"})";
        if (_platform != null)
            _platform.Text = RuntimeInformation.RuntimeIdentifier;
    }

    void IPointerClick.OnClick(PointerEvent e)
    {
        _isActive = !_isActive;
        // A second tap may come within the 0.25 seconds of the last slide. That one is stopped
        // first, so two moves do not pull at the panel; the new one starts from where it stands.
        Game.Current.Tweens.Kill(_versionPanel);
        _versionPanel.MoveAnchoredTo(new(0, _isActive ? 0 : -Way), Seconds).With(_isActive ? Ease.OutQuad : Ease.InQuad);
    }
}

/*
 * Puts each template from the Widgets and Gallery resources through the same short life in one
 * running game: copied, run, switched off and on, and destroyed. Errors are checked after each
 * template, so a failure carries its name, and what still holds the parts is checked once at the
 * end.
 */
namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.UI.WindowManager;

public sealed class EveryWidgetTests : IDisposable
{
    private readonly Playing _play = new();

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Every_widget_comes_and_goes_and_leaves_nothing_behind()
    {
        var desk = Canvas.Create("Desk");
        var parts = new List<object>();
        foreach (
            var (name, template) in _play
                .Game.Resources.GetAll<SceneObject>("Widgets")
                .Concat(_play.Game.Resources.GetAll<SceneObject>("Gallery"))
        )
        {
            var widget = template.Copy(desk.Transform);
            _play.Frames(10);
            widget.IsActive = false;
            _play.Frames();
            widget.IsActive = true;
            _play.Frames(2);
            // Gathered before Destroy, while the tree can still be walked; inactive parts are
            // included.
            parts.AddRange(widget.AllBelow<Component>(true).SelectMany(part => new object[] { part, part.Object }).Distinct());
            widget.Destroy();
            _play.Frames(2);
            Assert.True(_play.Errors.Count == 0, $"{name}: {string.Join('\n', _play.Errors)}");
        }
        _play.Seconds(1);
        Assert.Empty(Holders.Of(parts).Keys);
    }
}

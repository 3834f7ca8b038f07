/*
 * Times making, showing and destroying 1,000 copies of a small template. Measure writes the
 * template into a temporary content folder before the game starts, fetches it by its file name and
 * copies it under one list object. Price is the component the template uses: its attributes carry
 * the names of the authored fields without the underscore.
 */
namespace Benchmarks;

public sealed class Price : Component
{
    [Authored]
    private SceneObject _icon;

    [Authored]
    private List<Price> _others;

    [Authored]
    private string _text;

    [Authored]
    private float _amount;

    protected override void OnEnable() => _amount++;
}

/// <summary>Rows of a list, as windows make and drop them.</summary>
internal static class TemplateCopies
{
    private const string Row = """
        <Price text="Buy" amount="3" others="#Row/*" size="600,100">
          <Price name="Icon" icon="#Row"/><Price name="B" icon="#Row"/><Price name="C" icon="#Row"/><Price name="D" icon="#Row"/>
          <Object name="E"><Price name="F" icon="#Row"/><Price name="G" icon="#Row"/><Price name="H" icon="#Row"/><Object name="I"/></Object>
        </Price>
        """;

    internal static void Measure(Table table)
    {
        var folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "interface"));
        File.WriteAllText(Path.Combine(folder, "interface", "Row.xml"), Row);
        using (
            var game = new Game(
                new()
                {
                    DataFolder = folder,
                    ContentFolder = folder,
                    Rooms = [typeof(Price).Assembly],
                }
            )
        )
        {
            var row = game.Resources.Get<SceneObject>("Row") ?? throw new InvalidOperationException("The template is faulty.");
            var list = new SceneObject("List");
            table.Measure(
                "1,000 copies of a ten-object template made, shown, destroyed",
                60,
                () =>
                {
                    for (int i = 0; i < 1000; i++)
                        row.Copy(list.Transform);
                    game.Frame(1 / 60.0);
                    // Without this the 30 runs, settling included, would pile up 30,000 rows. The
                    // frame after it keeps what the engine still does about the destruction inside
                    // the measured time.
                    list.Transform.DestroyChildren();
                    game.Frame(1 / 60.0);
                },
                times: 20
            );
        }
        Directory.Delete(folder, true);
    }
}

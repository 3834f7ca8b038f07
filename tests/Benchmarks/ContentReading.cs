/*
 * Writes a card and a window made of 100 such cards as interface files, then measures how long the
 * game takes to turn them into a template. One temporary folder serves as both data and content
 * folder, and it is deleted only after the game is disposed of.
 */
using System.Text;

namespace Benchmarks;

/// <summary>A window's file becomes a template: paid once, when the window is first asked for.</summary>
internal static class ContentReading
{
    internal static void Measure(Table table)
    {
        var folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
        var files = Path.Combine(folder, "interface");
        Directory.CreateDirectory(files);
        File.WriteAllText(Path.Combine(files, "Card.xml"), Card);
        File.WriteAllText(Path.Combine(files, "Window.xml"), Window());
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
            table.Measure(
                "A window of 600 objects from 100 templates read",
                20,
                () =>
                {
                    // Drops what the turn before has loaded; otherwise later turns could get the
                    // finished template back without reading anything.
                    game.Forget();
                    if (game.Resources.Get<SceneObject>("Window") == null)
                        throw new InvalidOperationException("The template is faulty.");
                },
                times: 200
            );
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Six objects: the outer box, Icon, Title, Text, Buy and Caption. A hundred cards make the 600
    /// in the row's name. Window refers to Icon and Title by name, so a renaming has to be done in
    /// both.
    /// </summary>
    private const string Card = """
        <Box size="600,160" fill="#FFFFFF" radius="30">
          <Image name="Icon" anchor="Left" size="96" position="24,0"/>
          <Label name="Title" anchor="TopLeft" position="140,-20" size="300,40" text="Title" fontSize="30"/>
          <Label name="Text" anchor="BottomLeft" position="140,20" size="300,60" text="Text"/>
          <Box name="Buy" anchor="Right" size="180,76" position="-20,0" radius="24"><Button click="#Caption.Redraw"/><Label name="Caption" anchor="Stretch" text="Buy"/></Box>
        </Box>
        """;

    /// <summary>
    /// Each card is an Object taken from Card.xml with its own title, such as "Card 7", and a Price
    /// pointed at its icon.
    /// </summary>
    private static string Window()
    {
        var text = new StringBuilder(
            "<Price size=\"700,1200\" others=\"#Icons/*\"><Object name=\"Icons\"><Price icon=\"#List\"/></Object><Object name=\"List\">"
        );
        for (int i = 0; i < 100; i++)
            text.Append(
                $"<Object name=\"Card{i}\" from=\"Card\"><Price icon=\"#Icon\"/><Change name=\"Title\" text=\"Card {i}\"/></Object>"
            );
        // Closes the List object and the outer Price, which the first piece of text left open.
        return text.Append("</Object></Price>").ToString();
    }
}

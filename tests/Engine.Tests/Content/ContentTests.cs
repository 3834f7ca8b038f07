/*
 * Reads XML content into scene objects, components and settings and checks the values, the
 * references and the faults. The classes at the top are targets for the reader: their authored or
 * marked fields are filled from a file or from the object's surroundings. A test gives TestContent
 * pairs of path and text, asks Resources for a path without its top folder, and then looks at the
 * result and at Faults. Where a test copies a template, it also checks what the copy shares with
 * it and what it has for itself.
 */
using System.Numerics;

namespace Engine.Tests;

public enum Rarity
{
    Common,
    Rare,
    Epic,
}

public sealed class Tag : Component
{
    [Authored]
    public string Text = "";

    [Authored]
    public Color Color = Color.White;

    public int Shown;

    public void Show(int times) => Shown += times;
}

public sealed class Board : Component
{
    /// <summary>
    /// Written as title in a file. Without that attribute an object named Title fills it, and with
    /// neither the file has a fault, because the type is not nullable; the subtitle below may be
    /// missing.
    /// </summary>
    [Authored]
    private Tag _title;

    [Authored]
    private Tag? _subtitle;

    [Authored]
    private List<Tag> _slots = [];

    [Authored]
    public Dictionary<Rarity, Vector2> Sizes = [];

    [Authored]
    public List<Frame> Frames = [];

    [Authored]
    public readonly GameEvent Opened = new();

    /// <summary>
    /// The true takes in inactive objects; without it, as in Seeker.Shown, they are passed over.
    /// </summary>
    [GetComponentInChildren(true)]
    private Tag[] _all = [];

    /// <summary>
    /// A path such as Rows/Slot names the template of another file, which copies go on sharing.
    /// With # in front it names an object of the same file.
    /// </summary>
    [Authored]
    public SceneObject? Row;

    [Authored]
    public TimeSpan Wait;

    public sealed record Frame(Rarity Rarity, Tag? Glow, float Width);

    public Tag Title => _title;
    public Tag? Subtitle => _subtitle;
    public IReadOnlyList<Tag> Slots => _slots;
    public IReadOnlyList<Tag> All => _all;
    public int Collected;

    protected override void Collect() => Collected = _all.Length;
}

/// <summary>
/// Nothing here is written in a file. The marks fill the fields from the object itself, its
/// children, its parents or the scene, so Above and Anywhere stay null in a template and are found
/// once a copy has been put somewhere.
/// </summary>
public sealed class Seeker : Component
{
    [GetComponent]
    public Tag? Beside;

    [GetComponentInChildren]
    public Tag? Shown;

    [GetComponentInChildren("Hidden")]
    public Tag? Named;

    [AddComponent]
    public TouchArea Added;

    [GetComponentInParent]
    public Canvas? Above;

    [FindObjectOfType]
    public Camera? Anywhere;
}

public abstract class Prize;

public sealed class Coins : Prize
{
    public int Amount;
}

public sealed class Gem : Prize;

public sealed class Prices : Asset
{
    [Authored]
    public List<Prize> Prizes;

    [Authored]
    public Prize? Best;

    [Authored]
    public Dictionary<Rarity, Step> ByRarity;

    [Authored]
    public Prices? Next;

    [Authored]
    public int Base;

    [Authored]
    public List<Step> Steps = [];

    /// <summary>
    /// Its public fields are filled without the Authored mark. It can be an entry of a list or
    /// dictionary, or the root of a file that an entry begins from.
    /// </summary>
    public class Step
    {
        public int Rank;
        public double Price;
    }

    public int Enabled;

    protected override void OnEnable() => Enabled++;
}

public sealed class ContentTests
{
    [Fact]
    public void A_tree_is_filled_as_its_file_says()
    {
        using var content = new TestContent(
            ("interface/Rows/Slot.xml", """<Object><Tag text="slot"/><Object name="Glow"><Tag text="glow"/></Object></Object>"""),
            (
                "interface/Windows/Board.xml",
                """
                <Board slots="#Slots/*" wait="00:01:30" row="Rows/Slot" opened="#Title.Show(3); #Title.IsActive(false)">
                  <sizes Rare="1,2" Epic="3"/>
                  <frames><item rarity="Epic" glow="#Second/Glow" width="2.5"/></frames>
                  <Tag name="Title" text="Gates" color="#FF0000" position="1,2,3"/>
                  <Object name="Slots">
                    <Object name="First" from="Rows/Slot"/>
                    <Object name="Second" from="Rows/Slot" active="false" text="two"><Change name="Glow" text="brighter"/></Object>
                  </Object>
                </Board>
                """
            )
        );
        var board = content.Resources.Get<Board>("Windows/Board")!;

        Assert.Empty(content.Faults);
        Assert.Equal("Board", board.Name);
        Assert.Equal(
            ("Gates", Color.Parse("#FF0000"), new Vector3(1, 2, 3)),
            (board.Title.Text, board.Title.Color, board.Title.Transform.LocalPosition)
        );
        Assert.Null(board.Subtitle);
        Assert.Equal(["slot", "two"], board.Slots.Select(s => s.Text));
        Assert.False(board.Slots[1].Object.IsActive);
        // A single number fills both parts of the vector.
        Assert.Equal(new Vector2(3), board.Sizes[Rarity.Epic]);
        Assert.Equal(("brighter", 2.5f), (board.Frames[0].Glow!.Text, board.Frames[0].Width));
        // Title, two slots and the Glow in each of them; the second slot counts although it is
        // inactive.
        Assert.Equal(5, board.All.Count);
        Assert.Equal(TimeSpan.FromSeconds(90), board.Wait);

        var copy = board.Copy();
        // Runs the calls of the file in the copy: Show(3) on its own Title, then IsActive(false).
        // The template's Title still has 0, so the event's targets were redirected, as was the
        // Glow of the frame.
        copy.Opened.Raise();
        Assert.Equal((3, false), (copy.Title.Shown, copy.Title.Object.IsActive));
        Assert.Equal(0, board.Title.Shown);
        Assert.Same(copy.Slots[1].Transform.Find("Glow")!.Get<Tag>(), copy.Frames[0].Glow);
        Assert.Same(board.Row, copy.Row);
    }

    [Fact]
    public void A_file_goes_on_with_what_it_begins_from()
    {
        using var content = new TestContent(
            ("interface/Frames/Sheet.xml", """<Object name="Sheet"><Tag name="Title" text="?"/><Object name="Body"/></Object>"""),
            (
                "interface/Windows/Gate.xml",
                """<Board from="Frames/Sheet"><Change name="Title" text="Gate"/><Change name="Body"><Tag name="Subtitle" text="one"/></Change></Board>"""
            ),
            ("interface/Windows/Other.xml", """<Object from="Windows/Gate"><Change name="Subtitle" text="two"/></Object>""")
        );
        var (gate, other) = (content.Resources.Get<Board>("Windows/Gate")!, content.Resources.Get<Board>("Windows/Other")!);

        Assert.Empty(content.Faults);
        Assert.Equal(("Gate", "Gate", "one"), (gate.Name, gate.Title.Text, gate.Subtitle!.Text));
        // Other says Object but is a Board, since it begins from one. Its change of the subtitle
        // stays out of Gate, which was read as "one", and each root is called after its own file.
        Assert.Equal(("Other", "Gate", "two"), (other.Name, other.Title.Text, other.Subtitle!.Text));
    }

    [Fact]
    public void A_template_knows_its_objects_however_a_copy_is_called()
    {
        using var content = new TestContent(
            ("interface/Rows/Card.xml", """<Board row="#Glow"><Tag name="Title"/><Object name="Glow"/></Board>"""),
            ("interface/Rows/Cards.xml", """<Object><Object name="Glow" from="Rows/Card"/></Object>""")
        );
        // The copy of the card is itself called Glow, like the object its row refers to. The
        // reference must lead to the child and not to the renamed root, so Row's parent has to be
        // the card.
        var card = content.Resources.Get<SceneObject>("Rows/Cards")!.Transform.Children[0].Object.Get<Board>()!;
        Assert.Equal(card.Object, card.Row!.Transform.Parent!.Object);
    }

    [Fact]
    public void Records_are_of_the_class_that_is_written_and_go_on_with_their_template()
    {
        using var content = new TestContent(
            (
                "settings/Low.xml",
                """<Prices><prizes><Coins amount="3"/><Gem/></prizes><best><Coins amount="9"/></best><byRarity><Rare rank="1" price="5"/></byRarity></Prices>"""
            ),
            ("settings/High.xml", """<Prices from="Low"><Gem/><byRarity><Rare price="6"/><Epic/></byRarity></Prices>""")
        );
        var (low, high) = (content.Resources.Get<Prices>("Low")!, content.Resources.Get<Prices>("High")!);

        Assert.Empty(content.Faults);
        Assert.Equal([typeof(Coins), typeof(Gem)], low.Prizes.Select(p => p.GetType()));
        Assert.Equal(9, Assert.IsType<Coins>(high.Best).Amount);
        // Gem stands directly under the root of High and still lands in Prizes. What High writes
        // replaces the inherited list instead of adding to it, while Best, which it leaves out,
        // keeps the Coins of Low.
        Assert.IsType<Gem>(Assert.Single(high.Prizes));
        Assert.Equal((1, 5.0), (low.ByRarity[Rarity.Rare].Rank, low.ByRarity[Rarity.Rare].Price));
        // Dictionaries are merged by key: the rank 1 comes from Low, the price 6 from High. Low
        // keeps its 5, so the entry was not changed in place.
        Assert.Equal((1, 6.0), (high.ByRarity[Rarity.Rare].Rank, high.ByRarity[Rarity.Rare].Price));
        Assert.Equal(0, high.ByRarity[Rarity.Epic].Rank);
    }

    [Fact]
    public void Settings_may_refer_to_those_that_begin_from_them()
    {
        using var content = new TestContent(
            ("settings/One.xml", """<Prices base="1" next="Two"/>"""),
            ("settings/Two.xml", """<Prices from="One" next="One"/>""")
        );
        var one = content.Resources.Get<Prices>("One")!;

        Assert.Empty(content.Faults);
        // One refers to Two while Two takes its base from One. The circle must close on the same
        // object, and Two must still receive the 1.
        Assert.Equal((1, one), (one.Next!.Base, one.Next.Next));
    }

    [Fact]
    public void Every_fault_of_a_file_is_told_at_once()
    {
        using var content = new TestContent(
            (
                "settings/Bad.xml",
                """
                <Board active="flase" layer="top" wat="1">
                  <Tag name="Title" color="redd"/>
                  <sizes Rare="x" Epik="1"/>
                  <frames><item rarity="Rar"/><item widht="2"/></frames>
                </Board>
                """
            )
        );
        content.Resources.Get<SceneObject>("Bad");
        // Three faults for the attributes of the root, one for the colour, two for the sizes and
        // two for the frames. Title is there, under its right name, so the missing field adds no
        // ninth.
        Assert.Equal([1, 1, 1, 2, 3, 3, 4, 4], content.Faults.Select(f => f.Line).Order());
    }

    [Fact]
    public void Changes_reach_several_objects_and_only_what_is_flat_becomes_a_rectangle()
    {
        using var content = new TestContent(
            ("rows/Row.xml", """<Tag><Tag name="A"/><Tag name="B"/><Object name="C"><Tag name="D"/></Object></Tag>"""),
            (
                "rows/Shown.xml",
                """<Object><Object from="Row" C.D.text="deep"><Tag name="E"/><Tag text="own"/><Change name="A,B" text="same"/></Object><Camera name="Eye" size="3"/><Object name="Flat" size="3"/></Object>"""
            )
        );
        var shown = content.Resources.Get<SceneObject>("Shown")!;

        Assert.Empty(content.Faults);
        // A Tag without a name sets the object's own, a Tag with a new name adds a child, and
        // C.D.text reaches down through two names. So the order is the root, A, B, D and the new
        // E, whose text stays empty.
        Assert.Equal(["own", "same", "same", "deep", ""], shown.AllBelow<Tag>().Select(t => t.Text));
        // On a Camera, size is the component's own field and leaves the transform plain. On a bare
        // Object there is no such field, and size makes it a rectangle.
        Assert.Equal((3f, false), (shown.GetBelow<Camera>()!.Size, shown.Transform.Find("Eye") is RectTransform));
        Assert.True(shown.Transform.Find("Flat") is RectTransform);
    }

    [Fact]
    public void Marked_fields_are_found_in_the_file_or_where_a_copy_is_put()
    {
        using var content = new TestContent(
            (
                "rows/Row.xml",
                """<Seeker><Object name="Hidden" active="false"><Tag text="hidden"/></Object><Tag name="Open" text="open"/></Seeker>"""
            )
        );
        var row = content.Resources.Get<Seeker>("Row")!;
        var canvas = Canvas.Create("Canvas");
        var camera = new SceneObject("Camera").Add<Camera>();
        // Being below the canvas is what fills Above. The template is checked afterwards, too: its
        // own fields stay null.
        var copy = row.Copy(canvas.Transform);

        Assert.Empty(content.Faults);
        Assert.Equal((null, "open", "hidden"), (copy.Beside, copy.Shown!.Text, copy.Named!.Text));
        Assert.Same(copy.Get<TouchArea>(), copy.Added);
        Assert.Equal((null, null), (row.Above, row.Anywhere));
        Assert.Equal((canvas, camera), (copy.Above, copy.Anywhere));
    }

    [Fact]
    public void A_broken_file_is_one_fault_and_takes_nobody_down()
    {
        using var content = new TestContent(
            ("rows/Broken.xml", "<Object><Tag></Object>"),
            ("rows/Row.xml", """<Object><Object from="Broken"/><Tag name="Sound"/></Object>"""),
            ("scenes/order.txt", "Place"),
            ("scenes/Place.xml", """<Scene><Object from="Row"/><Object name="Own"/></Scene>""")
        );
        content.Game.Scenes.Load(0);
        // Loading goes on in the background and is finished in frames, so both are run in turn.
        // The limit of 100 rounds lets a load that hangs end in a failed check instead of a test
        // that does not return.
        for (int i = 0; i < 100 && content.Game.Scenes.IsLoading; i++)
        {
            content.Game.Background.Wait();
            content.Frames();
        }

        Assert.Equal(["Row", "Own"], content.Game.Scenes.Active.Roots.Select(r => r.Name));
        Assert.NotNull(content.Game.Scenes.Active.Find<Tag>());
        // Row and the scene are built on the broken file, yet the fault is told once and at its
        // source.
        Assert.EndsWith("rows/Broken.xml", Assert.Single(content.Faults).File);
    }

    [Fact]
    public void What_is_missing_is_seen()
    {
        using var content = new TestContent(
            (
                "rows/Row.xml",
                """<Board size="100" row="Rows/Nothing"><Tag name="Title"/><Image name="Icon" picture="ui/nothing"/><Object from="Nothing"/></Board>"""
            )
        );
        var row = content.Resources.Get<Board>("Row")!;

        Assert.Equal(3, content.Faults.Count);
        // The missing template and the missing picture are not null: they carry the path that was
        // asked for.
        Assert.Equal("Rows/Nothing", row.Row!.Name);
        Assert.Equal("ui/nothing", row.Object.GetBelow<Image>()!.Picture!.ToString());
        row.Copy(Canvas.Create("Canvas").Transform);
        content.Frames();
        // The file has no Label, so the one found here comes from what takes the place of
        // something missing, once a copy lies on a canvas.
        Assert.Single(content.Game.Scenes.Active.FindAll<Label>());
    }

    [Fact]
    public void Settings_begin_from_others_file_by_file_or_folder_by_folder()
    {
        using var content = new TestContent(
            (
                "airplanes/One/Prices.xml",
                """<Prices base="5"><steps><item rank="1" price="10"/><item from="Steps/Second" price="25"/></steps></Prices>"""
            ),
            ("airplanes/Steps/Second.xml", """<Step rank="2" price="20"/>"""),
            ("airplanes/Two/Prices.xml", """<Prices from="One/Prices" base="6"/>"""),
            ("airplanes/Three/folder.xml", """<Folder from="Two"/>""")
        );
        // Three has no Prices.xml; its folder file takes over those of Two, which in turn begins
        // from One. So base is 6 from Two and the steps are One's, the second with rank 2 from
        // Steps/Second and its price of 20 overwritten by 25.
        var (one, two, three) = (
            content.Resources.Get<Prices>("One/Prices")!,
            content.Resources.Get<Prices>("Two/Prices")!,
            content.Resources.Get<Prices>("Three/Prices")!
        );

        Assert.Empty(content.Faults);
        Assert.Equal((5, 6, 6), (one.Base, two.Base, three.Base));
        Assert.Equal([(1, 10.0), (2, 25.0)], three.Steps.Select(s => (s.Rank, s.Price)));
        Assert.NotSame(two, three);
        Assert.Same(one, content.Resources.Get<Prices>("One/Prices"));

        var own = content.Resources.GetCopy<Prices>("One/Prices")!;
        // GetCopy must copy the steps as well, or this price would show up in the shared asset.
        // Enabled is 1 on both, one OnEnable for each.
        own.Steps[0].Price = 99;
        Assert.Equal((10.0, 1, 1), (one.Steps[0].Price, one.Enabled, own.Enabled));
    }

    /// <summary>
    /// Each file must give exactly one fault, so it is sound apart from the one mistake. That is
    /// why most boards have a Title: without it the missing field would be a second fault. Where
    /// title is looked for, the nearest match counts, two at the same depth are a fault, and
    /// objects inside another template are out of bounds.
    /// </summary>
    [Theory]
    [InlineData("""<Bord/>""", "There is no class Bord; did you mean \"Board\"?")]
    [InlineData("""<Board><Tag name="Title" txt="x"/></Board>""", "did you mean \"text\"?")]
    [InlineData("""<Board titel="#Title"><Tag name="Title"/></Board>""", "did you mean \"title\"?")]
    [InlineData("""<Board title="#Titel"><Tag name="Title"/></Board>""", "There is no object #Titel; did you mean \"Title\"?")]
    [InlineData("""<Board/>""", "Board needs title")]
    [InlineData(
        """<Board><Object name="A"><Tag name="Title"/></Object><Object name="B"><Tag name="Title"/></Object></Board>""",
        "are equally near"
    )]
    [InlineData("""<Board row="Rows/Slat"><Tag name="Title"/></Board>""", "did you mean \"Rows/Slot\"?")]
    [InlineData("""<Board><sizes Epik="1,2"/><Tag name="Title"/></Board>""", "did you mean \"Epic\"?")]
    [InlineData("""<Board opened="#Title.Shaw(1)"><Tag name="Title"/></Board>""", "did you mean \"Show\"?")]
    [InlineData("""<Board opened="#Title.Show"><Tag name="Title"/></Board>""", "needs a value")]
    [InlineData("""<Tag color="redd"/>""", "is no colour")]
    [InlineData("""<Object><Object from="Windows/Faulty"/></Object>""", "contains itself: Windows/Faulty > Windows/Faulty")]
    [InlineData("""<Object><Object name="X" from="Rows/Slot"><Change name="Glov" text="x"/></Object></Object>""", "did you mean \"Glow\"?")]
    [InlineData("""<Board><Object name="X" from="Rows/Head"/></Board>""", "Title lies in the template of X")]
    [InlineData("""<Object Glow.text="x"><Object name="X" from="Rows/Slot"/></Object>""", "Glow lies in the template of X")]
    public void A_fault_says_where_and_what_would_be_right(string file, string message)
    {
        using var content = new TestContent(
            ("interface/Rows/Slot.xml", """<Tag><Tag name="Glow"/></Tag>"""),
            ("interface/Rows/Head.xml", """<Object><Tag name="Title"/></Object>"""),
            ("interface/Windows/Faulty.xml", file)
        );
        content.Resources.Get<SceneObject>("Windows/Faulty");

        var fault = Assert.Single(content.Faults);
        Assert.Contains(message, fault.Text);
        // Cuts off the part before the first slash, so that the path begins with its top folder.
        Assert.Equal(("interface/Windows/Faulty.xml", 1), (fault.File[(fault.File.IndexOf('/') + 1)..], fault.Line));
    }

    private static readonly List<Rarity> Priced = []; // empty for the checks of other tests
    /// <summary>
    /// Reads the list when it is asked, not when it is built: Priced is filled later, and the check
    /// still finds the missing path for Epic.
    /// </summary>
    private static readonly ContentPath<Rarity, Prices> Composed = new("{rarity}/Prices", Priced);

    [Fact]
    public void The_check_reads_everything_also_what_code_puts_together()
    {
        using var content = new TestContent(
            ("prices/Rare/Prices.xml", "<Prices base='1'/>"),
            ("settings/Unused.xml", "<Prices bass='1'/>"),
            ("settings/Table.json", "{ \"a\": [1, }"),
            ("pictures/ui/icon.svg", "<svg xmlns='http://www.w3.org/2000/svg'><text>no</text></svg>"),
            ("scenes/order.txt", "Nowhere"),
            ("ui/icon.svg", "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 9 9'/>"),
            ("other/icon.svg", "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 9 9'/>")
        );
        Priced.AddRange([Rarity.Rare, Rarity.Epic]);
        Assert.Equal(1, Composed.Get(Rarity.Rare)!.Base);
        // Raises the fault of this file before the check does. It must still appear once in the
        // result.
        content.Resources.Get<Prices>("Unused");

        // ToArray finishes the check while Priced is still filled. The list is static, so it is
        // emptied before the comparison, which may throw.
        var faults = ContentCheck.Run(content.Game).Select(f => $"{f.File[(f.File.IndexOf('/') + 1)..]}:{f.Line} {f.Text}").ToArray();
        Priced.Clear();
        // Number and order of the faults must match as well. Rare has its file and gives none. The
        // last fault arises because ui/icon.svg and other/icon.svg both become the path icon
        // without their top folder, while pictures/ui/icon.svg becomes ui/icon and does not
        // collide.
        Assert.Collection(
            faults,
            f => Assert.Contains("Prices Epic/Prices ({rarity}/Prices), which is missing", f),
            f => Assert.Contains("There is no scene Nowhere", f),
            f => Assert.StartsWith("pictures/ui/icon.svg:1 The picture has no size", f),
            f => Assert.StartsWith("pictures/ui/icon.svg:1 Text looks different", f),
            f => Assert.StartsWith("settings/Table.json:1", f),
            f => Assert.Contains("did you mean \"base\"?", f),
            f => Assert.StartsWith("ui/icon.svg:0 Its path icon is taken", f)
        );
    }
}

namespace Engine.Tests;

public sealed class TextsTests
{
    private const string Languages = """
        [{ "name": "English", "native": "English", "code": "en" }, { "name": "German", "native": "Deutsch", "code": "de" }]
        """;

    private const string Gates = """
        {
          "NAME": { "en": "Gate {0}", "de": "Gate {0}" },
          "OPEN": { "en": "Open", "de": "Öffnen" },
          "NEW": { "en": "New" },
          "HELLO": { "en": "Hello\n", "de": "こんにちは" },
          "COUNT": { "en": "{0} of {1}", "de": "{0}" },
          "OPEN": { "en": "Open", "de": "Öffnen" }
        }
        """;

    private const string Sign = """
        <Object>
          <Label name="Known" text="@Gates/OPEN"/>
          <Label name="Unknown" text="@Gates/OPENN"/>
          <Label name="Plain" text="Open" active="false"/>
        </Object>
        """;

    private static TestContent Content() =>
        new(("texts/Languages.json", Languages), ("texts/Texts/Gates.json", Gates), ("interface/Sign.xml", Sign));

    [Fact]
    public void Labels_follow_the_language_and_missing_terms_show_themselves()
    {
        using var content = Content();
        var sign = content.Resources.Get<SceneObject>("Sign")!.Copy();
        string Shown() => string.Join(", ", sign.AllBelow<Label>(true).Select(l => $"{l.CharacterCount}"));

        Assert.Equal("4, 11, 4", Shown());
        content.Game.Texts.Use(content.Game.Texts.FindLanguage("de-AT")!);
        Assert.Equal("6, 11, 4", Shown());
        Assert.Equal("New", content.Game.Texts.Find("Gates/NEW"));
        content.Game.Texts.ShowsTerms = true;
        content.Game.Texts.Refresh();
        Assert.Equal("10, 11, 4", Shown());
    }

    [Fact]
    public void The_check_names_what_translators_have_to_do()
    {
        using var content = Content();
        Assert.Equal(
            [
                "text: There is no text Gates/OPENN.",
                "Gates/NEW is not translated to German.",
                "Gates/HELLO has characters that the font does not know: こんにちは",
                "Gates/COUNT has not the same {0}, {1}... in every language.",
                "OPEN stands there more than once, and only the last counts.",
            ],
            ContentCheck.Run(content.Game).Select(f => f.Text)
        );
    }
}

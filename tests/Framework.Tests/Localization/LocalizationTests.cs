/*
 * Runs the real LanguageService on language and text files given in memory, and reads the outcome
 * from a label. Start binds the service in a fresh context, and the one test then shows a term
 * with a parameter, switches the language and checks the label, the event and the current language
 * together. The content must exist before Start is called.
 */
namespace Core.Tests.Localization;

using Container;
using Core.Api.LocalizationService;
using Core.Api.LocalizationService.Views;
using Core.Api.SaveService;
using Core.Localization;
using Engine.Tests;

public sealed class LocalizationTests
{
    private const string Languages = """
        [{ "name": "English", "native": "English", "code": "en" }, { "name": "German", "native": "Deutsch", "code": "de" }]
        """;

    private const string Hall = """{ "LANDED": { "en": "{who} has landed", "de": "{who} ist gelandet" } }""";

    private static ILanguageService Start(TestContent content)
    {
        var binder = new Context().InjectionBinder;
        binder.Bind<ISaveService>().To<NullSaveService>().ToSingleton();
        binder.Bind<ILanguageService>().To<LanguageService>().ToSingleton();
        return binder.GetInstance<ILanguageService>();
    }

    [Fact]
    public void A_view_fills_in_names_and_follows_the_language()
    {
        using var content = new TestContent(("texts/Languages.json", Languages), ("texts/Texts/Hall.json", Hall));
        var service = Start(content);
        var told = new List<string>();
        service.OnLanguageChanged += told.Add;
        var board = SceneObject.Nowhere("Board", flat: true);
        content.Game.Scenes.Active.Adopt(board);
        var view = board.Add<LocalizeView>();
        // The part before the slash is the file Hall.json, the rest its key. The nameless
        // parameter must leave the text alone.
        view.SetTermWithParams("Hall/LANDED", [new() { Name = "who", Value = "Heron" }, new() { Name = "", Value = "nobody" }]);
        Assert.Equal("Heron has landed", view.Get<Label>()!.Text);

        // Klingon is not in the list, so it must change nothing and raise no event: told holds
        // German only.
        service.SetLanguage("Klingon");
        service.SetLanguage("German");
        Assert.Equal("Heron ist gelandet", view.Get<Label>()!.Text);
        Assert.Equal(["German"], told);
        Assert.Equal(("German", "de"), (service.GetCurrentLanguage(), service.GetCurrentLanguageCode()));
    }
}

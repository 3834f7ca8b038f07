/*
 * Walks players through the consent pages from first start to later ones and checks what each
 * module may do afterwards. A Visitor starts a game under a given law, IsAsked tells whether a
 * page is up, Answer presses its buttons, and Kill ends the run and hands over its files, which
 * the next Visitor gets as its past. Allowed and Sdk are static and Stored reads the consent file
 * afresh, so they have to be read while the visitor in question is the latest one started. The
 * last tests leave the visitors aside and check the file format and the choice of a law by region.
 */
namespace Quillmoor.Scripts;

using System.Text;
using Engine.Tests;
using Outside;
using Platform.Consent;
using Platform.Network;
using TessalySDK;
using static TessalySDK.ConsentData;
using static Visitor;
using Files = Dictionary<string, byte[]>;

public sealed class ConsentTests
{
    /// <summary>
    /// The order is that of Allowed: the first two flags follow the consent to analytics, the third
    /// the consent to ads.
    /// </summary>
    private static readonly (bool, bool, bool) Nothing = (false, false, false),
        Everything = (true, true, true);

    /// <summary>
    /// Plays a whole first run and returns the files it leaves. The number that opens the steps is
    /// the player's age; the default steps grant everything. A visitor who is not asked fails here,
    /// before the test proper begins.
    /// </summary>
    private static Files Decided(string law, string steps = "30 ConfirmBtn")
    {
        using var visitor = new Visitor(law);
        Assert.True(visitor.IsAsked());
        visitor.Answer(steps);
        return visitor.Kill();
    }

    /// <summary>
    /// Fills a new object from the file, so a test sees what would survive a kill and not what the
    /// SDK holds in memory. With no usable file the status stays UNKNOWN and the law empty.
    /// </summary>
    private static ConsentData Stored()
    {
        var data = new ConsentData();
        ConsentFileManager.LoadConsent(data);
        return data;
    }

    /// <summary>
    /// ConfirmBtn grants both at 16 and nothing at 12, under either law the younger player being
    /// refused. The switches behind ManageBtn start off, so SelectedBtn alone grants nothing and
    /// one Toggle step grants just its own half, while ConfirmAllBtn grants both whatever the
    /// switches say.
    /// </summary>
    [Theory]
    [InlineData("GDPR", "12 ConfirmBtn", false, false)]
    [InlineData("GDPR", "30 NecessaryBtn", false, false)]
    [InlineData("GDPR", "16 ConfirmBtn", true, true)]
    [InlineData("GDPR", "30 ManageBtn SelectedBtn", false, false)]
    [InlineData("GDPR", "30 ManageBtn ToggleAnalytics SelectedBtn", true, false)]
    [InlineData("GDPR", "30 ManageBtn ToggleAds SelectedBtn", false, true)]
    [InlineData("GDPR", "30 ManageBtn ConfirmAllBtn", true, true)]
    [InlineData("CCPA", "12 ConfirmBtn", false, false)]
    [InlineData("CCPA", "30 NecessaryBtn", false, false)]
    [InlineData("CCPA", "60 ConfirmBtn", true, true)]
    [InlineData("CCPA", "30 ManageBtn SelectedBtn", false, false)]
    [InlineData("CCPA", "30 ManageBtn ToggleAnalytics SelectedBtn", true, false)]
    [InlineData("CCPA", "30 ManageBtn ToggleAds SelectedBtn", false, true)]
    [InlineData("CCPA", "30 ManageBtn BackBtn ManageBtn ConfirmAllBtn", true, true)]
    public void A_decision_is_obeyed_and_the_next_start_asks_nothing(string law, string steps, bool analytics, bool ads)
    {
        // The first run is over before this one starts, because the argument is evaluated first;
        // only its files carry the decision across.
        using var next = new Visitor(law, Decided(law, steps));
        Assert.Equal((analytics, analytics, ads), Allowed); // in the first frame
        Assert.False(next.IsAsked());
        // An event has to be sent before the modules are compared, since a missing event proves a
        // refusal only when there was one to pass on.
        next.Game.Do(() => Playing.Get<IAnalyticsService>().TrackPrestigeLevel(1));
        Assert.Equal(
            (analytics, analytics, ads),
            (Sdk.CloudSuite.Events.Last != null, Sdk.Attribution.Events.Last != null, Sdk.AdNetwork.HasUserConsent)
        );
        // The status is OPTIN even in the rows that refuse everything: it records that a decision
        // was made, while what was granted stands in the flags per module. A GDPR decision is
        // stored under the name Cmp, a CCPA one under its own.
        Assert.Equal(
            (law == "GDPR" ? "Cmp" : law, Status.OPTIN, 2),
            (Stored().ApplicableLaw, Stored().ConsentStatus, Stored().ConsentVersion)
        );
        // The same decision is also kept outside the consent file, as 1 in the settings for
        // analytics and in the advertising id manager for ads, and these copies must agree with
        // it.
        Assert.Equal(
            (analytics, ads),
            (next.Game.Settings.GetInt(GDPRLikeConsentPopUp.ANALYTICS_KEY) == 1, AdvertisingIdManager.GetConsent())
        );
        Assert.Empty(next.Errors);
    }

    /// <summary>
    /// The earlier run granted everything, so the toggle in this test switches analytics off.
    /// </summary>
    [Theory]
    [InlineData("GDPR", ServiceMood.Sound)]
    [InlineData("GDPR", ServiceMood.Silent)] // our own pages step in
    [InlineData("CCPA", ServiceMood.Sound)]
    public void A_change_in_the_settings_holds_at_once(string law, ServiceMood platform)
    {
        using var visitor = new Visitor(law, Decided(law), With("ConsentPlatform", platform));
        Assert.False(visitor.IsAsked());
        visitor.Game.Do(Sdk.ForcedShowCMP);
        // Moving a switch decides nothing yet: all is still allowed until SelectedBtn is pressed,
        // and then the change counts without a restart.
        visitor.Answer("ManageBtn ToggleAnalytics");
        Assert.Equal(Everything, Allowed);
        visitor.Answer("SelectedBtn");
        Assert.Equal(((false, false, true), false, false), (Allowed, Sdk.CloudSuite.IsCollecting, Stored().GetModuleConsent("Analytics")));
    }

    /// <summary>
    /// Either the service that names the law or the platform that shows the question lets the
    /// player down. The outcome must be the same in each row: no question in this run, nothing
    /// granted, and the question at the next start.
    /// </summary>
    [Theory]
    [InlineData("LawService", ServiceMood.Late)]
    [InlineData("LawService", ServiceMood.Silent)]
    [InlineData("LawService", ServiceMood.Wrong)]
    [InlineData("ConsentPlatform", ServiceMood.Late)]
    [InlineData("ConsentPlatform", ServiceMood.Failing)]
    public void Who_cannot_be_asked_in_five_seconds_plays_with_all_off_and_is_asked_next_time(string standIn, ServiceMood mood)
    {
        using var first = new Visitor("GDPR", null, With(standIn, mood));
        double began = Time.RealNow;
        // A first start of the cloud suite marks the moment when the waiting was given up. The
        // limit of 5.5 leaves half a second beyond the five.
        first.Until(() => Sdk.CloudSuite.Starts > 0); // the modules have been told
        Assert.InRange(Time.RealNow - began, 0, 5.5);
        Assert.False(first.IsAsked());
        // Twenty more seconds show that an answer which comes late does not bring up a page in the
        // middle of play.
        first.Seconds(20);
        Assert.Equal((Nothing, false), (Allowed, Sdk.IsConsentPopUpActive()));
        // A failing platform must have been tried again, hence at least 2 starts, but not more
        // often than every five seconds: after 25 seconds the upper bound is 1 + 25 / 5 = 6.
        Assert.InRange(Sdk.ConsentPlatform.Starts, mood == ServiceMood.Failing ? 2 : 0, 1 + (Time.RealNow - began) / 5);

        using var next = new Visitor("GDPR", first.Kill(), With(standIn, ServiceMood.Sound));
        Assert.True(next.IsAsked());
    }

    /// <summary>
    /// Only a sound answer can bring CCPA. When the reply is torn, a web page or a failure, the
    /// player is still asked, under Cmp.
    /// </summary>
    [Theory]
    [InlineData(Mood.Sound, "CCPA")]
    [InlineData(Mood.Torn, "Cmp")] // in doubt, the stricter law
    [InlineData(Mood.WebPage, "Cmp")]
    [InlineData(Mood.Failing, "Cmp")]
    public void The_law_is_asked_over_the_network(Mood mood, string law)
    {
        using var server = new Server();
        // The law is given only to a request whose key has 36 characters; any other gets an empty
        // object, and the CCPA row would fail. The extra member checks that unknown fields do no
        // harm.
        server.Add(LawService.Path, question => new(question.Query["api_key"].Length == 36 ? """{"law":"CCPA","more":1}""" : "{}"));
        server.SetMood("/", mood);
        using var visitor = new Visitor(null, null, s => s.Set("DeviceNetwork", (int)Connection.Open), Asking(server));
        Assert.True(visitor.IsAsked());
        Assert.Equal(law, Sdk.GetUserLaw());
    }

    [Theory]
    [InlineData(Connection.Cut)]
    [InlineData(Connection.Silent)]
    public void Without_a_network_a_new_player_is_asked_later_and_a_decision_holds(Connection connection)
    {
        using var server = new Server();
        server.Add(LawService.Path, _ => new("""{"law":"CCPA"}"""));
        // Both the server and the way of starting are shared, so the three runs differ only in
        // their files and their connection.
        Visitor Start(Files? files, Connection with) => new(null, files, s => s.Set("DeviceNetwork", (int)with), Asking(server));

        using var offline = Start(null, connection);
        offline.Until(() => Sdk.CloudSuite.Starts > 0);
        Assert.InRange(Time.RealNow, 0, 6);
        // Being offline is no error: the player is not asked, all stays off and nothing is logged.
        Assert.Equal((false, Nothing), (offline.IsAsked(), Allowed));
        Assert.Empty(offline.Errors);
        using var online = Start(offline.Kill(), Connection.Open);
        Assert.True(online.IsAsked());
        online.Answer("30 ConfirmBtn");
        // Goes offline again with the decision on disk. It must take effect without the law
        // service, which cannot be reached now.
        using var again = Start(online.Kill(), connection);
        Assert.Equal((Everything, false), (Allowed, again.IsAsked()));
        Assert.Empty(again.Errors);
    }

    [Fact]
    public void The_platforms_law_is_not_stored_outside_its_region()
    {
        using var server = new Server();
        int asked = 0;
        // The counter lets the first request succeed and each later one fail with 500: asked is 0
        // at the first call and 1 at the second.
        server.Add(LawService.Path, _ => asked++ == 0 ? new("""{"law":"CCPA"}""") : new("", 500));
        using var visitor = new Visitor(null, null, s => s.Set("DeviceNetwork", (int)Connection.Open), Asking(server));
        Assert.False(visitor.IsAsked());
        // The law that was named once must not reach the file, and with no question shown nothing
        // may be granted either.
        Assert.Equal(("", Nothing), (Stored().ApplicableLaw, Allowed));
    }

    [Fact]
    public void Without_an_address_all_is_on_and_nothing_is_stored()
    {
        // With no law and no server given, the SDK has nobody to ask, which is a different case
        // from a service that does not answer: here all is on.
        using var first = new Visitor(null);
        Assert.False(first.IsAsked());
        Assert.Equal((Everything, false, false), (Allowed, Sdk.CanTellLaw, Sdk.IsConsentPopUpAvailableForRegion()));
        Assert.False(first.Game.Data.Exists(ConsentFileManager.File));
        // Neither the file nor one of the three settings may appear, since a stored grant could
        // pass for a decision of the player in a later run.
        Assert.DoesNotContain(
            ["consent_version", GDPRLikeConsentPopUp.ANALYTICS_KEY, GDPRLikeConsentPopUp.ADS_KEY],
            first.Game.Settings.Has
        );
    }

    [Theory]
    [InlineData("GDPR")]
    [InlineData("CCPA")]
    public void What_was_granted_where_no_law_holds_ends_where_one_does(string law)
    {
        // The second text repeats logLevel= after the forced grant, so the existing attribute
        // keeps its place. The grant is stored under the law NONE, which is how a later run can
        // tell it from a player's own decision.
        using var home = new Visitor(null, null, null, ("logLevel=", "forceGrantConsent=\"true\" logLevel="));
        Assert.Equal((false, Everything, "NONE"), (home.IsAsked(), Allowed, Stored().ApplicableLaw));
        using var abroad = new Visitor(law, home.Kill());
        // The first start under a law only withdraws the grant, without asking and without a
        // single event sent. The question follows one start later.
        Assert.Equal((false, Nothing, null), (abroad.IsAsked(), Allowed, Sdk.CloudSuite.Events.Last));
        using var next = new Visitor(law, abroad.Kill());
        Assert.True(next.IsAsked());
    }

    [Fact]
    public void A_platform_that_wants_to_ask_again_waits_for_the_next_start_and_a_kill_grants_nothing()
    {
        // Removing the setting makes the platform forget that it was answered, while the stored
        // decision stays. The run goes on with that decision, and the question comes at the third
        // start.
        using var second = new Visitor(
            "GDPR",
            Decided("GDPR", "30 ManageBtn ToggleAnalytics SelectedBtn"),
            s => s.Delete("ConsentPlatform.Answered")
        );
        Assert.Equal((false, (true, true, false)), (second.IsAsked(), Allowed));
        using var third = new Visitor("GDPR", second.Kill());
        Assert.True(third.IsAsked());
        // Stops before SelectedBtn, so the kill that follows catches a moved switch that was never
        // confirmed. The fourth run must ask again and still have ads off.
        third.Answer("ManageBtn ToggleAds"); // his age is known
        using var fourth = new Visitor("GDPR", third.Kill());
        Assert.Equal((true, (true, true, false), false), (fourth.IsAsked(), Allowed, AdvertisingIdManager.GetConsent()));
    }

    [Theory]
    [InlineData("GDPR")]
    [InlineData("Cmp")]
    public void A_forced_law_outranks_the_service(string law)
    {
        // The service would say CCPA; the attribute put in front of logLevel= has to win over it.
        using var visitor = new Visitor("CCPA", null, null, ("logLevel=", $"forcedLaw=\"{law}\" logLevel="));
        Assert.True(visitor.IsAsked());
        visitor.Answer("30 ConfirmBtn");
        Assert.Equal((law, Everything), (Stored().ApplicableLaw, Allowed));
        // The two forced names lead to different pages: only Cmp leaves a response of the consent
        // platform behind. A forced GDPR is also stored as GDPR, not as Cmp.
        Assert.Equal(law == "Cmp", Sdk.GetCmpResponse() != null);
    }

    [Fact]
    public void The_earlier_pages_and_popups_conclude_too()
    {
        using var visitor = new Visitor("CCPA", Decided("CCPA", "12 ConfirmBtn"));
        Assert.False(visitor.IsAsked());
        // The popups write their result into this one dictionary, so each step below starts from
        // what the step before has left.
        Dictionary<string, bool> consents = new()
        {
            ["Analytics"] = false,
            ["AdsMediationModule"] = false,
            ["Other"] = false,
        };
        var (law, status) = (new CCPAConsentLaw(), Status.UNKNOWN);
        law.SetCallback((_, concluded) => status = concluded);
        // Opens a page, answers it and reports the last status with the three flags in the order
        // in which they were added: analytics, ads, other. An empty action goes on with the page
        // already open.
        string Go(Action open, string steps)
        {
            visitor.Game.Do(open);
            visitor.Answer(steps);
            return $"{status} {string.Join(' ', consents.Values)}";
        }
        // On this page the switches start on, so ToggleAds turns ads off. Other has no switch and
        // becomes true as soon as a page concludes.
        Assert.Equal(
            "OPTIN True False True",
            Go(() => law.DisplayConsentPopup(consents, false, 1, false), "ManageBtn ToggleAds SelectedBtn")
        );
        foreach (string address in (string[])["", "https://partners"])
        {
            // Has to be set before the page opens, as its text is put together with the address:
            // plain words for an empty one, a link otherwise.
            visitor.Game.Resources.Get<ConsentLinkHandler>("UserConsent/ConsentLinkHandler")!.UrlPartners = address;
            Go(() => law.DisplayConsentPopup(consents, false, 12, false), "ManageBtn");
            string partners = address == "" ? "its partners" : $"<link={address}>its partners</link>";
            Assert.Contains(
                $"Quillmoor and {partners} would like to learn from your play.",
                visitor.Game.Scenes.Kept.Find<PageThreeController>()!.Object.AllBelow<Label>().Select(label => label.Text)
            );
            Assert.Equal("OPTIN True True True", Go(() => { }, "ToggleAds SelectedBtn"));
            // Returns ads to false, the value the loop began with, so that the second address is
            // tried from the same state and ToggleAds grants again.
            consents["AdsMediationModule"] = false;
        }
        visitor.Game.Do(() => law.DisplayConsentPopup(consents, false, 22, false)); // a child, who has to read it all
        visitor.Seconds(0.1);
        var page = visitor.Game.Scenes.Kept.Find<PageNewController>()!.Object;
        // SelectedBtn is missing until the text has been scrolled to its end, which is position 0.
        // Both switches are locked, so the result has analytics off although the dictionary still
        // says true from the loop.
        Assert.DoesNotContain("SelectedBtn", page.AllBelow<Button>().Select(button => button.Object.Name));
        Assert.Equal(2, page.AllBelow<Label>().Count(label => label.Object.Name == "Locked"));
        page.GetBelow<ScrollView>()!.VerticalPosition = 0;
        visitor.Seconds(0.1);
        Assert.Equal("OPTIN False False True", Go(() => { }, "SelectedBtn"));
        Assert.Equal("OPTOUT False False True", Go(() => law.DisplayOptOutPopup(consents), "ValidateBtn"));

        // This popup is shown without the law object, as a copy placed under the SDK and given its
        // callback and the dictionary by hand.
        visitor.Game.Do(() =>
            visitor
                .Game.Resources.Get<CCPAConsentPopup>("UserConsent/CCPA/CCPACanvas")!
                .Copy(Sdk.Transform)
                .Init((_, concluded) => status = concluded, consents)
        );
        visitor.Seconds(0.1);
        // OPTOUT is left over from the step before: with one switch on the popup does not conclude
        // and leaves the flags alone. Once ads are on as well, the same button gives OPTIN.
        Assert.Equal("OPTOUT False False True", Go(() => { }, "ToggleAnalytics ConfirmAllBtn")); // it wants both
        Assert.Equal("OPTIN True True True", Go(() => { }, "ToggleAds ConfirmAllBtn"));
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void Files_of_another_library_load_and_damaged_ones_count_as_missing()
    {
        using var test = new TestGame();
        // Saved with version 0, which is expected to load as 1.
        byte[] sound = new SerializableConsentData("CCPA", Status.OPTOUT, 0, ["Analytics", "Other"], [true, false]).ToBytes();
        ConsentData Load(byte[] bytes)
        {
            test.Game.Data.Write(ConsentFileManager.File, bytes);
            return Stored();
        }
        // Latin1 turns each byte into one character and back, so the binary parts survive the
        // replacement. Both names have ten letters, which keeps every length and position in the
        // file true.
        var loaded = Load(Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(sound).Replace("TessalySDK", "OlderBuild")));
        Assert.Equal(("CCPA", Status.OPTOUT, 1), (loaded.ApplicableLaw, loaded.ConsentStatus, loaded.ConsentVersion));
        Assert.Equal(new() { ["Analytics"] = true, ["Other"] = false }, loaded.ModuleStatus);
        // One name without a flag: lists of unequal length yield no modules instead of an
        // exception.
        Assert.Empty(Load(new SerializableConsentData("CCPA", Status.OPTIN, 2, ["Analytics"], []).ToBytes()).ModuleStatus);
        // Damages the file at every third byte, first by cutting it there, beginning with an empty
        // file, then by inverting that byte. A cut file must count as missing; an inverted one may
        // load as anything.
        for (int at = 0; at < sound.Length; at += 3)
        {
            Assert.Equal(Status.UNKNOWN, Load(sound[..at]).ConsentStatus);
            Load([.. sound[..at], (byte)~sound[at], .. sound[(at + 1)..]]); // whatever it says now, nothing is thrown
        }
    }

    /// <summary>
    /// The region decides, not the language: de-AT falls under GDPR, de-CH and a bare de under
    /// nothing. Hyphen and underscore both separate the region, and a suffix such as .UTF-8 is
    /// ignored.
    /// </summary>
    [Theory]
    [InlineData("de-AT", "GDPR")]
    [InlineData("en_GB.UTF-8", "GDPR")]
    [InlineData("es-US", "CCPA")]
    [InlineData("de-CH", "NONE")]
    [InlineData("de", "NONE")]
    public void The_region_tells_the_law(string language, string law) => Assert.Equal(law, LawService.LawOf(language));
}

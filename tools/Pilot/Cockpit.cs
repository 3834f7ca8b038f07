/*
 * Runs a game from text commands, one line at a time. Do cuts the command off the line, finds its
 * action in the table and turns any exception into written lines and a false result. Game time
 * moves only through Frame, which steps the calendar and the game together; waiting commands call
 * it repeatedly, and Hands, Eyes, Cheating and the scripted player get it or a wrapper as a
 * delegate. The journal is checked during waits and after each command. Dispose must follow at the
 * end, whether or not quit was given.
 */
using Core.TutorialSystem;
using Quillmoor.Scripts;

namespace Pilot;

/// <summary>Plays one life of the game, command by command.</summary>
internal sealed class Cockpit : IDisposable
{
    /// <summary>
    /// Game seconds for each ordinary frame; waiting for 60 s therefore takes about 3600 frames,
    /// however fast they run.
    /// </summary>
    private const double Step = 1 / 60.0;
    private const double Patience = 60;
    private readonly PilotCalendar _calendar;
    private readonly TextWriter _output;
    private readonly Journal _journal = new();
    private readonly EventFile _events = new();
    private readonly Conditions _conditions;
    private readonly Hands _hands;
    private readonly Eyes _eyes;
    private readonly Cheating _cheating;
    private readonly Dictionary<string, Action<string>> _commands;
    private Players.Player? _player;

    internal Cockpit(GameOptions options, TextWriter output, bool hasWindow = false, bool hasPlaces = true)
    {
        // The options must carry a PilotCalendar, or the cast throws. The same calendar has to
        // serve the game and this class, since Frame and Away move the time through it.
        _calendar = (PilotCalendar)options.Calendar;
        _output = output;
        Game = hasPlaces ? Airline.Start(options) : Airline.StartWithoutPlaces(options);
        // The helpers take the Game, so they can only be made after it has started.
        _conditions = new(Game, _journal);
        _hands = new(Game, Frame);
        _eyes = new(Game, hasWindow);
        _cheating = new(Game, Frame, output);
        _commands = new()
        {
            ["start"] = _ => RunUntil(() => !Game.Scenes.IsLoading, Patience, "the first scene"),
            ["until"] = Until,
            ["wait"] = Wait,
            ["open"] = Open,
            ["tap"] = _hands.Tap,
            ["follow"] = Follow,
            ["hold"] = _hands.Hold,
            ["drag"] = _hands.Drag,
            ["scroll"] = _hands.Scroll,
            ["key"] = _hands.Press,
            ["type"] = _cheating.Type,
            ["right"] = seconds => _cheating.HoldRightButton(() => Wait(seconds)),
            ["cheat"] = Cheat,
            ["read"] = what => _output.WriteLine(Expression.Show(Expression.Parse(what).Value(Game))),
            ["expect"] = Expect,
            ["do"] = Call,
            ["allow"] = _journal.Allow,
            ["away"] = length => Away(Words.Duration(length)),
            ["zone"] = zone =>
                _calendar.Zone = double.TryParse(zone, out double hours)
                    ? PilotCalendar.ZoneOf(hours)
                    : TimeZoneInfo.FindSystemTimeZoneById(zone),
            ["play"] = Play,
            ["events"] = _events.Begin,
            ["shot"] = file => _eyes.Save(file, Frame),
            ["quit"] = _ => Quit(),
        };
    }

    internal Game Game { get; }
    internal DateTimeOffset Now => _calendar.GetUtcNow();
    internal bool IsOver { get; private set; }

    /// <returns>Whether it held; if not, the reason has been written.</returns>
    internal bool Do(string line)
    {
        // The first word is the command, and the rest goes to its action uncut.
        var (command, rest) = Words.Cut(line);
        // These three only ask, so they do not begin a new command in the journal, which the log
        // condition searches.
        if (command is not ("until" or "expect" or "read"))
            _journal.BeginCommand();
        // Any command but these two, even an unknown one, calls this before it runs, so events
        // must come ahead of the others if it is to include the start.
        if (command is not ("start" or "events"))
            _events.ForgetTheStart();
        try
        {
            if (!_commands.TryGetValue(command, out var run))
                throw new PilotException(
                    $"There is no command \"{command}\"; there is {string.Join(", ", _commands.Keys.Append("kill").Order())}."
                );
            run(rest);
            // Still inside the try, so a command that ran through fails all the same if this check
            // throws.
            _journal.Check();
            return true;
        }
        catch (Exception e)
        {
            // Errors in what was typed need only their message; anything else is described by the
            // journal.
            _output.WriteLine(e is PilotException or FormatException ? e.Message : Journal.Describe(e));
            foreach (var last in _journal.Last(12))
                _output.WriteLine($"| {last}");
            if (_eyes.SaveFailure() is { } picture)
                _output.WriteLine($"What it looked like: {picture}");
            return false;
        }
    }

    // ---- time

    private void Frame() => Frame(Step);

    /// <summary>
    /// The order matters: background work is waited for before time moves, the calendar moves
    /// before the game's frame so that code in it reads the new time, and the eyes look at the
    /// frame just run.
    /// </summary>
    private void Frame(double seconds)
    {
        Game.Background.Wait();
        _calendar.Advance(TimeSpan.FromSeconds(seconds));
        Game.Frame(seconds);
        _eyes.Look();
    }

    /// <summary>
    /// Asks before the first frame, so a condition that already holds costs no time. The limit
    /// counts game seconds and not real ones. The journal is checked at each frame, so a wait ends
    /// at once when that check throws.
    /// </summary>
    private void RunUntil(Func<bool> holds, double seconds, string what)
    {
        for (double left = seconds; !holds(); left -= Step)
        {
            if (left <= 0)
                throw new PilotException($"{seconds:0.#} s went by without {what}.");
            Frame();
            _journal.Check();
        }
    }

    private void Wait(string rest)
    {
        var words = Words.Split(rest);
        if (words is not [var number, ..] || !Words.IsNumber(number, out double seconds))
            throw new PilotException("Say how many seconds: wait 30");
        bool keepsPace = words is [_, "real"];
        // Rounds to whole frames: 1.2 s makes 72, and 0 makes none. With "real" each frame is
        // followed by a sleep of the same length, so it takes at least that long on a real clock.
        for (int frames = (int)Math.Round(seconds / Step); frames > 0; frames--)
        {
            Frame();
            if (keepsPace)
                Thread.Sleep(TimeSpan.FromSeconds(Step));
        }
    }

    /// <summary>Suspended for some hours; over when the game is back, which may have started afresh.</summary>
    private void Away(TimeSpan length)
    {
        // Must be asked before the absence, because afterwards the game may be loading again. If
        // it was not in play, there is nothing to wait for but the one second.
        bool wasInPlay = Airline.IsInPlay(Game);
        _calendar.Away(Game, length);
        Wait("1");
        if (wasInPlay)
            RunUntil(() => Airline.IsInPlay(Game), Patience, "the game being back in play");
    }

    /// <summary>A scripted player takes over. Nobody looks meanwhile: scenes stay empty, and saves wait until he leaves.</summary>
    private void Play(string order)
    {
        RunUntil(() => Airline.IsInPlay(Game), Patience, "the game being in play");
        // Kept for later play commands, so the same player goes on. Its frames come through
        // CheckedFrame below.
        _player ??= new(Game, CheckedFrame, Away, _output);
        // If no TutorialsManager is bound, the comparison is with null and the loop is skipped.
        while (Expression.Bound<TutorialsManager>(Game)?.IsTutorialComplete(eTutorialType.WorldMap) == false) // these need the places
            _player.Study(() => Follow(""));
        // Remembered here and put back once the player is done, before the game is sent away to
        // start afresh with its places.
        var (places, filter) = (Game.Scenes.Reader, Log.Filter);
        Log.Filter = LogLevel.Info;
        Airline.LeavePlacesEmpty(Game);
        Game.Data.WritesOnlyAtRest = true;
        _player.Play(order);
        (Game.Scenes.Reader, Game.Data.WritesOnlyAtRest, Log.Filter) = (places, false, filter);
        Away(TimeSpan.FromSeconds(30)); // long enough to start afresh, with the places

        void CheckedFrame(double seconds)
        {
            Frame(seconds);
            // Lessons may come up while the player is at work; tapping at each eighth frame
            // answers them without a touch on every single one.
            if (Lesson is { IsPlayersTurn: true } run && Game.Clock.FrameCount % 8 == 0)
                TapWhatIsLit(run);
            _journal.Check();
        }
    }

    /// <summary>Waits for a lesson to ask for something, and does it. With a file, it takes a picture first.</summary>
    private void Follow(string picture)
    {
        RunUntil(() => Lesson is { IsPlayersTurn: true }, Patience, "a lesson that asks for something");
        // The lesson may end during this wait, which is why it is looked up again below and not
        // kept from before.
        Wait("1.2");
        if (picture != "")
            _eyes.Save(picture, Frame);
        if (Lesson is not { } run)
            throw new PilotException("The lesson has ended by itself.");
        _output.WriteLine($"{Game.Clock.UnscaledTime:0} s: {run.Machine.Name}, {run.State!.Name}");
        TapWhatIsLit(run);
    }

    /// <summary>
    /// Null if tutorials are switched off, if the service is not bound, or if no lesson is running;
    /// callers treat these alike.
    /// </summary>
    private TutorialRun? Lesson => Game.Options.HasTutorials ? Expression.Bound<TutorialService>(Game)?.Current : null;

    /// <summary>
    /// Where nothing is lit, the middle of the screen is touched instead.
    /// </summary>
    private void TapWhatIsLit(TutorialRun lesson) => _hands.TouchAt(lesson.Overlay.Lit?.Center ?? Game.Screen.Size / 2, 3);

    private void Quit()
    {
        // Closing comes first, and IsOver is set only when the background work has been waited
        // for.
        Game.Close();
        Game.Background.Wait();
        IsOver = true;
    }

    // ---- questions and orders

    private void Until(string rest)
    {
        var condition = _conditions.Parse(rest, out double? seconds);
        // Without a number at its end the condition gets the usual 60 s; "until scene GlobalMap
        // 20" gives up after 20.
        RunUntil(condition.Holds, seconds ?? Patience, condition.Text);
    }

    private void Expect(string rest)
    {
        // Parse accepts a trailing number for until's sake, so it has to be refused here and not
        // silently ignored.
        var condition = _conditions.Parse(rest, out double? surplus);
        if (surplus != null)
            throw new PilotException("expect asks at once. To wait for it, write until.");
        if (!condition.Holds())
            throw new PilotException($"Not so: {condition.Text}{condition.Explain()}");
    }

    private void Call(string rest)
    {
        var (what, arguments) = Words.Cut(rest);
        object? answer = null;
        // The call is made inside Game.Do, and its answer carried out through the variable. A null
        // answer writes nothing.
        Game.Do(() => answer = Expression.Parse(what).Call(Game, Words.Split(arguments)));
        if (answer != null)
            _output.WriteLine(Expression.Show(answer));
    }

    private void Cheat(string rest)
    {
        // Unlike most commands, this one waits by itself until the game is in play.
        RunUntil(() => Airline.IsInPlay(Game), Patience, "the game being in play");
        _cheating.Press(rest);
    }

    private void Open(string rest)
    {
        var words = Words.Split(rest);
        if (words.Count == 0)
            throw new PilotException("Say which window: open GateInfoWindow GateId=1");
        var options = Words.Options(words.Skip(1));
        var door = Expression.Bound<IWindowDoor>(Game) ?? throw new PilotException("The game has no windows to open in this scene.");
        string? refusal = null;
        // The door gives back a reason if it refuses. No reason does not yet mean that the window
        // is open, so its opening is waited for afterwards.
        Game.Do(() => refusal = door.Open(words[0], options));
        if (refusal != null)
            throw new PilotException($"{words[0]} does not open: {refusal}");
        RunUntil(() => door.IsOpen(words[0]), Patience, $"{words[0]} being open");
    }

    public void Dispose()
    {
        _journal.Dispose();
        _events.Dispose();
        _eyes.Dispose();
        // The game goes last, after the eyes, which hold on to it.
        Game.Dispose();
    }
}

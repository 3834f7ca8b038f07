/*
 * Tests the boarding line at a gate that the test feeds and times by itself. Spawn gives out
 * rising seat numbers, the clock tells the gate how many services are done, and two callbacks
 * record who starts and who finishes. Board plays this frame by frame with random arrivals and
 * losses, while AssertApart watches the distances. Skip clears the line, after which
 * StartNewService has to be called before the gate is used again.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

public sealed class GateEntityTests : PeopleTests
{
    private const float Pace = 1.8f; // seconds for a passenger, the fastest that a gate gets

    private readonly GateUpgradable _clock; // nobody owns it, so only the test moves it on
    /// <summary>
    /// Those still in line. Board takes out whoever has left the gate state, and Skip empties it.
    /// </summary>
    private readonly List<Character> _waiting = [];
    /// <summary>
    /// Seat numbers in the order in which boarding starts; they must come out sorted.
    /// </summary>
    private readonly List<int> _served = [];
    private readonly GateEntity _gate;
    private readonly Transform _entry;
    /// <summary>
    /// The count of spawned passengers is also the next seat number, so the first one gets 0.
    /// </summary>
    private int _spawned,
        _finished;

    public GateEntityTests()
    {
        _clock = Hub.Gate(5);
        var place = Play.Game.Resources.Get<SceneObject>("HeadquarterAirport/Gate")!.Copy();
        // Removed before the first frame is played, so that it has no chance to send passengers of
        // its own.
        place.Get<AirportGate>()!.DestroyNow(); // the test feeds the line
        (_gate, _entry) = (place.GetBelow<GateEntity>()!, place.Transform.Find("PassengerEntry")!);
        _gate.OnCharacterBoardingStarted.Add(character => _served.Add(character.CharacterState.CharacterSeatIndex));
        _gate.OnCharacterBoardingFinished.Add(_ => _finished++);
        Play.Frames();
        _gate.StartNewService(_clock);
    }

    private Character Spawn(bool isPlaced = false)
    {
        var passenger = Factory.Create(
            new("", CharacterType.Adult, _entry.Position, _entry.Rotation, typeof(PassengerGateState), CharacterSpawnLocation.Gate)
        );
        (passenger.CharacterState.CharacterSeatIndex, passenger.CharacterState.ForceAction) = (_spawned++, isPlaced);
        _waiting.Add(passenger);
        return passenger;
    }

    /// <summary>
    /// Runs at low and high frame rates, since long steps can make walkers overshoot. The first
    /// half is broken off with passengers still waiting, and the second run must work on the same
    /// gate.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(30)]
    [InlineData(120)]
    public void The_line_moves_on_in_seat_order_whoever_vanishes(int frameRate)
    {
        int total = Soak.Rounds(14, 300);
        Play.FrameRate = frameRate;
        int lost = Board(total / 2, staysUntilEnd: false);
        Skip();
        Play.Seconds(1);
        _gate.StartNewService(_clock);
        lost += Board(total, staysUntilEnd: true);

        // The finish is expected for all, even for those who vanish, but the start may be missing
        // for them. The count of losses covers both runs while the record holds only the second,
        // so the lower bound is generous.
        Assert.Equal(total, _finished);
        Assert.InRange(_served.Count, total - lost, total);
        Play.Seconds(15);
        Assert.Empty(Everybody);
        // A vanished passenger may leave this error behind. RemoveAll counts those errors and
        // takes them off the list, so that only unexpected ones remain.
        Assert.InRange(Play.Errors.RemoveAll(error => error.Contains("gate queue was destroyed")), 1, lost);
    }

    /// <summary>Feeds the gate as the headquarters does: at most seven wait.</summary>
    /// <returns>How many vanished.</returns>
    private int Board(int total, bool staysUntilEnd)
    {
        var chance = new Chance(total);
        (_spawned, _finished) = (0, 0);
        _served.Clear();
        // The clock stands at zero for the first five seconds, which gives the line time to form.
        // Losses begin three seconds after that.
        double start = Time.Now + 5,
            nextSpawn = 0,
            nextLoss = start + 3,
            lastMove = Time.Now;
        int lost = 0,
            seen = 0;
        // A run that is broken off stops with up to three passengers unfinished, so Skip meets a
        // line that is still in use.
        while (_finished < (staysUntilEnd ? total : total - 3))
        {
            // Spawn stands last in the condition, so it runs only when there is room and the time
            // has come.
            if (_spawned < total && _spawned - _finished < 7 && Time.Now >= nextSpawn && Spawn() != null)
                nextSpawn = Time.Now + chance.Next(0.75f, 2.5f);
            _waiting.RemoveAll(p => p.ActiveState is not PassengerGateState);
            // Only passengers who have left the entry point can vanish; the list pattern demands
            // at least one of them.
            if (Time.Now >= nextLoss && _waiting.FindAll(p => p.Transform.Position != _entry.Position) is [_, ..] walkers)
            {
                // Takes the head of the line on the first, third and later odd losses, and a
                // random walker in between.
                var victim = lost++ % 2 == 0 ? walkers[0] : chance.Of(walkers);
                victim.Destroy();
                _waiting.Remove(victim);
                nextLoss = Time.Now + chance.Next(4f, 12f);
            }
            // At 4.5 seconds after the start this is 4.5 / 1.8 = 2.5: two services done and the
            // third half way. The clamp keeps it at 0 before the start and at the total after the
            // end.
            double done = Math.Clamp((Time.Now - start) / Pace, 0, total);
            _clock.UpdateCurrentService((int)done, (float)(done % 1));
            Play.Frames();
            AssertApart();
            if (seen != _finished)
                (seen, lastMove) = (_finished, Time.Now);
            Assert.True(Time.Now - lastMove < 12, $"The line stands still after {_finished}.");
        }
        Assert.Equal(_served.Order(), _served);
        return lost;
    }

    /// <summary>
    /// Looks only at those who stand nearly still on the near side, as walkers may pass each other
    /// closely.
    /// </summary>
    private void AssertApart()
    {
        var standing = _waiting.FindAll(p =>
            !p.PoolObject.IsInsidePool && p.Get<TransformVelocity>()!.ScaledSpeed < 0.05f && p.Transform.Position.Z < 4
        );
        foreach (var one in standing)
            Assert.DoesNotContain(
                standing,
                other => other != one && Vector3.Distance(one.Transform.Position, other.Transform.Position) < 0.8f
            );
    }

    /// <summary>
    /// The counters stay as they are; Board sets them back at its start.
    /// </summary>
    private void Skip()
    {
        _waiting.ForEach(passenger => passenger.Destroy());
        _waiting.Clear();
        _gate.OnSkipBoarding();
        _clock.UpdateCurrentService(0, 0);
    }

    [Fact]
    public void Those_who_are_placed_stand_in_line_at_once_and_those_who_are_cleared_away_have_not_boarded()
    {
        for (int i = 0; i < 5; i++)
            Spawn(isPlaced: true);
        Play.Frames(3);
        // The first is at the desk and 2.37 ahead of the second; the others follow 1.28 apart.
        Assert.Equal([-3.85f, -1.48f, -0.2f, 1.08f, 2.36f], _waiting.Select(p => MathF.Round(p.Transform.Position.X, 2)));
        Play.Seconds(1);
        Assert.True(_gate.HasPassengerInService);

        Skip();
        Play.Seconds(3);
        // The clock has not moved on, so a finish counted here could come only from the clearing.
        Assert.Equal((0, false), (_finished, _gate.HasPassengerInService));
    }

    /// <summary>
    /// One service is reported done at once, and the way of the passenger is then noted in each
    /// frame until the pool takes it back.
    /// </summary>
    [Fact]
    public void Who_has_boarded_lights_a_terminal_and_climbs_the_stairs_with_its_feet_on_them()
    {
        var passenger = Spawn(isPlaced: true);
        _clock.UpdateCurrentService(1, 0);
        var (way, lit) = (new List<Vector3>(), new HashSet<ModelRenderer>());
        Play.Until(() =>
        {
            lit.UnionWith(_gate.Transform.Root.Object.AllBelow<ModelRenderer>().Where(model => model.Name == "Light"));
            way.Add(passenger.Transform.Position);
            return passenger.PoolObject.IsInsidePool;
        });
        Assert.False(Assert.Single(lit).Object.IsActive);
        // The last entry is noted when the passenger is already in the pool, so the one before it
        // is the last real step, at the top of the stairs.
        Assert.InRange(way[^2].Y, 2.5f, 2.7f);
        Assert.All(way[..^1], at => Assert.True(Play.Game.WalkMesh.TryNearest(at, 0.3f, out _) || at == way[0], $"{at} is in the air."));
    }
}

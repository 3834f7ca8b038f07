namespace Quillmoor.Scripts;

using static Playing;

public sealed class GameEffectsTests : HubTests
{
    private readonly SceneObject _counter;
    private int _completed;

    public GameEffectsTests()
    {
        (Play.FrameRate, _counter) = (30, new("Counter", Canvas.Create("Screen").Transform));
        Get<CompletedFlyingEffectsSignal>().Add(() => _completed++);
    }

    private static GameEffectsController Effects => Get<GameEffectsController>();

    [Fact]
    public void A_row_reports_each_arrival_and_tells_its_counter_how_long_to_count()
    {
        var (progress, firsts, counting) = (new List<float>(), 0, 0f);
        Get<UpdateLastFlyingEffectSignal>().Add(last => counting = last.TakeCounterTime);
        Get<ParticlesFlyingEffectSignal>()
            .Dispatch(
                new()
                {
                    Type = eUIEffectType.FlyingRowGems,
                    FinishTransform = _counter.Transform,
                    ParticlesCount = 4,
                    Delay = 0.25f,
                    StartDelay = 0.2f,
                    AnimationProgress = (_, share) => progress.Add(share),
                    OnComplete = () => firsts++,
                }
            );
        Play.Seconds(3);
        Assert.Equal([0.25f, 0.5f, 0.75f, 1], progress);
        Assert.Equal((1, 1f, 1), (firsts, counting, _completed));
    }

    [Fact]
    public void Every_effect_plays_and_ends_even_in_a_pause_and_when_its_counter_vanishes()
    {
        int before = Effects.Transform.Children.Count;
        Play.Game.Clock.Hold(this);
        foreach (var type in Enum.GetValues<eUIEffectType>())
        {
            Get<FlyingEffectSignal>()
                .Dispatch(
                    new()
                    {
                        Type = type,
                        FinishTransform = _counter.Transform,
                        FlyingTime = 1,
                        DestroyTime = 0.5f,
                        Scale = 1,
                    }
                );
            if ($"{type}" is var name && (name.StartsWith("FlyingRow") || name.StartsWith("Materials")))
                Get<ParticlesFlyingEffectSignal>()
                    .Dispatch(
                        new()
                        {
                            Type = type,
                            FinishTransform = _counter.Transform,
                            ParticlesCount = 6,
                            Delay = 0.1f,
                        }
                    );
            else if (type != eUIEffectType.FlyingDollar)
                Get<ShowUIEffectByTypeSignal>().Dispatch(new(type, UniqueValue: 1500));
        }
        Assert.Equal((11, 17), (Effects.ActiveEffects, Effects.Transform.Children.Count - before));
        Play.Seconds(0.3);
        _counter.Destroy();
        Play.Seconds(2.5);
        Assert.Equal((0, 1, before), (Effects.ActiveEffects, _completed, Effects.Transform.Children.Count));
    }

    [Fact]
    public void A_burst_that_vanishes_with_its_window_does_not_go_on_in_the_next_one()
    {
        Play.Game.Resources.Get<SceneObject>("Widgets/GemBurst")!.Copy(_counter.Transform);
        Play.Seconds(0.1);
        _counter.IsActive = false;
        Play.Seconds(0.1);
        _counter.IsActive = true;
        Assert.Empty(_counter.Transform.Children);
    }

    [Fact]
    public void An_effect_without_a_template_is_an_error_and_is_not_counted()
    {
        Get<ParticlesFlyingEffectSignal>().Dispatch(new() { Type = eUIEffectType.GemExplosion, ParticlesCount = 3 });
        Assert.Equal((0, 1), (Effects.ActiveEffects, Play.Errors.RemoveAll(error => error.Contains("GemExplosion"))));
    }
}

/*
 * Fills a scene with hooks, routines and endless tweens, then measures single frames of it, which
 * must leave no garbage.
 */
namespace Benchmarks;

/// <summary>A frame of a full scene: everything lives, nothing happens.</summary>
internal static class BusyFrame
{
    private sealed class Ticker : Component
    {
        private float _time;

        protected override void OnFrame() => _time += Time.Frame;
    }

    internal static void Measure(Table table) =>
        table.InGame(game =>
        {
            var tickers = Enumerable.Range(0, 5000).Select(_ => new SceneObject("ticker").Add<Ticker>()).ToArray();
            // The loads overlap: the first 300 tickers carry a hook, a routine and a tween, the
            // next 700 a hook and a routine, the others a hook alone.
            foreach (var ticker in tickers[..1000])
                ticker.Run(Waits(ticker.Id));
            foreach (var ticker in tickers[..300])
                ticker.Transform.MoveLocalTo(new(1, 0, 0), 1).Repeat(-1, backAndForth: true);
            table.Measure(
                "A frame: 5,000 frame hooks, 1,000 waiting routines, 300 tweens",
                1,
                () => game.Frame(1 / 60.0),
                times: 1000,
                isGarbageFree: true
            );
        });

    private static IEnumerator<Wait> Waits(int kind)
    {
        // A thousand measured frames last about 17 seconds of game time, so the wait of 1000
        // seconds does not end either; only the third kind resumes every frame.
        var never = Wait.Until(() => false);
        while (true)
            yield return (kind % 3) switch
            {
                0 => Wait.Seconds(1000),
                1 => never,
                _ => Wait.Frame,
            };
    }
}

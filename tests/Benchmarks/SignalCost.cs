/*
 * Times 1,000 dispatches of one signal that has an empty listener and a pooled command. Shop binds
 * the command to the signal; each dispatch hands its number to a Count, which adds it to the one
 * Till. The run must leave no garbage.
 */
using Container;

namespace Benchmarks;

/// <summary>What the parts of the game tell each other all the time.</summary>
internal static class SignalCost
{
    private sealed class Paid : Signal<int>;

    private sealed class Till
    {
        public long Sum;
    }

    private sealed class Count : Command
    {
        [Inject]
        public int Amount { get; set; }

        [Inject]
        public Till Till { get; set; } = null!;

        public override void Execute() => Till.Sum += Amount;
    }

    private sealed class Shop : Context
    {
        internal Paid Paid = null!;

        protected override void MapBindings()
        {
            InjectionBinder.Bind<Till>().ToSingleton();
            CommandBinder.Bind<Paid>().To<Count>().Pooled();
            // The signal is fetched after the command binder has named it, as nothing here binds
            // it for injection. Measure reads the field right after the constructor, so the
            // bindings must be mapped by then.
            Paid = InjectionBinder.GetInstance<Paid>();
        }
    }

    internal static void Measure(Table table) =>
        table.InGame(_ =>
        {
            var paid = new Shop().Paid;
            paid.Add(static _ => { });
            table.Measure(
                "1,000 signals with a listener and a pooled command",
                1,
                () =>
                {
                    for (int i = 0; i < 1000; i++)
                        paid.Dispatch(i);
                },
                isGarbageFree: true
            );
        });
}

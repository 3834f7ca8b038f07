/*
 * Checks when observers are told of a change and what happens if they join twice, leave, throw or
 * are forgotten. Views write their names to a shared list, so its order is the order of telling.
 * The last test does the same for a reactive property whose value is set again from within a
 * callback.
 */
namespace Quillmoor.Scripts.Core.Observer;

using System.Runtime.CompilerServices;

public sealed class ObserverTests
{
    private sealed class Model : Observable<Model>;

    private sealed class View(string name, List<string> told, Action<Model>? also = null) : IObserver<Model>
    {
        public void OnObjectChanged(Model observable)
        {
            // The name is noted before the extra action runs, so a view that throws still shows up
            // in the list.
            told.Add(name);
            also?.Invoke(observable);
        }
    }

    [Fact]
    public void Observers_are_told_at_once_and_then_in_order_until_they_leave()
    {
        var told = new List<string>();
        var model = new Model();
        View a = new("a", told),
            b = new("b", told),
            c = new("c", told);
        // The view a is added twice but must be told once, and joining alone is enough to be told.
        foreach (var view in new[] { a, b, c, a })
            model.AddObserver(view);
        Assert.Equal(["a", "b", "c"], told);

        told.Clear();
        model.RemoveObserver(b);
        model.RemoveObserver(b);
        model.SetChanged();
        Assert.Equal(["a", "c"], told);
    }

    [Fact]
    public void One_that_leaves_or_fails_while_being_told_does_not_harm_the_rest()
    {
        var told = new List<string>();
        var model = new Model();
        View? leaving = null;
        // Adding an observer already tells it, so the two actions must stay idle until all three
        // have joined.
        bool changes = false;
        model.AddObserver(new View("failing", told, _ => Fail()));
        model.AddObserver(leaving = new View("leaving", told, _ => Leave()));
        model.AddObserver(new View("last", told));

        told.Clear();
        changes = true;
        // The exception has to reach the caller of SetChanged, but only after the views behind the
        // failing one were told.
        Assert.Equal("broken", Assert.Throws<InvalidOperationException>(model.SetChanged).Message);
        Assert.Equal(["failing", "leaving", "last"], told);
        Assert.False(model.Contains(leaving));

        void Fail()
        {
            if (changes)
                throw new InvalidOperationException("broken");
        }
        void Leave()
        {
            if (changes)
                model.RemoveObserver(leaving!);
        }
    }

    [Fact]
    public void A_model_that_goes_names_the_views_that_forgot_to_leave()
    {
        var lines = new List<string>();
        void Listen(LogLine line)
        {
            // Listen may be called from the finalizer thread, hence the lock around the list.
            lock (lines)
                lines.Add(line.Text);
        }
        Log.Written += Listen;
        // The model is created in a method that is not inlined, so that no local of this test
        // keeps it reachable when the collector runs.
        Forget();
        GC.Collect();
        // Finalizers run on their own thread; without this wait the listener could be gone before
        // the line is written.
        GC.WaitForPendingFinalizers();
        Log.Written -= Listen;
        Assert.Contains($"{typeof(View).FullName} not unsubscribed from {typeof(Model).FullName}", lines);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static void Forget() => new Model().AddObserver(new View("forgetful", []));
    }

    [Fact]
    public void A_reactive_property_tells_real_changes_only_with_the_value_in_place()
    {
        var told = new List<string>();
        var property = new ReactiveProperty<int>(1);
        property.OnValueChanged.Add(value =>
        {
            told.Add($"first {value}, reads {property.Value}");
            // Setting 3 here tells everyone of 3 before the outer round goes on, so the second
            // callback hears 3 first and 2 last.
            if (value == 2)
                property.Value = 3;
        });
        property.OnValueChanged.Add(value => told.Add($"second {value}"));
        property.Value = 1;
        Assert.Empty(told);
        property.Value = 2;
        Assert.Equal(["first 2, reads 2", "first 3, reads 3", "second 3", "second 2"], told);
    }
}

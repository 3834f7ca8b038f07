using Benchmarks;

// Prints what the busiest parts of the engine cost. Run it alone on the machine: dotnet run -c Release --project tests/Benchmarks
// Names after "--" choose some of them: -- FleetTick Saving
Action<Table>[] all =
[
    BusyFrame.Measure,
    ContentReading.Measure,
    TemplateCopies.Measure,
    SignalCost.Measure,
    ScreenLayout.Measure,
    LongList.Measure,
    WidgetList.Measure,
    FlatDrawing.Measure,
    Saving.Measure,
    People.Measure,
    BoardingGates.Measure,
    FleetTick.Measure,
    SoundMixing.Measure,
];
var table = new Table();
foreach (var measure in all.Where(measure => args is [] || args.Contains(measure.Method.DeclaringType!.Name)))
    measure(table);
table.Print();

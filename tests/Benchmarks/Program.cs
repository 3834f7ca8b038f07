using Benchmarks;

// Prints what the busiest parts of the engine cost. Run it alone on the machine: dotnet run -c Release --project tests/Benchmarks
var table = new Table();
BusyFrame.Measure(table);
ContentReading.Measure(table);
TemplateCopies.Measure(table);
SignalCost.Measure(table);
ScreenLayout.Measure(table);
LongList.Measure(table);
WidgetList.Measure(table);
FlatDrawing.Measure(table);
Saving.Measure(table);
People.Measure(table);
BoardingGates.Measure(table);
SoundMixing.Measure(table);
table.Print();

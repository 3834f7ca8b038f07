// One game runs at a time in a process; other test projects run beside this one.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

/*
 * Decides in RunTestCases how the tests run. The main process passes each test collection through
 * Lanes to a Lane, which owns a child process and the pipe to it. The child finds the pipe's name
 * in its environment, and so serves orders instead of starting lanes of its own. One line of
 * serialized cases is an order; the answer is one JSON message a line, up to
 * ITestAssemblyFinished, which carries the totals. A lane has only one order at a time, and the
 * end of the pipe is its sign to leave.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.IO.Pipes;
using System.Reflection;
using Xunit.Runner.Common;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestFramework(typeof(Quillmoor.Scripts.SideBySide))]

namespace Quillmoor.Scripts;

/// <summary>A process holds one game at a time, so test classes run side by side in lanes: copies of this program, each of
/// which takes one class after the other. A single class runs in place, as all do under a debugger or with one thread.</summary>
public sealed class SideBySide : XunitTestFramework
{
    private const string PipeVariable = "QUILLMOOR_TEST_LANE";

    protected override ITestFrameworkExecutor CreateExecutor(Assembly assembly) =>
        new Executor(new XunitTestAssembly(assembly, configFilePath: null, version: assembly.GetName().Version));

    private sealed class Executor(IXunitTestAssembly assembly) : XunitTestFrameworkExecutor(assembly)
    {
        public override async ValueTask RunTestCases(
            IReadOnlyCollection<IXunitTestCase> cases,
            IMessageSink sink,
            ITestFrameworkExecutionOptions options,
            CancellationToken cancel
        )
        {
            if (Environment.GetEnvironmentVariable(PipeVariable) is { } pipe)
            {
                await Serve(pipe, options, cancel);
                // An empty run after the last order, so that the runner of this process still gets
                // a start and a finish.
                await RunInPlace([], sink, options, cancel);
            }
            else if (
                Debugger.IsAttached
                || options.MaxParallelThreadsOrDefault() == 1
                || cases.DistinctBy(c => c.TestCollection.UniqueID).Count() < 2
            )
                await RunInPlace(cases, sink, options, cancel);
            else
            {
                using var lanes = new Lanes();
                await lanes.Run(TestAssembly, cases, sink, options, cancel);
            }
        }

        private ValueTask RunInPlace(
            IReadOnlyCollection<IXunitTestCase> cases,
            IMessageSink sink,
            ITestFrameworkExecutionOptions options,
            CancellationToken cancel
        )
        {
            options.SetParallelMode(ParallelMode.None);
            return base.RunTestCases(cases, sink, options, cancel);
        }

        /// <summary>The life of a lane: a line names the cases of a class, and the messages of their run answer it.</summary>
        private async Task Serve(string name, ITestFrameworkExecutionOptions options, CancellationToken cancel)
        {
            await using var pipe = new NamedPipeClientStream(name);
            await pipe.ConnectAsync(cancel);
            var orders = new StreamReader(pipe);
            // Messages may come from several threads, and each must stay a whole line; AutoFlush
            // sends it at once.
            var answers = new Answers(TextWriter.Synchronized(new StreamWriter(pipe) { AutoFlush = true }));
            // Null means that the other side has closed the pipe, which ends the lane.
            while (await orders.ReadLineAsync(cancel) is { } order)
                await RunInPlace(
                    [.. order.Split('\t').Select(c => SerializationHelper.Instance.Deserialize<IXunitTestCase>(c)!)],
                    answers,
                    options,
                    cancel
                );
        }
    }

    private sealed class Answers(TextWriter pipe) : IMessageSink
    {
        public bool OnMessage(IMessageSinkMessage message)
        {
            // Every order is an assembly run of its own here, while the main process announces the
            // assembly itself. The finish does go through, as it marks the end of the answer.
            if (message is not ITestAssemblyStarting)
                pipe.WriteLine(message.ToJson());
            return true;
        }
    }

    /// <summary>Hands each class to a lane that is free, or to a new one; xunit decides how many run at once.</summary>
    private sealed class Lanes : XunitTestAssemblyRunner, IDisposable
    {
        /// <summary>
        /// Holds idle lanes only: one that works is taken out, and one that failed does not come
        /// back.
        /// </summary>
        private readonly ConcurrentBag<Lane> _free = [];

        protected override async ValueTask<RunSummary> RunTestCollection(
            XunitTestAssemblyRunnerContext run,
            IXunitTestCollection collection,
            IReadOnlyCollection<IXunitTestCase> cases
        )
        {
            var lane = _free.TryTake(out var free) ? free : new();
            try
            {
                var (messages, summary) = await lane.Run(cases, run.CancellationTokenSource.Token);
                // The answer is complete, so the lane can serve another class while its messages
                // are still being passed on.
                _free.Add(lane);
                // All stops at the first message that the bus refuses, which is its request to
                // stop the whole run.
                if (!messages.All(run.MessageBus.QueueMessage))
                    await run.CancellationTokenSource.CancelAsync();
                return summary;
            }
            catch (Exception e) when (e is IOException or OperationCanceledException)
            {
                var failure = new TestPipelineException($"The process that ran this class has ended.\n{lane.End()}", e);
                return await FailTestCollection(run, collection, cases, failure);
            }
        }

        public void Dispose()
        {
            foreach (var lane in _free)
                lane.End();
        }
    }

    private sealed class Lane
    {
        private readonly NamedPipeServerStream _pipe;
        private readonly Process _process;
        private readonly Task<string> _complaints;
        /// <summary>
        /// Cancelled when the process exits; without it, the wait for a connection would last
        /// forever if the child died before it connected.
        /// </summary>
        private readonly CancellationTokenSource _ended = new();

        public Lane()
        {
            string name = Path.GetRandomFileName(); // short: on a Mac, the path of its socket must fit 104 letters
            // Made before the process starts, so that the child finds it.
            _pipe = new(name, PipeDirection.InOut, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
            // The program lies beside its library: Some.dll becomes Some.exe on Windows and Some
            // elsewhere, as null removes the ending.
            string program = Path.ChangeExtension(typeof(Lane).Assembly.Location, OperatingSystem.IsWindows() ? "exe" : null);
            _process = Process.Start(
                new ProcessStartInfo(program, "-noLogo")
                {
                    // Every lane compiles the whole game anew, so only what runs very often is worth a second, better compiling.
                    Environment = { [PipeVariable] = name, ["DOTNET_TC_CallCountThreshold"] = "0x400" },
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                }
            )!;
            // Both outputs are read all the time, since a full buffer would bring the child to a
            // halt. Only the errors are kept.
            _process.BeginOutputReadLine();
            _complaints = _process.StandardError.ReadToEndAsync();
            _process.WaitForExitAsync().ContinueWith(_ => _ended.Cancel());
        }

        public async Task<(List<IMessageSinkMessage>, RunSummary)> Run(IEnumerable<IXunitTestCase> cases, CancellationToken cancel)
        {
            if (!_pipe.IsConnected)
                await _pipe.WaitForConnectionAsync(_ended.Token);
            // Neither this writer nor the reader below is disposed, as that would close the pipe
            // that the next order needs.
            var order = new StreamWriter(_pipe) { AutoFlush = true };
            await order.WriteLineAsync(string.Join('\t', cases.Select(c => SerializationHelper.Instance.Serialize(c))));

            // A new reader for each order loses nothing: after the finish the lane writes no more
            // until it is asked again.
            var answers = new StreamReader(_pipe);
            List<IMessageSinkMessage> messages = [];
            while (await answers.ReadLineAsync(cancel) is { } line)
            {
                var message = MessageSinkMessageDeserializer.Deserialize(line, null) ?? throw new IOException($"Not a message: {line}");
                // Kept out of the messages, for the main process reports its own finish; the
                // totals become the summary.
                if (message is ITestAssemblyFinished end)
                    return (
                        messages,
                        new()
                        {
                            Total = end.TestsTotal,
                            Failed = end.TestsFailed,
                            Skipped = end.TestsSkipped,
                            NotRun = end.TestsNotRun,
                            Time = end.ExecutionTime,
                        }
                    );
                messages.Add(message);
            }
            // The pipe ended before the finish came, so the messages so far are dropped and the
            // class counts as failed.
            throw new EndOfStreamException();
        }

        /// <returns>The beginning of what it wrote as errors.</returns>
        public string End()
        {
            // Closing the pipe ends the reading loop of the lane; if it has not left after 5
            // seconds, it is killed with all its children.
            _pipe.Dispose();
            if (!_process.WaitForExit(TimeSpan.FromSeconds(5)))
                _process.Kill(entireProcessTree: true);
            // Result waits until the error stream closes, so it is read only after the process has
            // been ended.
            return string.Join('\n', _complaints.Result.Split('\n').Take(12));
        }
    }
}

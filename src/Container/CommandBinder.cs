using System.Runtime.CompilerServices;

namespace Container;

/// <summary>Which commands a signal starts.</summary>
public sealed class CommandBinder
{
    private readonly InjectionBinder _injection;
    private readonly List<CommandBinding> _own = [];

    internal CommandBinder(InjectionBinder injection) => _injection = injection;

    /// <summary>A signal that nobody has bound yet is bound for this context alone.</summary>
    public CommandBinding Bind<TSignal>()
        where TSignal : class, ISignal
    {
        if (!_injection.Knows(typeof(TSignal)))
            _injection.Bind<TSignal>().ToSingleton();
        var binding = new CommandBinding(_injection.GetInstance<TSignal>(), _injection);
        _own.Add(binding);
        return binding;
    }

    internal void Close()
    {
        foreach (var binding in _own)
            binding.Close();
    }
}

/// <summary>The commands that one signal starts: all at once, in their order, unless they form a sequence.
/// Each dispatch starts them anew, whatever an earlier one is still busy with.</summary>
public sealed class CommandBinding
{
    private readonly ISignal _signal;
    private readonly InjectionBinder _injection;

    internal readonly List<CommandSlot> Slots = [];

    internal CommandBinding(ISignal signal, InjectionBinder injection)
    {
        (_signal, _injection) = (signal, injection);
        signal.Commands = [.. signal.Commands, this];
    }

    internal bool IsPooled { get; private set; }
    internal bool IsSequence { get; private set; }
    internal bool IsOnce { get; private set; }
    internal double? Limit { get; private set; }
    internal bool IsOver { get; private set; }

    public CommandBinding To<TCommand>()
        where TCommand : Command => To(typeof(TCommand));

    public CommandBinding To(Type command)
    {
        Slots.Add(new(this, command, _signal.ValueTypes, _injection));
        return this;
    }

    /// <summary>Finished commands are used again, filled anew each time, unless they retained themselves.</summary>
    public CommandBinding Pooled()
    {
        IsPooled = true;
        return this;
    }

    /// <summary>Each command starts when the one before has finished.</summary>
    public CommandBinding InSequence()
    {
        IsSequence = true;
        return this;
    }

    /// <summary>A command that holds on for longer is named in the log and counts as finished.</summary>
    public CommandBinding EachWithin(double seconds)
    {
        Limit = seconds;
        return this;
    }

    /// <summary>For one dispatch only; a sequence counts when its last command has finished.</summary>
    public CommandBinding Once()
    {
        IsOnce = true;
        return this;
    }

    internal void Close()
    {
        IsOver = true;
        _signal.Commands = [.. _signal.Commands.Where(c => c != this)];
    }
}

/// <summary>A command's place in a binding.</summary>
internal sealed class CommandSlot
{
    private readonly CommandBinding _binding;
    private readonly InjectionBinder _injection;
    private readonly Type _type;
    private readonly Stack<Command> _spare = new();
    private readonly Member?[] _given; // by the signal, in the order of its values
    private readonly Plan _rest;

    internal CommandSlot(CommandBinding binding, Type type, Type[] values, InjectionBinder injection)
    {
        if (type.GetMethod(nameof(Command.Execute))!.IsDefined(typeof(AsyncStateMachineAttribute), false))
            throw new InvalidOperationException(
                $"{type.Spelled()}.Execute cannot be async: let it call RetainFor with the work to wait for."
            );
        (_binding, _type, _injection) = (binding, type, injection);
        var plan = Plan.Of(type);
        _given = values.Select(v => plan.Members.FirstOrDefault(m => m.Type == v)).ToArray();
        _rest = plan.Without(_given.OfType<Member>());
    }

    internal double? Limit => _binding.Limit;

    internal Command Take()
    {
        var command = _spare.TryPop(out var spare) ? spare : (Command)Injector.Create(_type);
        command.Slot = this;
        _injection.Fill(command, _rest);
        return command;
    }

    internal void Give<T>(int place, Command command, T value)
    {
        if (_given[place] is { } member)
            ((Member<T>)member).Set(command, value);
    }

    internal void Return(Command command)
    {
        if (_binding.IsPooled)
            _spare.Push(command);
    }

    public override string ToString() => _type.Spelled();
}

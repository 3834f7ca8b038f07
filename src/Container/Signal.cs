/*
 * Carries up to four typed values from Dispatch to the listeners and then to the bound commands.
 * Send tells the listeners, then goes through the bindings, where commands are taken from their
 * slots, handed the values and run. A sequence halts at a command that retained itself and goes on
 * from its Finished callback with the same values.
 */
namespace Container;

/// <summary>Something that the game tells or asks for: a class of its own, derived from one of the signals below.
/// A dispatch is over when all listeners, in the order they came, and then all commands have run, but for
/// commands that hold on.</summary>
public interface ISignal
{
    /// <summary>
    /// Replaced as a whole when a binding comes or closes, not changed in place. Send stays on the
    /// array it began with, so a command may bind or close during a dispatch.
    /// </summary>
    internal CommandBinding[] Commands { get; set; }

    internal Type[] ValueTypes { get; }
}

public class Signal : TypedSignal<Action, ValueTuple>
{
    public void Dispatch() => Send(static (call, _) => call(), default);

    private protected sealed override void Hand(CommandSlot slot, Command command, in ValueTuple values) { }
}

public class Signal<T> : TypedSignal<Action<T>, ValueTuple<T>>
{
    public void Dispatch(T value) => Send(static (call, v) => call(v.Item1), new(value));

    private protected sealed override void Hand(CommandSlot slot, Command command, in ValueTuple<T> values) =>
        slot.Give(0, command, values.Item1);
}

public class Signal<T1, T2> : TypedSignal<Action<T1, T2>, (T1, T2)>
{
    public void Dispatch(T1 first, T2 second) => Send(static (call, v) => call(v.Item1, v.Item2), (first, second));

    /// <summary>
    /// Places follow the type arguments: with a string first and an int second, ValueTypes is
    /// string, int, and place 1 is the int.
    /// </summary>
    private protected sealed override void Hand(CommandSlot slot, Command command, in (T1, T2) values)
    {
        slot.Give(0, command, values.Item1);
        slot.Give(1, command, values.Item2);
    }
}

public class Signal<T1, T2, T3> : TypedSignal<Action<T1, T2, T3>, (T1, T2, T3)>
{
    public void Dispatch(T1 first, T2 second, T3 third) =>
        Send(static (call, v) => call(v.Item1, v.Item2, v.Item3), (first, second, third));

    private protected sealed override void Hand(CommandSlot slot, Command command, in (T1, T2, T3) values)
    {
        slot.Give(0, command, values.Item1);
        slot.Give(1, command, values.Item2);
        slot.Give(2, command, values.Item3);
    }
}

public class Signal<T1, T2, T3, T4> : TypedSignal<Action<T1, T2, T3, T4>, (T1, T2, T3, T4)>
{
    public void Dispatch(T1 first, T2 second, T3 third, T4 fourth) =>
        Send(static (call, v) => call(v.Item1, v.Item2, v.Item3, v.Item4), (first, second, third, fourth));

    private protected sealed override void Hand(CommandSlot slot, Command command, in (T1, T2, T3, T4) values)
    {
        slot.Give(0, command, values.Item1);
        slot.Give(1, command, values.Item2);
        slot.Give(2, command, values.Item3);
        slot.Give(3, command, values.Item4);
    }
}

/// <summary>What all signals have in common.</summary>
public abstract class TypedSignal<TCall, TValues> : Listeners<TCall>, ISignal
    where TCall : Delegate
    where TValues : struct
{
    private static readonly Type[] Types = typeof(TValues).GetGenericArguments();

    private CommandBinding[] _commands = [];

    CommandBinding[] ISignal.Commands
    {
        get => _commands;
        set => _commands = value;
    }

    Type[] ISignal.ValueTypes => Types;

    private protected abstract void Hand(CommandSlot slot, Command command, in TValues values);

    private protected void Send(Action<TCall, TValues> tell, TValues values)
    {
        Tell(tell, values);
        foreach (var binding in _commands)
        {
            if (binding is { IsOnce: true, IsSequence: false })
                binding.Close(); // before its commands can dispatch again
            Run(binding, 0, values);
        }
    }

    private void Run(CommandBinding binding, int from, in TValues values)
    {
        for (int i = from; i < binding.Slots.Count; i++)
        {
            var command = Run(binding.Slots[i], values);
            // A command that failed, or released itself before Execute returned, does not halt the
            // sequence. With three slots and the second one held, i is 1 and the rest starts at 2.
            if (!binding.IsSequence || command is not { IsRetained: true })
                continue;
            GoOnAfter(command, binding, i + 1, values);
            return;
        }
        // A sequence gets here after its last command. Where commands start all at once, Send has
        // closed the binding already, and closing it again has no further effect.
        if (binding.IsOnce)
            binding.Close();
    }

    /// <summary>
    /// Null when the command could not be made or filled: that is logged, and the commands after it
    /// still run. Command.Run catches what Execute throws.
    /// </summary>
    private Command? Run(CommandSlot slot, in TValues values)
    {
        Command command;
        try
        {
            command = slot.Take();
            Hand(slot, command, values);
        }
        catch (Exception e)
        {
            Log.Exception(e, slot);
            return null;
        }
        command.Run();
        return command;
    }

    /// <summary>
    /// Takes the values by copy, as a lambda cannot capture an in parameter. The rest runs inside
    /// the Release that ends the hold.
    /// </summary>
    private void GoOnAfter(Command command, CommandBinding binding, int next, TValues values) =>
        command.Finished = () =>
        {
            // The binding may have closed during the wait: with its context or, under Once,
            // because another run of the sequence ended first.
            if (!binding.IsOver)
                Run(binding, next, values);
        };
}

namespace Engine;

/// <summary>Tweens and calls one after another, or side by side. A sequence is a tween itself.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Item> _items = []; // by the time they begin
    private double _length,
        _lastStart,
        _at = Before;
    private int _begun; // so many items have had their moment

    /// <summary>A tween or a call.</summary>
    private readonly record struct Item(double At, Tween? Tween, Action? Call);

    /// <param name="target">What it belongs to, if anything.</param>
    public Sequence(object? target = null) => For(target);

    private protected override double Round => _length;

    /// <summary>After all that was added so far.</summary>
    public Sequence Append(Tween tween) => Put(_length, tween);

    /// <summary>Together with what was added last.</summary>
    public Sequence Join(Tween tween) => Put(_lastStart, tween);

    public Sequence Insert(float at, Tween tween) => Put(at, tween);

    public Sequence Wait(float seconds)
    {
        _lastStart = _length;
        _length += seconds;
        return this;
    }

    /// <summary>After all that was added so far.</summary>
    public Sequence Call(Action call) => Put(new Item(_length, null, call), 0);

    public Sequence Insert(float at, Action call) => Put(new Item(at, null, call), 0);

    private Sequence Put(double at, Tween tween)
    {
        if (double.IsInfinity(tween.Total))
            throw new ArgumentException("An endless tween would keep its sequence from ending. Repeat the sequence instead.");
        tween.TakeBack();
        tween.IsInner = true;
        return Put(new Item(at, tween, null), tween.Total);
    }

    private Sequence Put(Item item, double length)
    {
        int place = _items.Count;
        while (place > 0 && _items[place - 1].At > item.At)
            place--;
        _items.Insert(place, item);
        _lastStart = item.At;
        _length = Math.Max(_length, item.At + length);
        return this;
    }

    private protected override void Begin() { }

    private protected override void Show(double seconds, bool callbacks)
    {
        bool isForward = seconds >= _at;
        _at = seconds;
        if (isForward)
            Forwards(seconds, callbacks);
        else
            Backwards(seconds, callbacks);
    }

    private void Forwards(double to, bool callbacks)
    {
        for (int i = 0; i < _items.Count && !IsOver; i++)
        {
            var item = _items[i];
            if (i >= _begun)
            {
                if (item.At > to + Rounding)
                    return;
                _begun = i + 1;
                if (callbacks)
                    Tell(item.Call);
            }
            if (item.Tween is { IsOver: false } tween)
                Carry(tween, to - item.At, callbacks);
        }
    }

    /// <summary>Later parts first, so that each finds what it once changed. Calls are made on the way forwards only.</summary>
    private void Backwards(double to, bool callbacks)
    {
        for (int i = _begun - 1; i >= 0 && !IsOver; i--)
        {
            var item = _items[i];
            if (item.At >= to)
            {
                _begun = i;
                item.Tween?.ToStart();
            }
            else if (item.Tween is { } tween && to < item.At + tween.Total - Rounding)
                Carry(tween, to - item.At, callbacks);
        }
    }

    private static void Carry(Tween tween, double to, bool callbacks)
    {
        if (tween.TargetIsGone)
            tween.Kill();
        else
            tween.Seek(to, callbacks);
    }
}

namespace Engine;

/// <summary>Tweens and calls one after another, or side by side. A sequence is a tween itself.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Item> _items = []; // by the time they begin

    /// <param name="target">What it belongs to, if anything.</param>
    public Sequence(object? target = null) => For(target);

    private float _length,
        _lastStart;

    public override float Length => _length;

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
    public Sequence Call(Action call) => Insert(_length, call);

    public Sequence Insert(float at, Action call)
    {
        Put(new Item(at, null, call));
        _lastStart = at;
        _length = MathF.Max(_length, at);
        return this;
    }

    private Sequence Put(float at, Tween tween)
    {
        if (float.IsInfinity(tween.TotalLength))
            throw new ArgumentException("An endless tween would keep its sequence from ending. Repeat the sequence instead.");
        tween.TakeBack();
        tween.IsInner = true;
        Put(new Item(at, tween, null));
        _lastStart = at;
        _length = MathF.Max(_length, at + tween.TotalLength);
        return this;
    }

    private void Put(Item item)
    {
        int place = _items.Count;
        while (place > 0 && _items[place - 1].At > item.At)
            place--;
        _items.Insert(place, item);
    }

    private protected override void Begin() { }

    private protected override void Show(float seconds, bool callbacks)
    {
        const float rounding = 1e-5f;
        foreach (var item in _items)
        {
            if (item.At > seconds + rounding)
                break;
            if (IsOver)
                return;
            if (item.Tween is { IsOver: false } tween)
            {
                if (callbacks || seconds - item.At < tween.TotalLength)
                    tween.Seek(seconds - item.At);
                else
                    tween.Complete(false);
            }
            else if (item.Call != null && !item.IsCalled)
            {
                item.IsCalled = true;
                if (callbacks)
                    item.Call();
            }
        }
    }

    private protected override void NewRound()
    {
        for (int i = _items.Count - 1; i >= 0; i--)
        {
            _items[i].Tween?.Reset();
            _items[i].IsCalled = false;
        }
    }

    private sealed class Item(float at, Tween? tween, Action? call)
    {
        public readonly float At = at;
        public readonly Tween? Tween = tween;
        public readonly Action? Call = call;
        public bool IsCalled;
    }
}

namespace Quillmoor.Scripts.Core.Observer;

public interface IReadOnlyReactiveProperty<T>
{
    T Value { get; }

    GameEvent<T> OnValueChanged { get; }
}

/// <summary>A value that tells when it becomes another one.</summary>
public class ReactiveProperty<T>(T value) : IReadOnlyReactiveProperty<T>
{
    private T _value = value;

    /// <summary>Told of the new value, which is already in place.</summary>
    public GameEvent<T> OnValueChanged { get; } = new();

    public virtual T Value
    {
        get => _value;
        set
        {
            if (EqualityComparer<T>.Default.Equals(_value, value))
                return;
            _value = value;
            OnValueChanged.Raise(value);
        }
    }

    public static implicit operator T(ReactiveProperty<T> property) => property.Value;

    public override string ToString() => $"{_value}";
}

namespace Quillmoor.Scripts.Core;

using System.Collections;

/// <summary>A settings asset that holds a list and finds its items by key. The list is also what enumerating it gives.</summary>
public abstract class BaseRepository<TKey, TValue> : Asset, IEnumerable<TValue>
    where TKey : notnull
{
    [Authored]
    protected TValue[] _list = [];

    /// <summary>Built by <see cref="Initialize"/>.</summary>
    public IReadOnlyDictionary<TKey, TValue> Table { get; protected set; } = new Dictionary<TKey, TValue>();

    /// <summary>The type's default when there is no such item.</summary>
    public virtual TValue? this[TKey id] => Table.TryGetValue(id, out var value) ? value : default;

    protected override void OnEnable() => Initialize();

    public abstract void Initialize();

    public void SetRepository(TValue[] list)
    {
        _list = list;
        Initialize();
    }

    public IEnumerator<TValue> GetEnumerator() => _list.AsEnumerable().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

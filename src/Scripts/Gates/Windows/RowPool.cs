namespace Quillmoor.Scripts.UI.Gates;

/// <summary>The rows of one list. Those that a shorter list does not need wait for a longer one.</summary>
public sealed class RowPool<T>(T template, Transform list)
    where T : Component
{
    private readonly List<T> _rows = [];

    public int Count { get; private set; }
    public IEnumerable<T> InUse => _rows.Take(Count);

    public T Take()
    {
        if (Count == _rows.Count)
            _rows.Add(template.Copy(list));
        var row = _rows[Count++];
        row.Object.IsActive = true;
        return row;
    }

    public void Clear()
    {
        _rows.ForEach(row => row.Object.IsActive = false);
        Count = 0;
    }
}

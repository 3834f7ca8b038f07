namespace Quillmoor.Scripts;

using System.Diagnostics.CodeAnalysis;

/// <summary>What a building shows from one rank on.</summary>
public abstract class LevelSet
{
    [Authored]
    public int Level;

    /// <summary>It lacks what it should show.</summary>
    public abstract bool IsNull();
}

public abstract class SetList
{
    public abstract int ItemsTotal { get; }

    public abstract bool IsAnyNull();
}

/// <summary>The looks of a building, by rank.</summary>
public class SetList<T> : SetList
    where T : LevelSet
{
    [Authored]
    private List<T> _setList = [];
    private T? _last;

    public SetList() { }

    public SetList(IEnumerable<T> sets) => _setList = [.. sets];

    public override int ItemsTotal => _setList.Count;

    public override bool IsAnyNull() => _setList.Exists(set => set.IsNull());

    public bool GetByLevel(int level, [NotNullWhen(true)] out T? item) => Remember(item = _setList.Find(set => set.Level == level));

    /// <summary>The last one that this level has reached.</summary>
    public bool GetCurrentActiveByLevel(int level, [NotNullWhen(true)] out T? item) =>
        Remember(item = _setList.FindLast(set => set.Level <= level));

    public List<T> GetAllAtLevel(int level)
    {
        var reached = _setList.FindAll(set => set.Level <= level);
        Remember(reached.LastOrDefault());
        return reached;
    }

    /// <summary>What was found last.</summary>
    public T? GetLast() => _last;

    private bool Remember([NotNullWhen(true)] T? found)
    {
        _last = found ?? _last;
        return found != null;
    }
}

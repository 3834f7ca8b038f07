namespace Quillmoor.Scripts.Core.Observer;

/// <summary>One row of a table from an enumeration to assets, as settings hold it.</summary>
public class ObjectSet<E, T>
    where E : struct, Enum
{
    [Authored]
    public E Type;

    [Authored]
    public T? Obj;
}

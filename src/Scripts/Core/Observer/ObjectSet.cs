namespace Quillmoor.Scripts.Core.Observer;

/// <summary>One row of a table from an enumeration to assets, as settings hold it.</summary>
public class ObjectSet<E, T>
    where E : struct, Enum
{
    public E Type;
    public T? Obj;
}

namespace Quillmoor.Scripts;

/// <summary>Place of an enumeration value in the preview of an event's rewards; low numbers come first.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TLEPriorityAttribute(int prio) : Attribute
{
    private readonly int _prio = prio;

    public int GetPriority() => _prio;
}

namespace Core.Utilities.Json;

using System.Reflection;
using Newtonsoft.Json.Serialization;

/// <summary>How classes look as JSON. The library by itself would compile code for each of some thousand fields, which takes
/// longer than all the reading.</summary>
public sealed class PlainContracts : DefaultContractResolver
{
    public static readonly PlainContracts Shared = new();

    /// <summary>Works it out for these classes and all that they hold, before they are read. For other threads.</summary>
    public static void Study(IEnumerable<Type> records)
    {
        var known = new HashSet<Type>();
        foreach (var record in records)
            Study(record, known);
    }

    private static void Study(Type? type, HashSet<Type> known)
    {
        if (type == null || !known.Add(type))
            return;
        var contract = Shared.ResolveContract(type);
        Study((contract as JsonArrayContract)?.CollectionItemType ?? (contract as JsonDictionaryContract)?.DictionaryValueType, known);
        if (contract is JsonObjectContract record)
            foreach (var member in record.Properties.Where(p => !p.Ignored))
                Study(member.PropertyType, known);
    }

    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);
}

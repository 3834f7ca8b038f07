namespace Core.Api.CheatSystem;

/// <summary>What the menu makes of a method.</summary>
public enum CheatMethodTypes
{
    /// <summary>Registered, never shown.</summary>
    None,

    /// <summary>An input for each parameter, and a button that calls it.</summary>
    Operation,

    /// <summary>Shows what it returns; as a dependency, the present value of a toggle, range or drop-down.</summary>
    DataGetter,

    /// <summary>Returns the path of a picture.</summary>
    ImageGetter,

    /// <summary>Takes a view's refresh, and whether to add or to remove it.</summary>
    Listener,
    Toggle,
    Range,

    /// <summary>Returns items; its dependencies are copied for each of them.</summary>
    Enumerator,

    /// <summary>Returns a <see cref="CheatMessageData"/>.</summary>
    Message,

    /// <summary>Returns the options.</summary>
    Dropdown,
}

/// <summary>A marker with a name for testers and an id for other markers.</summary>
public abstract class CheatAttribute(string id, string name) : Attribute
{
    public string Id { get; } = id;
    public string Name { get; } = name;
}

/// <summary>A page of the cheat menu.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CheatClass(string displayName) : CheatAttribute("", displayName);

/// <summary>The key under which a class is registered; as a text, its category in the menu.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CheatContext(object? key) : Attribute
{
    public object? Key { get; } = key;

    public override bool Equals(object? obj) => obj is CheatContext other && Equals(Key, other.Key);

    public override int GetHashCode() => unchecked(base.GetHashCode() * 397) ^ (Key?.GetHashCode() ?? 0);
}

/// <summary>Entries with the same id stand together. Every entry needs one.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CheatGroup(string id, string name) : CheatAttribute(id, name)
{
    public CheatGroup(string name)
        : this("", name) { }
}

[AttributeUsage(AttributeTargets.Method)]
public abstract class CheatEntryAttribute(string id, string name) : CheatAttribute(id, name);

/// <summary>Makes a public method an entry of its class's page.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CheatMethod(string id, string name, CheatMethodTypes methodType = CheatMethodTypes.None) : CheatEntryAttribute(id, name)
{
    public CheatMethod(string name)
        : this("", name) { }

    public CheatMethodTypes MethodType { get; } = methodType;
}

/// <summary>Ids of the entries of the same group that this one uses.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CheatDependencies(params string[] dependencies) : Attribute
{
    public IReadOnlyList<string> Dependencies { get; } = dependencies;
}

/// <summary>The entry also stands on the page for quick access.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CheatQuickAccess : Attribute;

/// <summary>Ascending; what has none counts as -1.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed class CheatSortingOrder(int value) : Attribute
{
    public int Value { get; } = value;
}

/// <summary>The entry is shown by the template of this path.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CustomCheatView(string viewId) : Attribute
{
    public string ViewId { get; } = viewId;
}

/// <summary>Registered, and good as a dependency, but never shown.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed class HideCheatView : Attribute;

/// <summary>The entry is copied for each item of an enumerator, which it gets as its first argument.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class LinkedCheat : Attribute
{
    /// <summary>In a copy, the number of its item.</summary>
    public int LinkId { get; init; }
}

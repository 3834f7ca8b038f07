/*
 * Finds by reflection what content files may fill in a class, and under which names.
 * AuthoredType.Of builds this list for a class and keeps it in Known, so that later calls just
 * look it up. An AuthoredMember stands for one field or property and hides which of the two it is
 * when reading and writing. Find gives null for an unknown name, and Lacks words the message for
 * that case.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Engine;

/// <summary>A field or property that content files fill.</summary>
internal sealed class AuthoredMember
{
    /// <summary>
    /// One of these two is null, and that decides how each read and write is done.
    /// </summary>
    private readonly FieldInfo? _field;
    private readonly PropertyInfo? _property;
    private bool? _isOptional;
    /// <summary>
    /// Compiled at the first call of Setter for a field and then shared by all objects, since the
    /// object is passed in. Later calls must ask for a type that fits the first.
    /// </summary>
    private Delegate? _setter;

    internal AuthoredMember(MemberInfo member)
    {
        _field = member as FieldInfo;
        _property = member as PropertyInfo;
        Type = _field?.FieldType ?? _property!.PropertyType;
        // True sorts above false, so an AttachPropertyAttribute wins over a plain mark. Without
        // any mark this is null.
        Mark = member.GetCustomAttributes<AuthoredAttribute>().MaxBy(a => a is AttachPropertyAttribute); // may carry both
        // A name given in the mark is taken as it is; otherwise IsTrigger becomes isTrigger.
        Name = Mark?.Name ?? JsonNamingPolicy.CamelCase.ConvertName(member.Name.TrimStart('_'));
        CanRead = _field != null || _property!.CanRead;
        CanWrite = _field != null || _property!.CanWrite;
    }

    /// <summary>As content files write it.</summary>
    internal string Name { get; }

    internal bool IsEvent => typeof(IBindable).IsAssignableFrom(Type);

    /// <summary>Compiled code can read and write it.</summary>
    internal bool IsPlain => CanRead && CanWrite && _field is not { IsInitOnly: true } && !IsEvent;

    internal Expression Of(Expression thing) => _field != null ? Expression.Field(thing, _field) : Expression.Property(thing, _property!);

    internal Type Type { get; }
    internal AuthoredAttribute? Mark { get; }
    internal bool CanRead { get; }
    internal bool CanWrite { get; }

    internal object? Get(object of) => _field != null ? _field.GetValue(of) : _property!.GetValue(of);

    /// <summary>
    /// DoNotWrapExceptions lets an exception from a property's setter arrive as itself, so that a
    /// caller can catch a FormatException by its type.
    /// </summary>
    internal void Set(object of, object? value)
    {
        if (_field != null)
            _field.SetValue(of, value);
        else
            _property!.SetValue(of, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }

    /// <summary>Sets without boxing, for what changes in every frame.</summary>
    internal Action<T> Setter<T>(object of)
    {
        // A property has a setter method that can be bound to the object directly. A field has
        // none, so one is compiled.
        if (_property != null)
            return _property.SetMethod!.CreateDelegate<Action<T>>(of);
        var set = (Action<object, T>)(_setter ??= Compile<T>(_field!));
        return value => set(of, value);
    }

    private static Action<object, T> Compile<T>(FieldInfo field)
    {
        // The object comes in as plain object and is cast to the class that declares the field, so
        // one delegate also serves classes derived from it.
        var (of, value) = (Expression.Parameter(typeof(object)), Expression.Parameter(typeof(T)));
        var place = Expression.Field(Expression.Convert(of, field.DeclaringType!), field);
        return Expression.Lambda<Action<object, T>>(Expression.Assign(place, value), of, value).Compile();
    }

    /// <summary>Declared with a question mark.</summary>
    internal bool IsOptional =>
        _isOptional ??=
            (_field != null ? new NullabilityInfoContext().Create(_field) : new NullabilityInfoContext().Create(_property!)).ReadState
            != NullabilityState.NotNull;

    public override string ToString() => Name;
}

/// <summary>What content files can say about a class.</summary>
internal sealed class AuthoredType
{
    /// <summary>
    /// DeclaredOnly makes each class answer for itself. Private fields of a base class are not
    /// listed when a derived class is asked, so the constructor goes through the whole chain.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly ConcurrentDictionary<Type, AuthoredType> Known = new();

    private readonly Dictionary<string, AuthoredMember> _byName = [];
    private readonly bool _hasEmptyStart;

    private AuthoredType(Type type)
    {
        Type = type;
        // The walk goes from the class up to its base; the stack turns that round, so base members
        // come first.
        var chain = new Stack<Type>();
        for (Type? t = type; t != null && t != typeof(object); t = t.BaseType)
            if (t != typeof(Component) || !typeof(Transform).IsAssignableFrom(type)) // nobody switches off a place
                chain.Push(t);
        var all = chain.SelectMany(t => t.GetFields(Own).Cast<MemberInfo>().Concat(t.GetProperties(Own))).ToArray();
        // Attributes derived from AuthoredAttribute count too.
        var marked = all.Where(m => m.IsDefined(typeof(AuthoredAttribute), true)).ToArray();
        // Components and assets show just what they mark. Any other class is open as a whole until
        // one member is marked; from then on the marks alone count.
        bool isRecord = !typeof(Component).IsAssignableFrom(type) && !typeof(Asset).IsAssignableFrom(type);
        foreach (var member in marked.Length == 0 && isRecord ? all.Where(IsOpen) : marked)
        {
            var authored = new AuthoredMember(member);
            // When a name comes twice, the later member stays, so a derived class takes the place
            // of its base.
            _byName[authored.Name] = authored;
        }
        Members = _byName.Values.ToArray();
        // A struct can be created even when it declares no constructor, so it is not asked for
        // one.
        _hasEmptyStart = type.IsValueType || type.GetConstructor(Own & ~BindingFlags.DeclaredOnly, []) != null;
    }

    internal Type Type { get; }

    /// <exception cref="FormatException">There is nothing of just this class.</exception>
    internal object Create()
    {
        if (!Classes.IsFinished(Type))
            throw new FormatException($"{Type.Name} is only a kind: write the class that is meant, as an element of that name.");
        // Without an empty constructor the object is made with no constructor run. Field
        // initialisers do not run either: a field declared with = 0.5f starts at 0 until it is
        // filled.
        return _hasEmptyStart ? Activator.CreateInstance(Type, nonPublic: true)! : RuntimeHelpers.GetUninitializedObject(Type);
    }

    /// <summary>Base class first, then as declared.</summary>
    internal IReadOnlyList<AuthoredMember> Members { get; }

    /// <summary>
    /// Two threads may build the same type at once, but both get the one that was stored.
    /// </summary>
    internal static AuthoredType Of(Type type) => Known.GetOrAdd(type, t => new AuthoredType(t));

    /// <summary>For whoever wrote a name that is not there.</summary>
    internal string Lacks(string name) => $"{Type.Name} has no field \"{name}\"{Spelling.Hint(name, _byName.Keys)}";

    internal AuthoredMember? Find(string name) => _byName.GetValueOrDefault(name);

    /// <summary>A plain record that marks nothing is open as a whole.</summary>
    private static bool IsOpen(MemberInfo member) =>
        member switch
        {
            FieldInfo f => f is { IsPublic: true, IsInitOnly: false },
            PropertyInfo p => p.GetMethod?.IsPublic == true && p.SetMethod?.IsPublic == true && p.GetIndexParameters().Length == 0,
            _ => false,
        };
}

/*
 * Decides for each class whether a value is shared, rebuilt as a list or table, or copied member
 * by member, and does the last of these. Copier asks for a plan with Of, reads its Way and calls
 * Copy, which in turn calls Copier.Twin for the member values. Plans are kept for the life of the
 * program, so the count of copies that leads to compiled code adds up over all copiers.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Runtime.CompilerServices;

namespace Engine;

internal enum CopyWay
{
    /// <summary>The copy has the same one.</summary>
    Share,
    /// <summary>
    /// A new list of the same type, with each item passed through Twin.
    /// </summary>
    List,
    Table,
    /// <summary>
    /// A new object whose authored members are copied one by one.
    /// </summary>
    Record,
}

/// <summary>How things of one class are copied: at first field by field; once there are many of them, by code made for them.</summary>
internal sealed class CopyPlan
{
    /// <summary>
    /// The first 20 copies go by reflection and the 21st compiles, so rare classes are spared the
    /// cost of compiling.
    /// </summary>
    private const int Many = 20;
    private static readonly ConcurrentDictionary<Type, CopyPlan> Known = new();

    private readonly AuthoredMember[] _members;
    private Action<object, object, Copier>? _quick;
    private int _copies;

    private CopyPlan(Type type)
    {
        // Components and assets are shared when a field refers to them, yet Copier also copies
        // them as a whole. They therefore need members although their Way is Share.
        bool isRecord = typeof(Component).IsAssignableFrom(type) || typeof(Asset).IsAssignableFrom(type) || WayOf(type) == CopyWay.Record;
        Way = WayOf(type);
        _members = isRecord ? AuthoredType.Of(type).Members.Where(m => m.CanRead).ToArray() : [];
        Outside = _members.Where(m => m.Mark is AttachPropertyAttribute { LooksOutside: true }).ToArray();
    }

    internal CopyWay Way { get; }

    /// <summary>Fields that only the surroundings of the copy can fill.</summary>
    internal AuthoredMember[] Outside { get; }

    internal static CopyPlan Of(Type type) => Known.GetOrAdd(type, t => new CopyPlan(t));

    internal void Copy(object from, object to, Copier copier)
    {
        // A struct arrives boxed, and compiled code would unbox it into a local variable and lose
        // what it writes there. Structs therefore stay with member.Set, which is given the box
        // itself.
        if (_quick == null && ++_copies > Many && !to.GetType().IsValueType)
            _quick = Compile(to.GetType());
        if (_quick != null)
            _quick(from, to, copier);
        else
            foreach (var member in _members)
                Copy(member, from, to, copier);
    }

    private static void Copy(AuthoredMember member, object from, object to, Copier copier)
    {
        // Events come first because they are not assigned: their bindings are moved over one by
        // one. Other members that cannot be written keep what the new object was created with.
        if (member.IsEvent)
            copier.CopyBindings(from, to, member);
        else if (member.CanWrite)
            member.Set(to, copier.Twin(member.Get(from)));
    }

    /// <summary>
    /// Must do the same as the loop over Copy, only faster. Members that are not plain still call
    /// that method; a plain one becomes a direct assignment, through Twin unless its declared type
    /// is always shared. A member declared as an interface goes through Twin, which judges the
    /// actual value.
    /// </summary>
    private Action<object, object, Copier> Compile(Type type)
    {
        var (from, to, copier) = (
            Expression.Parameter(typeof(object)),
            Expression.Parameter(typeof(object)),
            Expression.Parameter(typeof(Copier))
        );
        var (source, target) = (Expression.Variable(type), Expression.Variable(type));
        var steps = new List<Expression>
        {
            Expression.Assign(source, Expression.Convert(from, type)),
            Expression.Assign(target, Expression.Convert(to, type)),
        };
        foreach (var member in _members)
        {
            if (!member.IsPlain)
                steps.Add(
                    Expression.Call(
                        ((Action<AuthoredMember, object, object, Copier>)Copy).Method,
                        Expression.Constant(member),
                        from,
                        to,
                        copier
                    )
                );
            else if (IsAlwaysShared(member.Type))
                steps.Add(Expression.Assign(member.Of(target), member.Of(source)));
            else
                steps.Add(
                    Expression.Assign(
                        member.Of(target),
                        Expression.Convert(
                            Expression.Call(copier, nameof(Copier.Twin), null, Expression.Convert(member.Of(source), typeof(object))),
                            member.Type
                        )
                    )
                );
        }
        return Expression.Lambda<Action<object, object, Copier>>(Expression.Block([source, target], steps), from, to, copier).Compile();
    }

    private static CopyWay WayOf(Type type)
    {
        // Only for what Twin has not found among its copies.
        if (IsAlwaysShared(type) || typeof(Component).IsAssignableFrom(type) || type == typeof(SceneObject)) // outside of the tree
            return CopyWay.Share;
        if (Collections.TableOf(type) != null)
            return CopyWay.Table;
        if (Collections.ItemOf(type) != null)
            return CopyWay.List;
        // A type that can be parsed from text counts as a single value and is shared, as is one
        // without authored members, where there would be nothing to copy.
        return Parsing.Of(type) == null && !typeof(Type).IsAssignableFrom(type) && AuthoredType.Of(type).Members.Count > 0
            ? CopyWay.Record
            : CopyWay.Share;
    }

    /// <summary>
    /// Judged by type alone, so it also holds for a member whose value is not yet known. An int or
    /// a Vector3 qualifies; a struct with a list inside does not, since that list may need copying.
    /// </summary>
    private static bool IsAlwaysShared(Type type) =>
        type == typeof(string)
        || typeof(Asset).IsAssignableFrom(type)
        || typeof(Picture).IsAssignableFrom(type)
        || typeof(Delegate).IsAssignableFrom(type)
        || type.IsValueType && !HoldsReferences(type);

    /// <summary>
    /// The runtime offers this test only as a generic method, so it has to be closed over the type
    /// by reflection. Plans and compiled code keep the outcome, so the cost does not recur with
    /// each copy they make.
    /// </summary>
    private static bool HoldsReferences(Type type) =>
        (bool)
            typeof(RuntimeHelpers)
                .GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!
                .MakeGenericMethod(type)
                .Invoke(null, null)!;
}

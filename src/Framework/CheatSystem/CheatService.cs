/*
 * Builds the register of cheat pages from the classes marked with CheatClass. RegisterCheats picks
 * the classes of one context key; for each, MakePage creates the instance, EntriesOf turns its
 * marked methods into entries, and Group gathers these and resolves their dependencies. An
 * enumerator is run at that point, and its items become CheatMethodReferenceEnum entries that pass
 * their item to the template. Quick access is derived from the register and rebuilt after each
 * registering and unregistering. ExtendedCheatService needs its binder before RegisterCheats, as
 * pages are injected right after they are made.
 */
namespace Core.CheatSystem;

using System.Collections;
using System.Reflection;
using Container;
using Core.Api.CheatSystem;
using Pages = Dictionary<Core.Api.CheatSystem.CheatClassReference, List<Core.Api.CheatSystem.CheatGroupReference>>;

/// <summary>Finds the marked classes, makes one of each and turns its marked methods into groups of entries.</summary>
public class CheatService : ICheatService
{
    private const string DataPrefix = "@cheats_",
        ShowOnStartKey = DataPrefix + "show_on_start",
        CollapseKey = DataPrefix + "collapsed_groups_on_start";

    public event Action? OnShowOnStartChanged,
        OnCollapsedGroupsOnStartChanged;

    public Dictionary<CheatClassReference, List<CheatMethodReference>> CheatsRegister { get; } = [];
    public Pages CheatGroupsRegister { get; } = [];
    public List<CheatGroupReference> QuickAccessRegister { get; } = [];

    public bool ShowOnStart
    {
        // A missing setting reads as 1, so the option is on until it is switched off.
        get => Game.Current.Settings.GetInt(ShowOnStartKey, 1) == 1;
        set => Store(ShowOnStartKey, value, OnShowOnStartChanged);
    }

    public bool CollapseGroupsOnStart
    {
        get => Game.Current.Settings.GetInt(CollapseKey, 1) == 1;
        set => Store(CollapseKey, value, OnCollapsedGroupsOnStartChanged);
    }

    /// <summary>
    /// The value is stored before the event is raised, so a listener that reads the property gets
    /// the new one. Storing the same value again raises the event too.
    /// </summary>
    private static void Store(string key, bool value, Action? changed)
    {
        Game.Current.Settings.Set(key, value ? 1 : 0);
        changed?.Invoke();
    }

    /// <summary>
    /// A class without CheatContext counts as having the key null, so passing null picks the pages
    /// that belong to no context. Returns only what this call added.
    /// </summary>
    public Pages RegisterCheats(object? contextKey)
    {
        var found = Game
            .Current.Resources.Classes.All.Where(type =>
                type.IsDefined(typeof(CheatClass)) && Equals(type.GetCustomAttribute<CheatContext>()?.Key, contextKey)
            )
            .ToList();
        Pages added = [];
        foreach (var type in found)
            try
            {
                // The registers are written only after all three steps, so a class that throws on
                // the way is logged and appears in none of them, and the next one is tried.
                var page = MakePage(type);
                var entries = EntriesOf(page);
                var groups = Group(entries);
                (CheatsRegister[page], CheatGroupsRegister[page], added[page]) = (entries, groups, groups);
            }
            catch (Exception e)
            {
                Log.Exception(e, $"Cheat class {type.Name} is left out");
            }
        Log.Info($"{found.Count} cheat classes found, registered {added.Count} by context key: {contextKey ?? "null"}");
        FillQuickAccess();
        return added;
    }

    public Pages UnregisterCheats(object? contextKey)
    {
        // Copied before anything is removed, so that the loop and the caller still have the pages
        // after they leave the register.
        var removed = CheatGroupsRegister.Where(page => Equals(page.Key.Context?.Key, contextKey)).ToDictionary();
        foreach (var page in removed.Keys)
            CheatGroupsRegister.Remove(page);
        Log.Info($"Unregistered {removed.Count} cheats by context key: {contextKey ?? "null"}");
        FillQuickAccess();
        return removed;
    }

    /// <summary>Gets each new page before its entries are read.</summary>
    protected virtual void ClassInstanceHandler(object instance) { }

    private CheatClassReference MakePage(Type type)
    {
        // Needs a public constructor without parameters. The handler comes before the entries are
        // read, because Resolve runs enumerator methods, which may use injected services.
        var instance = Activator.CreateInstance(type)!;
        ClassInstanceHandler(instance);
        var page = new CheatClassReference(type.GetCustomAttribute<CheatClass>()!, instance)
        {
            IsHidden = type.IsDefined(typeof(HideCheatView)),
            SortingOrder = OrderOf(type),
            Context = type.GetCustomAttribute<CheatContext>(),
        };
        page.SetColorScheme(type.GetCustomAttribute<CheatColorScheme>());
        return page;
    }

    /// <summary>
    /// Unmarked members get -1 and so come before those marked 0 or higher.
    /// </summary>
    private static int OrderOf(MemberInfo member) => member.GetCustomAttribute<CheatSortingOrder>()?.Value ?? -1;

    /// <summary>
    /// GetMethods promises no order, so the metadata token supplies one. Methods for which
    /// MakeEntry returns null drop out in OfType.
    /// </summary>
    private static List<CheatMethodReference> EntriesOf(CheatClassReference page) =>
        [
            .. page
                .Instance.GetType()
                .GetMethods()
                .OrderBy(method => method.MetadataToken)
                .Select(method => MakeEntry(page, method))
                .OfType<CheatMethodReference>(),
        ];

    private static CheatMethodReference? MakeEntry(CheatClassReference page, MethodInfo method)
    {
        if (method.GetCustomAttribute<CheatMethod>() is not { } marker)
            return null;
        if (method.GetCustomAttribute<CheatGroup>() is not { } group)
        {
            Log.Error(
                $"{page.Instance.GetType().Name}: cheat \"{marker.Name}\" (id \"{marker.Id}\") missing CheatGroup attribute.\nCheatGroup attribute is mandatory for now"
            );
            return null;
        }
        var entry = new CheatMethodReference(marker, group, method, page.Instance)
        {
            IsHidden = method.IsDefined(typeof(HideCheatView)),
            SortingOrder = OrderOf(method),
            Context = page.Context,
            Link = method.GetCustomAttribute<LinkedCheat>(),
            CustomView = method.GetCustomAttribute<CustomCheatView>(),
        };
        entry.SetColorScheme(method.GetCustomAttribute<CheatColorScheme>());
        return entry;
    }

    /// <summary>
    /// The first entry with an id supplies the group's marker and context. The sorting is stable:
    /// orders 2, none, 2 become none, then both 2s as they stood.
    /// </summary>
    private static List<CheatGroupReference> Group(List<CheatMethodReference> entries)
    {
        var groups = entries
            .GroupBy(entry => entry.Group.Id)
            .Select(same => new CheatGroupReference(
                same.First().Group,
                [.. same.OrderBy(entry => entry.SortingOrder)],
                same.First().Context
            ))
            .ToList();
        foreach (var group in groups)
        // Enumerators last: their copies take along what the templates depend on.
        foreach (var entry in group.CheatReferences.OrderBy(entry => entry.MethodType == CheatMethodTypes.Enumerator))
            Resolve(entry, group);
        return groups;
    }

    private static void Resolve(CheatMethodReference entry, CheatGroupReference group)
    {
        if (entry.Method.GetCustomAttribute<CheatDependencies>() is not { Dependencies: var ids })
            return;
        // Ids are looked up in the entry's own group only; one that matches nothing is passed
        // over.
        var named = ids.SelectMany(id => group.CheatReferences.Where(other => other.Id == id)).ToList();
        // Copies are made item by item: 3 items and 2 named templates give 6 entries, and the
        // statement after this adds the 2 templates behind them.
        if (entry.MethodType == CheatMethodTypes.Enumerator && entry.Execute() is IEnumerable items)
            entry.Dependencies.AddRange(
                items
                    .Cast<object?>()
                    .SelectMany((item, index) => named.Select(template => CheatMethodReferenceEnum.Bind(template, item, index)))
            );
        entry.Dependencies.AddRange(named);
    }

    private void FillQuickAccess()
    {
        // Refilled in place, because CheatPackageInstaller hands this very list to the screen.
        QuickAccessRegister.Clear();
        QuickAccessRegister.AddRange(SelectQuickCheatGroups(CheatGroupsRegister));
    }

    /// <summary>
    /// Makes new groups around the same entry objects, so quick access and the page act on one
    /// entry. Groups without a marked method are dropped.
    /// </summary>
    public static List<CheatGroupReference> SelectQuickCheatGroups(Pages register) =>
        [
            .. register
                .Values.SelectMany(groups => groups)
                .Select(group => new CheatGroupReference(
                    new(group.Id, group.Name),
                    group.CheatReferences.FindAll(entry => entry.Method.IsDefined(typeof(CheatQuickAccess))),
                    null
                ))
                .Where(group => group.CheatReferences.Count > 0),
        ];
}

/// <summary>The registry whose pages the container fills.</summary>
public sealed class ExtendedCheatService : CheatService
{
    private InjectionBinder? _binder;

    public ICheatService SetInjectionBinder(InjectionBinder binder)
    {
        _binder = binder;
        return this;
    }

    protected override void ClassInstanceHandler(object instance) => _binder?.Inject(instance);
}

/// <summary>An entry for one item of an enumerator, which its method gets as the first argument.</summary>
public sealed class CheatMethodReferenceEnum(CheatMethodReference template, object? item)
    : CheatMethodReference(
        new(template.Id, string.Format(template.Name, item), template.MethodType),
        template.Group,
        template.Method,
        template.Instance
    )
{
    /// <summary>
    /// The link id becomes the item's index, so linked copies made for one item share it.
    /// Dependencies are bound to the same item in turn; they must not lead back to the template, or
    /// the recursion would not end.
    /// </summary>
    internal static CheatMethodReference Bind(CheatMethodReference template, object? item, int index)
    {
        // The template's name is a format: "Add {0}" with the item "Gold" becomes "Add Gold".
        // IsHidden is not taken over from the template.
        var bound = new CheatMethodReferenceEnum(template, item)
        {
            SortingOrder = template.SortingOrder,
            Context = template.Context,
            CustomView = template.CustomView,
            Link = template.Link == null ? null : new() { LinkId = index },
        };
        bound.Dependencies.AddRange(template.Dependencies.Select(dependency => Bind(dependency, item, index)));
        return bound;
    }

    /// <summary>
    /// With the item "Gold" and the value 5, the template runs with "Gold", 5. For a linked entry
    /// Inputs leaves out that first parameter, so testers are not asked for it.
    /// </summary>
    public override object? Execute(params object?[] values) => template.Execute([item, .. values]);
}

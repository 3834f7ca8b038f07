namespace Core.Api.CheatSystem;

using System.Globalization;
using System.Reflection;

/// <summary>A marked class or method, as the registry hands it to the menu.</summary>
public abstract class CheatInstanceReference<TMarker>(TMarker marker)
    where TMarker : CheatAttribute
{
    protected TMarker Marker { get; } = marker;

    public string Id => Marker.Id;
    public string Name => Marker.Name;
    public bool IsHidden { get; init; }
    public int SortingOrder { get; init; } = -1;
    public CheatContext? Context { get; init; }
    public CheatColorScheme? ColorScheme { get; private set; }

    public void SetColorScheme(CheatColorScheme? scheme) => ColorScheme = scheme;
}

/// <summary>A page, and the object whose methods its entries call.</summary>
public sealed class CheatClassReference(CheatClass marker, object instance) : CheatInstanceReference<CheatClass>(marker)
{
    public object Instance { get; } = instance;
}

/// <summary>An entry of a page.</summary>
public class CheatMethodReference(CheatMethod marker, CheatGroup group, MethodInfo method, object instance)
    : CheatInstanceReference<CheatMethod>(marker)
{
    public CheatGroup Group { get; } = group;
    public MethodInfo Method { get; } = method;
    public object Instance { get; } = instance;
    public ParameterInfo[] ParametersInfo { get; } = method.GetParameters();
    public List<CheatMethodReference> Dependencies { get; } = [];
    public LinkedCheat? Link { get; init; }
    public CustomCheatView? CustomView { get; init; }
    public CheatMethodTypes MethodType => Marker.MethodType;
    public string CustomViewId => CustomView?.ViewId ?? "";

    /// <summary>Texts become the numbers and switches that the method takes; what is left out at the end is its type's default.</summary>
    public virtual object? Execute(params object?[] values)
    {
        var arguments = new object?[ParametersInfo.Length];
        for (int i = 0; i < values.Length; i++)
        {
            var type = ParametersInfo[i].ParameterType;
            arguments[i] =
                type.IsInterface || type.IsInstanceOfType(values[i])
                    ? values[i]
                    : Convert.ChangeType(values[i], type, CultureInfo.InvariantCulture);
        }
        return Method.Invoke(Instance, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}

/// <summary>Entries under one title, in the order in which they are shown.</summary>
public sealed class CheatGroupReference(CheatGroup group, List<CheatMethodReference> references, CheatContext? context)
{
    public string Id => group.Id;
    public string Name => group.Name;
    public List<CheatMethodReference> CheatReferences { get; } = references;
    public CheatContext? CheatContext { get; } = context;
}

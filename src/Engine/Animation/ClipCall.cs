/*
 * Searches an object's components by reflection for the first method that fits a clip event and
 * calls it; what fails is logged, so the caller goes on with its other news.
 */
using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>Calls the method that an event of a clip names, on whatever component beside the animator has it.</summary>
internal static class ClipCall
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    internal static void Make(SceneObject on, ClipEvent happening)
    {
        try
        {
            foreach (var part in on.Parts.ToArray())
                if (FindMethod(part.GetType(), happening) is { } method)
                {
                    // Unwrapped, so that the log gets the method's own exception, not a
                    // TargetInvocationException around it.
                    method.Invoke(part, BindingFlags.DoNotWrapExceptions, null, Values(method, happening.Value), null);
                    return;
                }
            Log.Error($"{on.Path}: an animation calls {happening.Call}, but no component there has such a method.");
        }
        catch (Exception e)
        {
            Log.Exception(e, on.Path);
        }
    }

    /// <summary>
    /// A null value needs a method without parameters, even an empty text one with a single
    /// parameter. Private methods inherited from a base class are not found.
    /// </summary>
    private static MethodInfo? FindMethod(Type type, ClipEvent happening) =>
        type.GetMethods(Any).FirstOrDefault(m => m.Name == happening.Call && m.GetParameters().Length == (happening.Value == null ? 0 : 1));

    private static object?[] Values(MethodInfo method, string? value)
    {
        if (value == null)
            return [];
        var type = method.GetParameters()[0].ParameterType;
        // "0.5" becomes the float 0.5 in any system culture; text that does not convert throws
        // before the method is called.
        return [type.IsEnum ? Enum.Parse(type, value) : Convert.ChangeType(value, type, CultureInfo.InvariantCulture)];
    }
}

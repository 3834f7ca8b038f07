/*
 * Checks two fallbacks: services whose class name starts with "Null" accept calls with empty
 * arguments, and TLETimeData reads its start text as UTC. The first test boots with no installers,
 * resolves each bound interface from the first context and calls the Null services by reflection
 * inside the running game.
 */
namespace Core.Tests.Boot;

using System.Reflection;
using Container;
using Core.Api.TimeLimitedEvent.Data;
using Core.Boot;

public sealed class NullObjectTests
{
    [Fact]
    public void Every_contract_answers_every_call_without_its_package()
    {
        using var boot = new TestBoot(_ => []);
        var services = Context.First!.InjectionBinder.Look().Where(b => b.Type.IsInterface).Select(b => b.Type).ToArray();
        Assert.True(services.Length > 60);
        foreach (var contract in services)
        {
            var service = Context.First.InjectionBinder.GetInstance(contract);
            if (service.GetType().Name.StartsWith("Null"))
                foreach (var method in service.GetType().GetMethods().Where(method => method.DeclaringType != typeof(object)))
                    boot.Game.Do(() => CallWithNothing(service, method)); // and none throws
        }
        boot.Frames(); // some answer later
    }

    private static void CallWithNothing(object service, MethodInfo method)
    {
        if (method.IsGenericMethodDefinition)
        {
            var limits = method.GetGenericArguments()[0].GetGenericParameterConstraints();
            // An open generic method cannot be invoked, so its type parameter is closed first:
            // DayOfWeek meets an enum or struct constraint, string serves an unconstrained one.
            method = method.MakeGenericMethod(limits.Length > 0 ? typeof(DayOfWeek) : typeof(string));
        }
        method.Invoke(service, method.GetParameters().Select(Nothing).ToArray());
    }

    /// <summary>
    /// Reference types other than string and Exception, delegates included, arrive as null, so a
    /// Null service has to cope with a missing callback.
    /// </summary>
    private static object? Nothing(ParameterInfo parameter) =>
        parameter.ParameterType == typeof(string) ? ""
        : parameter.ParameterType == typeof(Exception) ? new Exception()
        : parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType)
        : null;

    /// <summary>
    /// The offset is taken off, so 10:00+02:00 gives 08:00 UTC; null and unreadable text both give
    /// DateTime.MinValue.
    /// </summary>
    [Theory]
    [InlineData("2024-05-01T10:00:00+02:00", "2024-05-01T08:00:00Z")]
    [InlineData("2024-05-01T10:00:00Z", "2024-05-01T10:00:00Z")]
    [InlineData("soon", "0001-01-01T00:00:00Z")]
    [InlineData(null, "0001-01-01T00:00:00Z")]
    public void Moments_of_the_backend_are_read_as_utc(string? text, string expected)
    {
        var time = new TLETimeData(text, "", "", "");
        Assert.Equal(DateTimeOffset.Parse(expected).UtcDateTime, time.StartTime);
    }
}

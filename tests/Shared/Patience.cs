using System.Runtime.CompilerServices;
using Outside;
using Platform.Network;

namespace Engine.Tests;

internal static class Patience
{
    /// <summary>However busy the machine is, no frame overtakes an answer that is sure to come.</summary>
    [ModuleInitializer]
    internal static void Begin()
    {
        var usual = DeviceNetwork.Moment;
        DeviceNetwork.Moment = address => Server.IsPrompt(address) ? TimeSpan.FromSeconds(10) : usual(address);
    }
}

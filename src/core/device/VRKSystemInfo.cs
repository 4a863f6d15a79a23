using System.Globalization;

namespace vrk.core.device;

/// <summary>Facts about the player's machine, which the client tells the game server when it connects.</summary>
/// <param name="additionalParameters">What the caller knows besides, under other names.</param>
public sealed class VRKSystemInfo(IReadOnlyDictionary<string, string>? additionalParameters = null)
    : System.Collections.ObjectModel.ReadOnlyDictionary<string, string>(collect(additionalParameters))
{
    private static OrderedDictionary<string, string> collect(IReadOnlyDictionary<string, string>? additionalParameters)
    {
        var machine = Engine.Current.Host.Machine.Facts;
        var facts = new OrderedDictionary<string, string>
        {
            ["Locale"] = TextLocalization.CurrentLocale.ToString(),
            ["DeviceName"] = machine.Name,
            ["DeviceModel"] = machine.Model,
            ["DeviceType"] = "Desktop",
            ["GraphicsDeviceName"] = machine.GraphicsDevice,
            ["GraphicsMemorySize"] = machine.GraphicsMemoryMegabytes.ToString(CultureInfo.InvariantCulture),
            ["OperatingSystem"] = machine.OperatingSystem,
            ["ProcessorType"] = machine.Processor,
            ["SystemMemorySize"] = machine.MemoryMegabytes.ToString(CultureInfo.InvariantCulture),
            ["DeviceID"] = DeviceUniqueIdentifier.ID,
        };

        foreach (var (name, value) in additionalParameters ?? new Dictionary<string, string>())
        {
            facts.Add(name, value);
        }

        return facts;
    }
}

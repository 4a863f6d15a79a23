using vantrel.platform;
using vrk.engine.content;

namespace vantrel.client;

/// <summary>The kinds of device as which the game can show itself.</summary>
internal static class DeviceName
{
    /// <summary>As the game knows it.</summary>
    public static string Find(string wanted)
    {
        var known = VantrelPlatformUtil.Platforms.Skip((int)VantrelPlatformUtil.DESKTOP).ToArray();
        return Array.Find(known, name => name.Equals(wanted, StringComparison.OrdinalIgnoreCase))
            ?? throw new UsageException($"There is no kind of device \"{wanted}\"." + Nearest.Hint(wanted, known));
    }
}

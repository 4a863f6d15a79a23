using vrk.core.device;

namespace vrk.core.platform;

/// <summary>What a scene says for one kind of device.</summary>
public abstract class ForPlatform
{
    [Authored]
    public PlatformKind Platform;
}

internal static class ForPlatformExtensions
{
    /// <summary>The first entry for this device.</summary>
    /// <param name="entries">Those that there are.</param>
    /// <param name="fallsBack">Whether the first for <see cref="PlatformUtil.DefaultPlatform"/> counts where there is none.</param>
    public static T? ForThisDevice<T>(this List<T> entries, bool fallsBack = true)
        where T : ForPlatform =>
        entries.Find(static entry => (uint)entry.Platform == PlatformUtil.CurrentPlatform)
            ?? (fallsBack ? entries.Find(static entry => (uint)entry.Platform == PlatformUtil.DefaultPlatform) : null);
}

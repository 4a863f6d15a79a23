/*
 * Passes questions about the kind of device to one IPlatformUtil, which is found among the startup
 * classes by its attribute unless another is set. The screen's size is worked out here, from its
 * resolution and density.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using vrk.core.startup;
using vrk.core.video;

namespace vrk.core.device;

/// <summary>For which kind of device screens are laid out. The game decides that.</summary>
public static class PlatformUtil
{
    /// <summary>No kind of device.</summary>
    public const uint UNINITIALIZED = 0;

    /// <summary>
    /// The box lets the setter exchange the object while the PerGame value itself stays the same.
    /// </summary>
    private static readonly PerGame<StrongBox<IPlatformUtil>> projectPlatform = new(static () => new(find()), outlivesRestart: true);

    /// <summary>Null leaves the one that is there.</summary>
    [AllowNull]
    public static IPlatformUtil ProjectPlatform
    {
        get => projectPlatform.Value.Value!;
        set => projectPlatform.Value.Value = value ?? ProjectPlatform;
    }

    public static uint CurrentPlatform => ProjectPlatform.CurrentPlatform;

    public static uint DefaultPlatform => ProjectPlatform.DefaultPlatform;

    public static string CurrentPlatformAsString => ProjectPlatform.CurrentPlatformAsString;

    public static IReadOnlyList<string> Platforms => ProjectPlatform.Platforms;

    /// <summary>In inches.</summary>
    public static float GetDiagonalScreenSize()
    {
        var (width, height) = ScreenResolution.Current;
        // Pythagoras gives the diagonal in pixels, and the density turns it into inches: 1920 by
        // 1080 at 96 DPI is about 2203 / 96, or 22.9.
        return MathF.Sqrt((width * width) + (height * height)) / ScreenResolution.DPI;
    }

    private static IPlatformUtil find()
    {
        // The attribute must stand on the class itself, as inherited ones don't count. With
        // several marked classes, the first in the list wins.
        var type = StartupClasses.All.FirstOrDefault(static type => type.IsDefined(typeof(PlatformUtilAttribute), inherit: false))
            ?? throw new InvalidOperationException("No IPlatformUtil found in project");
        return (IPlatformUtil)Activator.CreateInstance(type)!;
    }
}

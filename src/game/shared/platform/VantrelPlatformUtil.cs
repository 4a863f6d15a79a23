using vrk.core.application;
using vrk.core.device;

namespace vantrel.platform;

/// <summary>
/// The kinds of device that the game is laid out for. This client runs on desktops; the option "device" has it show itself as it
/// would on another kind.
/// </summary>
[PlatformUtil]
public sealed class VantrelPlatformUtil : IPlatformUtil
{
    public const uint DESKTOP = 1;
    public const uint TABLET = 2;
    public const uint PHONE = 3;
    public const uint TV = 5;

    /// <summary>The names of the kinds by their numbers, which analytics report.</summary>
    public static readonly IReadOnlyList<string> Platforms = ["Uninitialized", "Desktop", "Tablet", "Phone", "TV [deprecated]", "TV"];

    private const string televisionWithoutBrowser = "NVIDIA SHIELD Android TV";

    public static bool CurrentPlatformIsMobile => PlatformUtil.CurrentPlatform is TABLET or PHONE;

    /// <summary>Whether this is the one device that can open neither web pages nor the store of its system.</summary>
    public static bool CurrentDeviceModelIsNvidiaShieldTV => Engine.Current.Host.Machine.Facts.Model == televisionWithoutBrowser;

    IReadOnlyList<string> IPlatformUtil.Platforms => Platforms;

    public uint CurrentPlatform { get; } = find(Engine.Current.Host.Options.GetValueOrDefault("device"));

    public uint DefaultPlatform => DESKTOP;

    public string CurrentPlatformAsString => Platforms[(int)CurrentPlatform];

    /// <summary>The kind that a system's devices usually are.</summary>
    public static uint GetPlatformFromDeviceType(ApplicationPlatform deviceType) => deviceType switch
    {
        ApplicationPlatform.Desktop => DESKTOP,
        ApplicationPlatform.Android => PHONE,
        ApplicationPlatform.Switch => TV,
        _ => throw new ArgumentOutOfRangeException(nameof(deviceType)),
    };

    /// <summary>Has this class asked from now on, without a search for it.</summary>
    public static void intializeCorePlatformUtil() => PlatformUtil.ProjectPlatform = new VantrelPlatformUtil();

    private static uint find(string? name)
    {
        for (var kind = DESKTOP; kind < Platforms.Count; kind++)
        {
            if (Platforms[(int)kind] == name)
            {
                return kind;
            }
        }

        return GetPlatformFromDeviceType(VRKApplication.platform);
    }
}

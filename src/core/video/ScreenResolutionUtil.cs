using System.Globalization;
using vrk.core.application;
using vrk.engine.host;

namespace vrk.core.video;

public static class ScreenResolutionUtil
{
    public const int MinWidth = 1024;
    public const int MinHeight = 720;
    public const float ASPECT_FOUR_BY_THREE = 1.33f;
    public const float ASPECT_SIXTEEN_BY_NINE = 1.78f;

    /// <summary>Whether the game looks right at this size.</summary>
    public static bool DefaultFilter(ScreenResolution resolution) =>
        resolution.Aspect is >= ASPECT_FOUR_BY_THREE and <= ASPECT_SIXTEEN_BY_NINE && IsResolutionSizeValid(resolution);

    /// <summary>The same, but what the screen is made for is always right.</summary>
    public static bool DefaultFilterWithNative(ScreenResolution resolution) =>
        DefaultFilter(resolution) || resolution == ScreenResolution.Native;

    public static bool IsResolutionSizeValid(ScreenResolution resolution) => resolution is { Width: >= MinWidth, Height: >= MinHeight };

    /// <summary>Changes the size of the screen or window, unless it is like that already. The game opens with it from now on.</summary>
    /// <returns>Whether a change was begun.</returns>
    public static bool Apply(ScreenSettings settings)
    {
        if (VRKApplication.isEditor)
        {
            return false;
        }

        var (resolution, isWindowed) = settings;
        var native = ScreenResolution.Native;

        if (!IsResolutionSizeValid(resolution) && resolution.Width != native.Width && resolution.Height != native.Height)
        {
            Log.Error(string.Create(
                CultureInfo.InvariantCulture,
                $"We tried to switch to a resolution of {resolution} which is smaller than our minimum of {MinWidth}x{MinHeight}. Defaulting to native resolution ({native}) instead."));
            resolution = native;
        }

        new ScreenPrefsDefinition().Set(new ScreenSettings(resolution, isWindowed));

        if (IsCurrent(resolution, isWindowed))
        {
            return false;
        }

        CommandUtil.Execute(new SetResolutionCommand(resolution.Width, resolution.Height, fullScreen: !isWindowed));
        return true;
    }

    internal static bool IsCurrent(ScreenResolution resolution, bool isWindowed) =>
        resolution == ScreenResolution.Current && isWindowed == (Engine.Current.Host.Window.Mode == WindowMode.Windowed);
}

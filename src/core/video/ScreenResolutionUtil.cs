using System.Globalization;
using vrk.core.application;
using vrk.engine.host;

namespace vrk.core.video;

public static class ScreenResolutionUtil
{
    public const int MinWidth = 1024;
    public const int MinHeight = 720;
    public const float ASPECT_FOUR_BY_THREE = 1.33f;
    public const float ASPECT_THREE_BY_TWO = 1.5f;
    public const float ASPECT_SIXTEEN_BY_TEN = 1.6f;
    public const float ASPECT_FIVE_BY_THREE = 1.67f;
    public const float ASPECT_SEVENTEEN_BY_TEN = 1.71f;
    public const float ASPECT_SIXTEEN_BY_NINE = 1.78f;
    public const float ASPECT_TWO_BY_ONE = 2;

    /// <summary>Which phones open windows smaller than their screen unless they are told its size.</summary>
    private const string modelOfUnusualSize = "samsung samsung-sm-n915a";

    /// <summary>To two decimals, as the constants are.</summary>
    public static float GetAspectRatio(float width, float height) => MathF.Round(width / height * 100) / 100;

    public static bool MatchAspectWithRoundedPrecision(float width, float height, float aspect) => GetAspectRatio(width, height) == aspect;

    public static bool Is4By3() => isNow(ASPECT_FOUR_BY_THREE);

    public static bool Is3By2() => isNow(ASPECT_THREE_BY_TWO);

    public static bool Is16By10() => isNow(ASPECT_SIXTEEN_BY_TEN);

    public static bool Is5By3() => isNow(ASPECT_FIVE_BY_THREE);

    public static bool Is17By10() => isNow(ASPECT_SEVENTEEN_BY_TEN);

    public static bool Is16By9() => isNow(ASPECT_SIXTEEN_BY_NINE);

    public static bool Is2By1() => isNow(ASPECT_TWO_BY_ONE);

    public static bool Is4K() => ScreenResolution.Current is { Width: > 3600, Height: > 1800 };

    /// <summary>Whether the screen itself is just as wide for its height.</summary>
    public static bool IsNativeAspectRatio(ScreenResolution resolution) => MathF.Abs(resolution.Aspect - ScreenResolution.Native.Aspect) < 1e-5f;

    public static bool AspectWithinRange(ScreenResolution resolution, float min, float max) => resolution.Aspect >= min && resolution.Aspect <= max;

    public static bool WidthWithinRange(ScreenResolution resolution, int min, int max) => resolution.Width >= min && resolution.Width <= max;

    /// <summary>Whether the game looks right at this size.</summary>
    public static bool DefaultFilter(ScreenResolution resolution) =>
        AspectWithinRange(resolution, ASPECT_FOUR_BY_THREE, ASPECT_SIXTEEN_BY_NINE) && IsResolutionSizeValid(resolution);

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

        if (VRKApplication.isMobilePlatform)
        {
            return ForceSpecialResolutions();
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

        // Even the whole screen has to be stored, as the game opens in a window until the player chooses: no choice may be the default.
        new ScreenPrefsDefinition(resolution, !isWindowed).Set(new ScreenSettings(resolution, isWindowed));

        if (IsCurrent(resolution, isWindowed))
        {
            return false;
        }

        CommandUtil.Execute(new SetResolutionCommand(resolution.Width, resolution.Height, fullScreen: !isWindowed));
        return true;
    }

    /// <summary>Has phones that need it use their whole screen.</summary>
    /// <returns>Whether this is one of them.</returns>
    public static bool ForceSpecialResolutions()
    {
        if (!string.Equals(Engine.Current.Host.Machine.Facts.Model, modelOfUnusualSize, StringComparison.OrdinalIgnoreCase))
        {
            return false;
        }

        CommandUtil.Execute(new SetResolutionCommand(2560, 1440, fullScreen: true));
        return true;
    }

    internal static bool IsCurrent(ScreenResolution resolution, bool isWindowed) =>
        resolution == ScreenResolution.Current && isWindowed == (Engine.Current.Host.Window.Mode == WindowMode.Windowed);

    private static bool isNow(float aspect) => ScreenResolution.Current is var (width, height) && MatchAspectWithRoundedPrecision(width, height, aspect);
}

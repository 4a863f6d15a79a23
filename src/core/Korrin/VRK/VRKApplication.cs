/*
 * Reports a fixed platform, Desktop, so isMobilePlatform, which is derived from it, is always
 * false.
 */
using vrk.core.util;

namespace vrk.core.Korrin.VRK;

/// <summary>Facts about the running program.</summary>
public static class VRKApplication
{
    public static ApplicationPlatform platform => ApplicationPlatform.Desktop;

    public static bool isMobilePlatform => platform == ApplicationPlatform.Android;
}

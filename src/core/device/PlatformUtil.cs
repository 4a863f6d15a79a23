namespace vrk.core.device;

/// <summary>For which kind of device screens are laid out.</summary>
public static class PlatformUtil
{
    /// <summary>1 for a desktop, 2 for a tablet, 3 for a phone and 5 for a television.</summary>
    public static uint CurrentPlatform => 1;
}

namespace vrk.core.platform;

/// <summary>The kinds of device that scenes can name. <see cref="device.PlatformUtil"/> has the same numbers.</summary>
public enum PlatformKind : uint
{
    Unset = 0,
    Desktop = 1,
    Tablet = 2,
    Phone = 3,
    TV = 5,
}

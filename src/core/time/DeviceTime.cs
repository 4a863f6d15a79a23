using System.Globalization;

namespace vrk.core.time;

/// <summary>The time of day as the player's system shows it.</summary>
public static class DeviceTime
{
    public static string GetDeviceTimeString() => Engine.Current.Host.Now.ToString("t", CultureInfo.CurrentCulture);
}

namespace vrk.core.time;

/// <summary>The time of day as the player's system shows it, whatever the language of the game.</summary>
public static class DeviceTime
{
    public static string GetDeviceTimeString() => Engine.Current.Host.Now.ToString("t", Engine.Current.Host.Machine.Facts.Culture);
}

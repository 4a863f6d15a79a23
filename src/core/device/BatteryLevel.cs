using vrk.engine.host;

namespace vrk.core.device;

/// <summary>What the player's own device has left.</summary>
public static class BatteryLevel
{
    private static Battery battery => Engine.Current.Host.Machine.Battery;

    /// <summary>From 0 to 1; 0 on a device without a battery.</summary>
    public static float GetPercent() => battery is { IsPresent: true, Level: var level } ? level : 0;

    /// <summary>False on a device without a battery.</summary>
    public static bool IsCharging() => battery is { IsPresent: true, IsCharging: true };
}

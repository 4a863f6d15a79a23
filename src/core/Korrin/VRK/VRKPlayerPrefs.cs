namespace vrk.core.Korrin.VRK;

/// <summary>The way to single entries of the player's settings on this device.</summary>
public static class VRKPlayerPrefs
{
    public static string GetString(string key, string defaultValue = "") => Engine.Current.Preferences.GetString(key, defaultValue);

    public static void SetString(string key, string value) => Engine.Current.Preferences.SetString(key, value);

    /// <summary>Call it after every change.</summary>
    public static void Save() => Engine.Current.Preferences.RequestFlush();
}

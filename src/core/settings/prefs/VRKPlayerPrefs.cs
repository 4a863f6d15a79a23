using vrk.engine.storage;

namespace vrk.core.settings.prefs;

/// <summary>What is stored on this device: whole numbers, floats and texts under text keys.</summary>
public static class VRKPlayerPrefs
{
    private static Preferences preferences => Engine.Current.Preferences;

    public static int GetInt(string key, int defaultValue = 0) => preferences.GetInt(key, defaultValue);

    public static float GetFloat(string key, float defaultValue = 0) => preferences.GetFloat(key, defaultValue);

    public static string GetString(string key, string defaultValue = "") => preferences.GetString(key, defaultValue);

    public static void SetInt(string key, int value) => preferences.SetInt(key, value);

    public static void SetFloat(string key, float value) => preferences.SetFloat(key, value);

    public static void SetString(string key, string value) => preferences.SetString(key, value);

    public static bool HasKey(string key) => preferences.Has(key);

    public static void DeleteKey(string key) => preferences.Delete(key);

    public static void DeleteAll() => preferences.DeleteAll();

    /// <summary>Has all changes written to the disk. It can be called after each.</summary>
    public static void Save() => preferences.RequestFlush();
}

using vrk.core.settings.prefs;

namespace vrk.core.video;

/// <summary>Names a setting that is the size of a screen, stored as width and height.</summary>
public sealed class ScreenResolutionPrefDefinition(string key, bool isAccountSetting, ScreenResolution defaultValue)
    : PrefDefinition<ScreenResolution>(key, isAccountSetting, defaultValue, Pairs)
{
    internal static readonly StoredForm<ScreenResolution> Pairs = new(
        static (string key, out ScreenResolution value) =>
        {
            var (width, height) = KeysOf(key);
            var found = PrefStorage.TryGetInt(width, out var x) & PrefStorage.TryGetInt(height, out var y);
            value = new ScreenResolution(x, y);
            return found;
        },
        static (key, value) =>
        {
            var (width, height) = KeysOf(key);
            PrefStorage.SetInt(width, value.Width);
            PrefStorage.SetInt(height, value.Height);
        },
        static key =>
        {
            var (width, height) = KeysOf(key);
            PrefStorage.DeleteKey(width);
            PrefStorage.DeleteKey(height);
        });

    /// <summary>Each account has a value of its own.</summary>
    public static ScreenResolutionPrefDefinition UserPref(string key, ScreenResolution defaultValue) =>
        new(key, isAccountSetting: true, defaultValue);

    /// <summary>All accounts on this device share the value.</summary>
    public static ScreenResolutionPrefDefinition SystemPref(string key, ScreenResolution defaultValue) =>
        new(key, isAccountSetting: false, defaultValue);

    internal static (string Width, string Height) KeysOf(string key) => ($"{key}.x", $"{key}.y");
}

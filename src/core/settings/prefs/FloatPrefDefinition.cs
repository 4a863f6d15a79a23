namespace vrk.core.settings.prefs;

/// <inheritdoc/>
public sealed class FloatPrefDefinition(string key, bool isAccountSetting, float defaultValue, ISetting<string>? namespaceSetting = null)
    : PrefDefinition<float>(key, isAccountSetting, defaultValue, PrefStorage.Floats, namespaceSetting)
{
    /// <summary>Each account has a value of its own.</summary>
    public static FloatPrefDefinition UserPref(string key, float defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: true, defaultValue, namespaceSetting);

    /// <summary>All accounts on this device share the value.</summary>
    public static FloatPrefDefinition SystemPref(string key, float defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: false, defaultValue, namespaceSetting);
}

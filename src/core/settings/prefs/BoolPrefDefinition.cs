namespace vrk.core.settings.prefs;

/// <inheritdoc/>
public sealed class BoolPrefDefinition(string key, bool isAccountSetting, bool defaultValue, ISetting<string>? namespaceSetting = null)
    : PrefDefinition<bool>(key, isAccountSetting, defaultValue, PrefStorage.Bools, namespaceSetting)
{
    /// <summary>Each account has a value of its own.</summary>
    public static BoolPrefDefinition UserPref(string key, bool defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: true, defaultValue, namespaceSetting);

    /// <summary>All accounts on this device share the value.</summary>
    public static BoolPrefDefinition SystemPref(string key, bool defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: false, defaultValue, namespaceSetting);
}

namespace vrk.core.settings.prefs;

/// <inheritdoc/>
public sealed class StringPrefDefinition(string key, bool isAccountSetting, string defaultValue, ISetting<string>? namespaceSetting = null)
    : PrefDefinition<string>(key, isAccountSetting, defaultValue, PrefStorage.Texts, namespaceSetting)
{
    /// <summary>Each account has a value of its own.</summary>
    public static StringPrefDefinition UserPref(string key, string defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: true, defaultValue, namespaceSetting);

    /// <summary>All accounts on this device share the value.</summary>
    public static StringPrefDefinition SystemPref(string key, string defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: false, defaultValue, namespaceSetting);
}

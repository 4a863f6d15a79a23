namespace vrk.core.settings.prefs;

/// <inheritdoc/>
public sealed class IntPrefDefinition(string key, bool isAccountSetting, int defaultValue, ISetting<string>? namespaceSetting = null)
    : PrefDefinition<int>(key, isAccountSetting, defaultValue, PrefStorage.Ints, namespaceSetting)
{
    /// <summary>Each account has a value of its own.</summary>
    public static IntPrefDefinition UserPref(string key, int defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: true, defaultValue, namespaceSetting);

    /// <summary>All accounts on this device share the value.</summary>
    public static IntPrefDefinition SystemPref(string key, int defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: false, defaultValue, namespaceSetting);
}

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

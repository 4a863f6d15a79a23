namespace vrk.core.settings.prefs;

/// <summary>Names a setting that is stored as the number of an enum's member. Other numbers count as absent.</summary>
public sealed class EnumPrefDefinition<T>(string key, bool isAccountSetting, T defaultValue, ISetting<string>? namespaceSetting = null)
    : PrefDefinition<T>(key, isAccountSetting, defaultValue, members, namespaceSetting)
    where T : struct, Enum
{
    private static readonly StoredForm<T> members = new(
        static (string key, out T value) =>
        {
            value = default;
            return PrefStorage.TryGetInt(key, out var number) && EnumUtil.TryFromInt(number, out value);
        },
        static (key, value) => PrefStorage.SetInt(key, EnumUtil.IntValue(value)));

    /// <summary>Each account has a value of its own.</summary>
    public static EnumPrefDefinition<T> UserPref(string key, T defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: true, defaultValue, namespaceSetting);

    /// <summary>All accounts on this device share the value.</summary>
    public static EnumPrefDefinition<T> SystemPref(string key, T defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: false, defaultValue, namespaceSetting);
}

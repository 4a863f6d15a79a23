using System.Globalization;
using vrk.core.settings;
using vrk.core.settings.prefs;

namespace vrk.core.zarnServer;

/// <summary>Names a setting that is a server's time or none, stored as the text of its milliseconds.</summary>
public sealed class ZarnTimePrefDefinition(
    string key, bool isAccountSetting, ZarnTime? defaultValue = null, ISetting<string>? namespaceSetting = null)
    : PrefDefinition<ZarnTime?>(key, isAccountSetting, defaultValue, texts, namespaceSetting)
{
    private static readonly StoredForm<ZarnTime?> texts = new(
        static (string key, out ZarnTime? value) =>
        {
            value = PrefStorage.TryGetString(key, out var text)
                && long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var milliseconds)
                    ? new ZarnTime(milliseconds)
                    : null;
            return value is not null;
        },
        static (key, value) => PrefStorage.SetString(key, value?.Timestamp.ToString(CultureInfo.InvariantCulture) ?? ""));

    /// <summary>Each account has a value of its own.</summary>
    public static ZarnTimePrefDefinition UserPref(string key, ZarnTime? defaultValue = null, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: true, defaultValue, namespaceSetting);

    /// <summary>All accounts on this device share the value.</summary>
    public static ZarnTimePrefDefinition SystemPref(string key, ZarnTime? defaultValue = null, ISetting<string>? namespaceSetting = null) =>
        new(key, isAccountSetting: false, defaultValue, namespaceSetting);
}

/*
 * Turns a key, a salt text and a default into an EncryptedSetting. The salt is padded and encoded
 * at construction, while createSetting runs on first use, when the base class asks for the setting
 * and keeps it.
 */
using System.Text;

namespace vrk.core.settings.prefs;

/// <summary>Names a text that is stored encrypted. All accounts on this device share it.</summary>
public sealed class EncryptedStringPrefDefinition(
    string key, string salt, bool isAccountSetting, string defaultValue, ISetting<string>? namespaceSetting = null)
    : PrefDefinition<string>(key, isAccountSetting, defaultValue, PrefStorage.Texts, namespaceSetting)
{
    private const int shortestSalt = 8;

    private readonly byte[] salt = Encoding.UTF8.GetBytes(lengthen(salt));

    public static EncryptedStringPrefDefinition UserPref(
        string key, string salt, string defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, salt, isAccountSetting: true, defaultValue, namespaceSetting);

    public static EncryptedStringPrefDefinition SystemPref(
        string key, string salt, string defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, salt, isAccountSetting: false, defaultValue, namespaceSetting);

    /// <summary>
    /// IsAccountSetting is not consulted, so settings from both factories are stored under the key
    /// and the optional namespace alone.
    /// </summary>
    protected override PrefSetting<string> createSetting() => new EncryptedSetting(Key, Default, salt, namespaceSetting);

    /// <summary>
    /// EncryptedSetting needs 8 bytes of salt, and UTF-8 gives at least one per char: "abc" becomes
    /// "abc=====". Changing the padding would make values stored with short salts unreadable.
    /// </summary>
    private static string lengthen(string salt)
    {
        if (salt.Length < shortestSalt)
        {
            Log.Warning("salt must be at least a length of 8, salt will be padded with = characters");
        }

        return salt.PadRight(shortestSalt, '=');
    }
}

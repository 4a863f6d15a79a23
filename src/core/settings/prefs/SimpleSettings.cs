/*
 * Creates settings directly from a key and a default, without a definition. Account settings go
 * through ofAccount, which hands them the current AccountPrefFormatter; system settings are plain
 * PrefSettings that take an optional namespace instead. The formatter is looked up when first
 * needed and then remembered, so a replacement has to be set before the settings that should
 * follow it are created.
 */
using System.Runtime.CompilerServices;

namespace vrk.core.settings.prefs;

/// <summary>What the settings on this device have in common.</summary>
public static class SimpleSettings
{
    /// <summary>
    /// The box starts empty and is filled by the property, so the formatter can be replaced while
    /// the box stays the same.
    /// </summary>
    private static readonly PerGame<StrongBox<IAccountPrefFormatter?>> formatter = new(static () => new());

    /// <summary>
    /// Whom settings that belong to an account follow, if they are made from now on: the scene's service of this kind, unless
    /// another one was set.
    /// </summary>
    public static IAccountPrefFormatter AccountPrefFormatter
    {
        // The first Value is the box, the second its content. Once filled, the Finder is not asked
        // again, so a service that appears later goes unnoticed unless it is set.
        get => formatter.Value.Value ??= Finder.TryFind<IAccountPrefFormatter>() ?? new AccountPrefFormatter();
        set => formatter.Value.Value = value;
    }

    public static PrefSetting<bool> CreateAccountBool(string key, bool defaultValue) => ofAccount(key, defaultValue, PrefStorage.Bools);

    public static PrefSetting<int> CreateAccountInt(string key, int defaultValue) => ofAccount(key, defaultValue, PrefStorage.Ints);

    public static PrefSetting<float> CreateAccountFloat(string key, float defaultValue) => ofAccount(key, defaultValue, PrefStorage.Floats);

    public static PrefSetting<string> CreateAccountString(string key, string defaultValue) => ofAccount(key, defaultValue, PrefStorage.Texts);

    public static PrefSetting<bool> CreateSystemBool(string key, bool defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, defaultValue, PrefStorage.Bools, namespaceSetting);

    public static PrefSetting<int> CreateSystemInt(string key, int defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, defaultValue, PrefStorage.Ints, namespaceSetting);

    public static PrefSetting<float> CreateSystemFloat(string key, float defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, defaultValue, PrefStorage.Floats, namespaceSetting);

    public static PrefSetting<string> CreateSystemString(string key, string defaultValue, ISetting<string>? namespaceSetting = null) =>
        new(key, defaultValue, PrefStorage.Texts, namespaceSetting);

    /// <summary>
    /// Reading the property here may trigger the first lookup, so creating any account setting can
    /// fix the formatter for later ones.
    /// </summary>
    private static AccountPrefSetting<T> ofAccount<T>(string key, T defaultValue, StoredForm<T> form) => new(key, defaultValue, form, AccountPrefFormatter);
}

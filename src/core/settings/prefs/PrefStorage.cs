/*
 * Reads and writes single entries through VRKPlayerPrefs and bundles each pair of methods into a
 * StoredForm, which settings use to load and store their values. Getters report whether the key
 * exists, so a stored 0 or empty text differs from an absent one. Setters and DeleteKey request a
 * flush after each change.
 */
using System.Diagnostics.CodeAnalysis;

namespace vrk.core.settings.prefs;

/// <summary>Typed access to what is stored on this device. Every change is kept at once.</summary>
public static class PrefStorage
{
    /// <summary>
    /// The two-argument constructor adds DeleteKey as the way to remove the entry.
    /// </summary>
    internal static readonly StoredForm<bool> Bools = new(TryGetBool, SetBool);
    internal static readonly StoredForm<int> Ints = new(TryGetInt, SetInt);
    internal static readonly StoredForm<float> Floats = new(TryGetFloat, SetFloat);
    internal static readonly StoredForm<string> Texts = new(TryGetString, SetString);

    /// <summary>Any number but 0 is true.</summary>
    public static bool TryGetBool(string key, out bool value)
    {
        // An absent key gives 0 here, so value is false and the result tells it from a stored
        // false.
        var found = TryGetInt(key, out var number);
        value = number != 0;
        return found;
    }

    public static bool TryGetInt(string key, out int value)
    {
        value = VRKPlayerPrefs.GetInt(key);
        return VRKPlayerPrefs.HasKey(key);
    }

    public static bool TryGetFloat(string key, out float value)
    {
        value = VRKPlayerPrefs.GetFloat(key);
        return VRKPlayerPrefs.HasKey(key);
    }

    public static bool TryGetString(string key, [NotNullWhen(true)] out string? value)
    {
        // Null stands for absent, which keeps the promise that value is not null when the result
        // is true.
        value = VRKPlayerPrefs.HasKey(key) ? VRKPlayerPrefs.GetString(key) : null;
        return value is not null;
    }

    /// <summary>
    /// Bools share the integer entries, so TryGetInt reads true as 1.
    /// </summary>
    public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    public static void SetInt(string key, int value)
    {
        VRKPlayerPrefs.SetInt(key, value);
        VRKPlayerPrefs.Save();
    }

    public static void SetFloat(string key, float value)
    {
        VRKPlayerPrefs.SetFloat(key, value);
        VRKPlayerPrefs.Save();
    }

    public static void SetString(string key, string value)
    {
        VRKPlayerPrefs.SetString(key, value);
        VRKPlayerPrefs.Save();
    }

    public static void DeleteKey(string key)
    {
        VRKPlayerPrefs.DeleteKey(key);
        VRKPlayerPrefs.Save();
    }
}

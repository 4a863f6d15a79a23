/*
 * Maps keys to texts regardless of letter case and fills in arguments by the rules of the current
 * culture. SetPairs and RemoveKeys change the texts, Localize reads them, and TryLocalize judges
 * by what Localize returns. Changing texts or Disabled marks the model dirty, whereas checksums
 * change silently.
 */
using System.Globalization;

namespace vrk.core.localization;

/// <summary>Keeps texts in memory only.</summary>
public sealed class LocalizationLookup : VersionedModel, ILocalizer
{
    private readonly Dictionary<string, string> lookup = new(8192, StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, string> checksums = [];
    private bool _Disabled;

    public bool Disabled
    {
        get => _Disabled;
        set
        {
            if (_Disabled != value)
            {
                _Disabled = value;
                markDirty();
            }
        }
    }

    public bool Initialized => true;

    /// <summary>
    /// A copy, so that callers can't change the stored checksums through it.
    /// </summary>
    public Dictionary<string, string> GetChecksums() => new(checksums);

    public void SetChecksums(IEnumerable<KeyValuePair<string, string>> pairs)
    {
        foreach (var (source, checksum) in pairs)
        {
            checksums[source] = checksum;
        }
    }

    public bool BeginTransaction() => true;

    public void EndTransaction()
    {
    }

    public void SetPairs(IEnumerable<KeyValuePair<string, string>> pairs)
    {
        foreach (var (key, text) in pairs)
        {
            lookup[key] = text;
        }

        // Once after the whole batch, not for each pair.
        markDirty();
    }

    public void RemoveKeys(IEnumerable<string> keys)
    {
        foreach (var key in keys)
        {
            lookup.Remove(key);
        }

        markDirty();
    }

    public string Localize(string key, params object?[]? args)
    {
        if (_Disabled || string.IsNullOrEmpty(key))
        {
            return key;
        }

        // An unknown key serves as its own text.
        var text = lookup.GetValueOrDefault(key, key);

        // Without arguments nothing is formatted, so "{0}" or a lone brace in the text comes back
        // unchanged.
        if (args is null or { Length: 0 })
        {
            return text;
        }

        try
        {
            return string.Format(CultureInfo.CurrentCulture, text, args);
        }
        catch (FormatException failure)
        {
            // For example, "{1}" with a single argument ends here, and the raw text is shown.
            Log.Exception(failure);
            return text;
        }
    }

    /// <returns>Whether there is a text that isn't just the key.</returns>
    public bool TryLocalize(string key, out string value, params object?[]? args)
    {
        value = Localize(key, args);
        // False while Disabled is set, since Localize then returns the key itself.
        return value != key;
    }

    public bool Has(string key) => lookup.ContainsKey(key);

    /// <summary>Forgets the texts as well.</summary>
    public void Clear()
    {
        if (lookup.Count > 0)
        {
            lookup.Clear();
            markDirty();
        }

        checksums.Clear();
    }

    /// <summary>
    /// Scans all keys and appends matches to the caller's list, keeping what it already holds.
    /// </summary>
    public bool GetKeysWithPrefix(string prefix, List<string> keys)
    {
        foreach (var key in lookup.Keys)
        {
            if (key.StartsWith(prefix, StringComparison.OrdinalIgnoreCase))
            {
                keys.Add(key);
            }
        }

        return true;
    }
}

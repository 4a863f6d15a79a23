namespace vrk.core.localization;

/// <summary>
/// A store of texts by key. Whoever writes gives keys in lower case; whoever asks may spell them as they like. Its version
/// rises when its answers may have changed.
/// </summary>
public interface ILocalizer : IVersionedModel
{
    /// <summary>While this is set every key stands for itself.</summary>
    bool Disabled { get; set; }

    /// <summary>Whether the store can answer.</summary>
    bool Initialized { get; }

    /// <summary>The checksum of every source that was written into the store, by the source's name.</summary>
    Dictionary<string, string> GetChecksums();

    void SetChecksums(IEnumerable<KeyValuePair<string, string>> pairs);

    /// <summary>Opens a batch of writes.</summary>
    /// <returns>Whether this call opened it, and the caller has to end it.</returns>
    bool BeginTransaction();

    void EndTransaction();

    void SetPairs(IEnumerable<KeyValuePair<string, string>> pairs);

    void RemoveKeys(IEnumerable<string> keys);

    /// <summary>The text for a key with the arguments in their places, or the key itself.</summary>
    string Localize(string key, params object?[]? args);

    /// <summary>Does the same and tells whether there is a text.</summary>
    bool TryLocalize(string key, out string value, params object?[]? args);

    bool Has(string key);

    /// <summary>Forgets which sources the store was filled from, so that all are asked for again.</summary>
    void Clear();

    /// <summary>Appends every key that begins with the prefix.</summary>
    bool GetKeysWithPrefix(string prefix, List<string> keys);
}

/*
 * Keeps distinct items as one piece of cloud data with a flag that tells whether it has changed.
 * The flag rises only when the set gains or loses an item, so repeating an Add costs no upload.
 * Deserializing replaces the content and leaves the flag as it was.
 */
namespace vrk.core.settings.cloudPrefs.collections;

/// <summary>A set that the client keeps with the player's account.</summary>
public sealed class SetCloudData<T>(string cloudDataName) : ICloudPrefData
{
    private readonly HashSet<T> items = [];

    public bool CloudDataIsDirty { get; set; }

    public string CloudDataName => cloudDataName;

    /// <returns>Whether it was not there yet.</returns>
    public bool Add(T item)
    {
        var added = items.Add(item);
        CloudDataIsDirty |= added;
        return added;
    }

    public void UnionWith(IEnumerable<T> additions)
    {
        ArgumentNullException.ThrowIfNull(additions);
        // Items already present don't count as a change: joining 2 and 3 to 1 and 2 grows the set
        // from 2 to 3, joining 2 alone doesn't.
        var count = items.Count;
        items.UnionWith(additions);
        CloudDataIsDirty |= items.Count > count;
    }

    public bool Remove(T item)
    {
        var removed = items.Remove(item);
        CloudDataIsDirty |= removed;
        return removed;
    }

    public void Clear()
    {
        CloudDataIsDirty |= items.Count > 0;
        items.Clear();
    }

    public bool Contains(T item) => items.Contains(item);

    public string SerializeCloudData() => JSON.ToJSON(items);

    public void DeserializeCloudData(string text)
    {
        items.Clear();
        items.UnionWith(CloudDataText.Read<T[]>(text) ?? []);
    }

    public void InitializeCloudDataFromLegacyData()
    {
    }
}

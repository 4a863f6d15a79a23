/*
 * Holds a collection together with a dirty flag, leaving derived classes to supply their own
 * public ways of adding. Remove and Clear raise the flag only when something went; nothing here
 * lowers it, so whoever sends the data has to. Reading a text replaces the items and leaves the
 * flag alone.
 */
namespace vrk.core.settings.cloudPrefs;

/// <summary>Items that the client keeps with the player's account, whatever collection they are in.</summary>
public abstract class CollectionCloudData<T, TItems>(string cloudDataName) : ICloudPrefData
    where TItems : ICollection<T>, new()
{
    public bool CloudDataIsDirty { get; set; }

    public string CloudDataName => cloudDataName;

    protected TItems items { get; } = new();

    public bool Remove(T item)
    {
        var removed = items.Remove(item);
        CloudDataIsDirty |= removed;
        return removed;
    }

    public void Clear()
    {
        // The count has to be read before the items go, or clearing would never raise the flag.
        CloudDataIsDirty |= items.Count > 0;
        items.Clear();
    }

    public bool Contains(T item) => items.Contains(item);

    public string SerializeCloudData() => JSON.ToJSON(items);

    public void DeserializeCloudData(string text)
    {
        items.Clear();
        add(CloudDataText.Read<T[]>(text) ?? []);
    }

    public void InitializeCloudDataFromLegacyData()
    {
    }

    /// <returns>Whether there are more items now.</returns>
    protected bool add(IEnumerable<T> additions)
    {
        ArgumentNullException.ThrowIfNull(additions);
        var count = items.Count;

        foreach (var item in additions)
        {
            items.Add(item);
        }

        // Comparing counts suits sets too: adding 2 and 3 to a set of 1 and 2 grows it from 2 to
        // 3, while adding only 2 returns false.
        return items.Count > count;
    }
}

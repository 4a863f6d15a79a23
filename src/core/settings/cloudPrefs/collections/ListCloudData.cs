/*
 * Keeps an ordered list, duplicates included, as one piece of cloud data with a flag that tells
 * whether it has changed. Adding, removing and clearing raise the flag when the content really
 * changes, and no method lowers it. Deserializing swaps the content without touching the flag,
 * since what was just read needs no sending.
 */
using System.Collections;

namespace vrk.core.settings.cloudPrefs.collections;

/// <summary>A list that the client keeps with the player's account.</summary>
public sealed class ListCloudData<T>(string cloudDataName) : ICloudPrefData, IEnumerable<T>
{
    private readonly List<T> items = [];

    public bool CloudDataIsDirty { get; set; }

    public string CloudDataName => cloudDataName;

    public void Add(T item)
    {
        items.Add(item);
        CloudDataIsDirty = true;
    }

    public void AddRange(IEnumerable<T> additions)
    {
        ArgumentNullException.ThrowIfNull(additions);
        // List.AddRange returns nothing, so growth is measured: an empty sequence leaves the
        // count, and with it the flag, as it was.
        var count = items.Count;
        items.AddRange(additions);
        CloudDataIsDirty |= items.Count > count;
    }

    public bool Remove(T item)
    {
        // Takes out the first match only: removing a from a, b, a leaves b, a.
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
        items.AddRange(CloudDataText.Read<T[]>(text) ?? []);
    }

    public void InitializeCloudDataFromLegacyData()
    {
    }

    public List<T>.Enumerator GetEnumerator() => items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

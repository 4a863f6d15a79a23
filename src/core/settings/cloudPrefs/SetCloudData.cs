namespace vrk.core.settings.cloudPrefs;

/// <summary>A set that the client keeps with the player's account.</summary>
public sealed class SetCloudData<T>(string cloudDataName) : CollectionCloudData<T, HashSet<T>>(cloudDataName)
{
    /// <returns>Whether it was not there yet.</returns>
    public bool Add(T item)
    {
        var added = items.Add(item);
        CloudDataIsDirty |= added;
        return added;
    }

    public void UnionWith(IEnumerable<T> additions) => CloudDataIsDirty |= add(additions);
}

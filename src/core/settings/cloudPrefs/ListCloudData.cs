/*
 * Adds list behaviour to the shared collection: duplicates are kept, so Add raises the dirty flag
 * unconditionally, while AddRange does so only if the sequence held something.
 */
using System.Collections;

namespace vrk.core.settings.cloudPrefs;

/// <summary>A list that the client keeps with the player's account.</summary>
public sealed class ListCloudData<T>(string cloudDataName) : CollectionCloudData<T, List<T>>(cloudDataName), IEnumerable<T>
{
    public void Add(T item)
    {
        items.Add(item);
        CloudDataIsDirty = true;
    }

    public void AddRange(IEnumerable<T> additions) => CloudDataIsDirty |= add(additions);

    /// <summary>
    /// Returns the list's own struct, so that a foreach over this class allocates no enumerator.
    /// </summary>
    public List<T>.Enumerator GetEnumerator() => items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/*
 * Calls the factory once per index at construction and keeps the resulting definitions for good.
 * Indexing, enumerating and deleting all work on these same objects. A size of 0 gives an empty
 * array, a negative one throws.
 */
using System.Collections;
using System.Collections.Immutable;
using System.Globalization;
using vrk.core.settings.serverSettings.save;

namespace vrk.core.settings.prefs;

/// <summary>A fixed number of settings of one kind, stored as "key[0]", "key[1]" and so on.</summary>
public sealed class ArrayPrefDefinition<T, S>(int size, string key, Func<string, T> factory) : IEnumerable<T>
    where T : PrefDefinition<S>
{
    /// <summary>
    /// The index is part of the stored key, so changing this format would orphan values saved
    /// earlier.
    /// </summary>
    private readonly ImmutableArray<T> data =
        [.. Enumerable.Range(0, size).Select(index => factory(string.Create(CultureInfo.InvariantCulture, $"{key}[{index}]")))];

    public int Length => data.Length;

    public T this[int index] => data[index];

    public ISaveSettingRequest Delete()
    {
        // Elements are deleted in index order; if one throws, those after it keep their values.
        foreach (var element in data)
        {
            element.Delete();
        }

        return SaveNoop.Done;
    }

    public ImmutableArray<T>.Enumerator GetEnumerator() => data.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => ((IEnumerable<T>)data).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => ((IEnumerable)data).GetEnumerator();
}

using System.Collections.Concurrent;

namespace vrk.core.attributes;

/// <summary>
/// Stands in for attributes that the table doesn't know, such as those that a newer server sends: one empty attribute for
/// each key, shared by all who ask. Usable from every thread.
/// </summary>
public static class MissingAttributes
{
    private static readonly ConcurrentDictionary<int, Attribute<object>> placeholders = new();

    public static ICollection<int> Names => placeholders.Keys;

    public static Attribute<object> GetAttribute(int name) =>
        placeholders.GetOrAdd(name, static name => new Attribute<object>(name));

    public static void Clear() => placeholders.Clear();
}

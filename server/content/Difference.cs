using System.Text;
using vantrel.server.wire;

namespace vantrel.server.content;

/// <summary>What has come, gone and changed between two states of a list.</summary>
internal sealed record Difference<TKey, TItem>(TItem[] Added, TKey[] Deleted, TItem[] Updated)
    where TKey : notnull
    where TItem : notnull
{
    /// <summary>Null if nothing differs. Things are compared as they travel, since records do not look into their lists.</summary>
    public static Difference<TKey, TItem>? Between(IEnumerable<TItem> old, IEnumerable<TItem> present, Func<TItem, TKey> keyOf)
    {
        var before = old.ToDictionary(keyOf, written);
        var now = present.ToDictionary(keyOf);
        var difference = new Difference<TKey, TItem>(
            [.. now.Where(item => !before.ContainsKey(item.Key)).Select(item => item.Value)],
            [.. before.Keys.Where(key => !now.ContainsKey(key))],
            [.. now.Where(item => before.TryGetValue(item.Key, out var was) && was != written(item.Value)).Select(item => item.Value)]);
        return difference is { Added: [], Deleted: [], Updated: [] } ? null : difference;
    }

    private static string written(TItem item) => Encoding.UTF8.GetString(Json.Write(item));
}

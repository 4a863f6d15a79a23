/*
 * Lists lost copies, each of which lowers its archetype's count by one.
 */
namespace vrk.core.collection;

public sealed class ItemsRemovedFromCollection : NetworkMessageEvent
{
    [JsonName("items")]
    public Item[] Items { get; init; } = [];
}

/*
 * Lists gained copies, each of which raises its archetype's count by one.
 */
namespace vrk.core.collection;

public sealed class ItemsAddedToCollection : NetworkMessageEvent
{
    [JsonName("items")]
    public Item[] Items { get; init; } = [];
}

/*
 * Carries added copies as whole items, an empty array by default.
 */
using vrk.core.data.JSON;

namespace vrk.core.collection.messages;

public sealed class ItemsAddedToCollection : NetworkMessageEvent
{
    [JsonName("items")]
    public Item[] Items { get; init; } = [];
}

namespace vrk.core.collection;

/// <summary>The player has lost copies, of which only the number is told.</summary>
public sealed class ItemsRemovedFromCollectionById : NetworkMessageEvent
{
    [JsonName("archCounts")]
    public CollectionCount[] Items { get; init; } = [];
}

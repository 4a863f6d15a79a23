namespace vrk.core.collection;

/// <summary>How many copies of each card the player owns.</summary>
public sealed class CollectionCountFound : NetworkMessageEvent
{
    [JsonName("collectionCountList")]
    public CollectionCount[] collectionCountList { get; init; } = [];
}

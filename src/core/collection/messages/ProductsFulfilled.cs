using vrk.core.data.JSON;

namespace vrk.core.collection.messages;

/// <summary>The player has got what they bought.</summary>
public sealed class ProductsFulfilled : NetworkNotificationMessage
{
    [JsonName("items")]
    public Item[] Items { get; init; } = [];
}

using vrk.core.notifications;

namespace vrk.core.collection;

/// <summary>The player has got what they bought.</summary>
public sealed class ProductsFulfilled : NetworkNotificationMessage
{
    [JsonName("items")]
    public Item[] Items { get; init; } = [];
}

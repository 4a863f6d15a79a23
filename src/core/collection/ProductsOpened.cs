using vrk.core.account;
using vrk.core.notifications;

namespace vrk.core.collection;

/// <summary>The player has opened products, such as packs, and got what was in them.</summary>
public sealed class ProductsOpened : NetworkNotificationMessage
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; init; }

    [JsonName("items")]
    public Item[] Items { get; init; } = [];

    [JsonName("products")]
    public Item[] Products { get; init; } = [];

    [JsonName("additionalData")]
    public Dictionary<string, object>? AdditionalData { get; init; }
}

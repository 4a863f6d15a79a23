namespace vrk.core.trading;

/// <summary>What players offer each other.</summary>
public sealed class ListingsRetrieved : NetworkMessageEvent
{
    [JsonName("listings")]
    public Listing[] Listings { get; set; } = [];
}

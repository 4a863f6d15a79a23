namespace vrk.core.trading;

/// <summary>The other offer for a lot is refused.</summary>
public sealed class CounterRejected : NetworkMessageEvent
{
    [JsonName("offerID")]
    public Guid OfferID { get; set; }
}

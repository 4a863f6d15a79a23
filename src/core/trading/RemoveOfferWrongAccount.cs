namespace vrk.core.trading;

/// <summary>Nobody can take back what others offer.</summary>
public sealed class RemoveOfferWrongAccount : NetworkMessageEvent
{
    [JsonName("error")]
    public string Error { get; set; } = "";
}

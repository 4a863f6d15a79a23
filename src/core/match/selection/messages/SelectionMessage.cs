using vrk.core.match.messages;

namespace vrk.core.match.selection.messages;

/// <summary>The player has to choose something. The answer names the number of the offer.</summary>
public abstract class SelectionMessage : GameMessage
{
    [JsonName("counter")]
    public int Counter { get; set; }

    [JsonName("prompt")]
    public LocalizableTextVariables? Prompt { get; set; }

    /// <summary>How much time there is for it, in milliseconds.</summary>
    [JsonName("offerLength")]
    public long OfferLength { get; set; }

    [JsonName("startingTimestamp")]
    public long StartingTimestamp { get; set; }
}

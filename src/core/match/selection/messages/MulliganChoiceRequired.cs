namespace vrk.core.match.selection.messages;

/// <summary>The player keeps their first hand or takes another one.</summary>
public sealed class MulliganChoiceRequired : SelectionMessage
{
    [JsonName("mulliganRound")]
    public int MulliganRound { get; set; }

    [JsonName("maxMulligans")]
    public int MaxMulligans { get; set; }

    [JsonName("cardsDrawn")]
    public int CardsDrawn { get; set; }
}

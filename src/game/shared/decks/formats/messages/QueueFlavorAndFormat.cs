using vantrel.matchmaking;
using vrk.core.decks;

namespace vantrel.decks.formats.messages;

/// <summary>Where a flavour is played, and by what rules.</summary>
public sealed class QueueFlavorAndFormat
{
    [JsonName("QueueName")]
    public QueueName QueueName { get; init; }

    [JsonName("DeckSelectFlavor")]
    public string DeckSelectFlavor { get; init; } = "";

    [JsonName("DeckFormat")]
    public DeckFormatID? DeckFormat { get; init; }
}

using vrk.core.decks;

namespace vantrel.decks.formats.messages;

/// <summary>The formats of queues, by their names.</summary>
public sealed class QueueFormats : NetworkMessageEvent
{
    [JsonName("FormatIDs")]
    public Dictionary<string, DeckFormatID?> FormatIDs { get; init; } = [];
}

using vrk.core.decks;

namespace vantrel.decks.commands.messages;

/// <summary>Asks for a copy of a deck that complies with a format.</summary>
[VrkJsonMessage]
public sealed class CloneDeckForFormat
{
    [JsonName("Deck")]
    public SerializableDeck Deck { get; init; } = new();

    [JsonName("DeckFormatID")]
    public DeckFormatID? DeckFormatID { get; init; }
}

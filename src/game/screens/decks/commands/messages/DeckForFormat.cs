using vrk.core.decks;

namespace vantrel.decks.commands.messages;

/// <summary>The copy. The server hasn't kept it.</summary>
public sealed class DeckForFormat : NetworkMessageEvent
{
    [JsonName("Deck")]
    public SerializableDeck Deck { get; init; } = new();

    [JsonName("FormatID")]
    public DeckFormatID? FormatID { get; init; }
}

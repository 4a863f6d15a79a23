using vantrel.server.wire;

namespace vantrel.server.conversations.decks;

/// <summary>A deck as it travels.</summary>
/// <param name="Piles">By name, an identifier for every single card, in order.</param>
internal sealed record SerializableDeck(Guid DeckID, string DeckName, GameAttribute[] Attributes, Dictionary<string, Guid[]> Piles)
{
    /// <summary>The server's own business. It comes back as it went.</summary>
    public string? DeckLocked { get; init; }
}

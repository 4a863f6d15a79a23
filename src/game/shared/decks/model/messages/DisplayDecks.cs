/*
 * Brings the decks of products to DeckContentsProvider, and can join several partial messages into
 * one.
 */
using vrk.core.decks;
using vrk.core.serverData;

namespace vantrel.decks.model.messages;

/// <summary>Decks that products contain, or a part of them.</summary>
public sealed class DisplayDecks : NetworkMessageEvent, IMergeableMessage
{
    [JsonName("decks")]
    public SerializableDeck[] Decks { get; init; } = [];

    /// <summary>
    /// Keeps the order of the parts, which matters if a DeckID comes twice: DeckContentsProvider
    /// keeps the later deck.
    /// </summary>
    public NetworkMessageEvent MergeMessages(IEnumerable<NetworkMessageEvent> messages) =>
        new DisplayDecks { Decks = [.. messages.Cast<DisplayDecks>().SelectMany(static part => part.Decks)] };
}

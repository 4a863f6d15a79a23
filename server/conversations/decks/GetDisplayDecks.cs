using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.conversations.cachedData;
using vantrel.server.decks;

namespace vantrel.server.conversations.decks;

/// <summary>Asks for the decks that the game shows without anybody owning them.</summary>
internal sealed class GetDisplayDecks() : CachedDataRequest("DisplayDecks")
{
    protected override IEnumerable<(string Name, object Data)> GroupsIn(ContentSet content) =>
        [("themes", new DisplayDecks([.. content.Get<CardSet>().Decks.Select(SerializableDeck.Of)]))];
}

internal sealed record DisplayDecks(SerializableDeck[] Decks);

using vantrel.server.conversations.cachedData;

namespace vantrel.server.conversations.decks;

/// <summary>Asks for the decks that the game shows without anybody owning them.</summary>
internal sealed class GetDisplayDecks : CachedDataRequest
{
    private static readonly DataSet decks = new(
        "DisplayDecks",
        ("starters", new DisplayDecks([new SerializableDeck(new Guid("7a4d1c52-93c4-4a9b-8f7e-64b0d2f1c001"), "Starter", [], [])])));

    protected override DataSet Data => decks;
}

internal sealed record DisplayDecks(SerializableDeck[] Decks);

/*
 * Tells clients for each flavor the MostDecks of its format, the same number against which
 * SaveDeck and CloneDeckForFormat check.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.sessions;

namespace vantrel.server.conversations.decks;

/// <summary>Asks what holds for the decks of each flavour.</summary>
internal sealed class GetDeckSelectFlavorInfos : Request
{
    /// <summary>
    /// The flavor is the key, and ToDictionary throws on duplicates, so no two formats in
    /// DeckFormat.All may share one.
    /// </summary>
    protected override void Answer(Session session, Account account) => session.Send(new DeckSelectFlavorInfos(
        DeckFormat.All.ToDictionary(format => format.Flavor, format => new DeckSelectFlavorInfo(format.MostDecks))));
}

internal sealed record DeckSelectFlavorInfos([property: JsonPropertyName("Infos")] Dictionary<string, DeckSelectFlavorInfo> Infos);

internal sealed record DeckSelectFlavorInfo([property: JsonPropertyName("MaxDeckListCount")] int MaxDeckListCount);

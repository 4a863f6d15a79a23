/*
 * Makes a copy of the sent deck that fits one format and sends it without storing it. Answer
 * checks the request and the room for another deck, filters the piles, then replaces the
 * identifier and the flavors. Each check throws before anything is sent.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.decks;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.decks;

/// <summary>Asks for a copy of a deck without the cards that a format forbids. It isn't kept: whoever wants that saves it.</summary>
internal sealed class CloneDeckForFormat : Request
{
    [JsonPropertyName("Deck")]
    public required SerializableDeck Deck { get; init; }

    [JsonPropertyName("DeckFormatID")]
    public required Guid DeckFormatID { get; init; }

    public override object Refuse(string reason) => new CloneDeckForFormatError(new LocalizableText(reason));

    protected override void Answer(Session session, Account account)
    {
        var format = Array.Find(DeckFormat.All, known => known.ID == DeckFormatID);

        // A null pile or attribute would break the steps below, so IsWhole is checked first.
        if (format is null || !Deck.IsWhole)
        {
            throw new RefusedException("deckbuilder.clonedeckformat.error.generic");
        }

        var edition = session.Server.Cards;

        // Counts stored decks, and one without flavors counts for each format. If MostDecks were
        // 10, a player with 10 would be refused.
        if (PlayerDecks.Of(account, edition).Count(deck => deck.IsFor(format)) >= format.MostDecks)
        {
            throw new RefusedException($"deckbuilder.import.decklimit.failed.{format.Flavor}");
        }

        // Other piles, such as the box, are copied unfiltered.
        var piles = Deck.Piles.ToDictionary(
            pile => pile.Key, pile => pile.Key is DeckPiles.General or DeckPiles.Market ? DeckRules.Allowed(pile.Value, format, edition) : pile.Value);

        // Covers both a missing general pile and one that lost all its cards.
        if (piles.GetValueOrDefault(DeckPiles.General, []) is [])
        {
            throw new RefusedException("deckbuilder.clonedeckformat.error.nothing");
        }

        // IsFor reads the first flavors attribute it finds, so the old one has to go.
        GameAttribute[] attributes =
        [
            .. Deck.Attributes.Where(attribute => attribute.Name != CardAttributes.DeckFlavors),
            new(CardAttributes.DeckFlavors, (string[])[format.Flavor]),
        ];
        // SaveDeck takes the empty identifier for a new deck, so saving the copy doesn't replace
        // the deck it came from.
        session.Send(new DeckForFormat(Deck with { DeckID = Guid.Empty, Attributes = attributes, Piles = piles }, format.ID));
    }
}

internal sealed record DeckForFormat([property: JsonPropertyName("Deck")] SerializableDeck Deck, [property: JsonPropertyName("FormatID")] Guid FormatID);

internal sealed record CloneDeckForFormatError([property: JsonPropertyName("Reason")] LocalizableText Reason);

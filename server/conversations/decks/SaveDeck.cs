using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.decks;
using vantrel.server.matches.state;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.decks;

/// <summary>
/// Asks to keep a deck, in place of the one with its identifier. A new one has the empty identifier and gets another. The player
/// hears what is wrong with it; it is kept all the same.
/// </summary>
internal sealed class SaveDeck : Request
{
    public required SerializableDeck Deck { get; init; }

    public override object Refuse(string reason) => new DeckSaveFailed(Deck.DeckID);

    protected override void Answer(Session session, Account account)
    {
        if (!Deck.IsWhole)
        {
            throw new RefusedException("deck");
        }

        var cards = session.Server.Cards;
        var formats = DeckFormat.All.Where(Deck.IsFor).ToArray();
        var saved = PlayerDecks.Change(account, cards, decks => keep(decks, cards, formats, Ownership.Of(account, cards)));
        session.Send(DeckSaved.Of(saved, account, cards));
    }

    private SerializableDeck keep(List<SerializableDeck> decks, Edition cards, DeckFormat[] formats, Dictionary<Guid, OwnedCopies> owned)
    {
        var place = decks.FindIndex(deck => deck.DeckID == Deck.DeckID);

        // One that is there already keeps its room, but takes none among those of another format that are as many as there can be.
        check(cards, isNew: place < 0, isFull: formats.Length == 0 || formats.Any(format =>
            (place < 0 || !decks[place].IsFor(format)) && decks.Count(deck => deck.IsFor(format)) >= format.MostDecks));

        if (!Deck.Piles.GetValueOrDefault(DeckPiles.Box, []).All(owned.ContainsKey))
        {
            throw new RefusedException("deck");
        }

        var saved = withPicture(cards) with { DeckID = Deck.DeckID == Guid.Empty ? Guid.NewGuid() : Deck.DeckID };

        if (place < 0)
        {
            decks.Add(saved);
        }
        else
        {
            decks[place] = saved;
        }

        return saved;
    }

    private void check(Edition cards, bool isNew, bool isFull)
    {
        var known = cards.Archetypes.Select(card => card.ID).ToHashSet();

        if (!Deck.IsOfSize || isFull || (isNew && Deck.DeckID != Guid.Empty)
            || Deck.Piles.Values.Any(pile => !pile.All(known.Contains)))
        {
            throw new RefusedException("deck");
        }
    }

    /// <summary>Players know their decks by their pictures, so one without any gets that of its rarest card.</summary>
    private SerializableDeck withPicture(Edition cards)
    {
        var all = Printings.Of(cards.Set);

        return Deck.Attributes.Any(attribute => attribute.Name == CardAttributes.Picture)
            || Deck.Piles.GetValueOrDefault(DeckPiles.General, [])
                .Select(all.Find)
                .OfType<Printed>()
                .MaxBy(card => (card.Card.Rarity, card.Card.Cost)) is not { } rarest
                ? Deck
                : Deck with { Attributes = [.. Deck.Attributes, new GameAttribute(CardAttributes.Picture, Pictures.Of(rarest.Card))] };
    }
}

internal sealed record DeckSaved(Guid DeckID, SerializableDeck Deck, DeckValidationResult[] ValidationResults)
{
    /// <summary>With what the formats say to it for which it is meant, now that the player has these cards.</summary>
    public static DeckSaved Of(SerializableDeck deck, Account account, Edition cards) =>
        new(deck.DeckID, deck, [.. DeckFormat.All.Where(deck.IsFor).Select(format => DeckRules.Check(deck, format, account, cards))]);
}

internal sealed record DeckSaveFailed(Guid DeckID);

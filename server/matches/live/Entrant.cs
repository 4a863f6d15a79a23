using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.sessions;

namespace vantrel.server.matches.live;

/// <summary>Who wants to play, and with which deck.</summary>
internal sealed record Entrant(Session Session, IReadOnlyList<Printed> Deck)
{
    /// <summary>The deck as they have built it, with what lies beside it and how they want to be seen; none where the match has brought one.</summary>
    public SerializableDeck? Chosen { get; init; }

    /// <summary>What cards of the deck can fetch.</summary>
    public IReadOnlyList<Printed> Market =>
    [
        .. (Chosen?.Piles.GetValueOrDefault(DeckPiles.Market) ?? []).Select(Printings.Of(Session.Server.Cards.Set).Find).OfType<Printed>(),
    ];

    /// <summary>What the player can take into the deck between two games.</summary>
    public IReadOnlyList<Printed> Sideboard { get; init; } = [];

    /// <summary>Around whom the deck is built, followed by what they carry; none in most matches.</summary>
    public IReadOnlyList<Printed> Hero { get; init; } = [];

    /// <summary>What the player has at the beginning.</summary>
    public PlayerSetup Setup => new(Deck) { Market = Market, Sideboard = Sideboard, Hero = Hero };

    public Account Account => Session.Account!;

    /// <summary>With a deck as clients send it. None if something in it is no card, or it is larger than any that players keep.</summary>
    public static Entrant? With(SerializableDeck deck, Session session)
    {
        Printed?[] cards = deck is { IsWhole: true, IsOfSize: true }
            ? [.. deck.Piles.GetValueOrDefault(DeckPiles.General, []).Select(Printings.Of(session.Server.Cards.Set).Find)]
            : [null];
        return cards.Contains(null) ? null : new Entrant(session, cards!) { Chosen = deck };
    }
}

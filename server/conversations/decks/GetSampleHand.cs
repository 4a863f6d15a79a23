using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.matches;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.turns;
using vantrel.server.sessions;

namespace vantrel.server.conversations.decks;

/// <summary>
/// Asks for a first hand, dealt as in a match, of a deck that need not be saved. Of one that can't fill a hand there is none, and clients
/// don't ask for it.
/// </summary>
internal sealed class GetSampleHand : Request
{
    public required SerializableDeck Deck { get; init; }

    /// <summary>Otherwise the player has changed the deck, or begins anew.</summary>
    public required bool IsRedraw { get; init; }

    protected override void Answer(Session session, Account account)
    {
        Printed?[] deck = Deck.IsWhole ? [.. Deck.Piles.GetValueOrDefault(DeckPiles.General, []).Select(Printings.Of(session.Server.Cards.Set).Find)] : [];

        if (deck.Length < Opening.CardsAfter(0) || deck.Length > SerializableDeck.LargestPile || deck.Contains(null))
        {
            session.Server.Journal.Complain(session.Who, "asks for a hand of a deck from which nobody can draw one.");
            return;
        }

        var side = new PlayerSetup(deck!);
        var match = Match.Begin(new MatchSetup((ulong)session.Server.Chance.NextInt64(), side, side));
        session.RedrawnHands = IsRedraw ? session.RedrawnHands + 1 : 0;
        session.Send(new SampleHand([.. match.Players[0].Hand.Select(card => match.CardOf(card).Archetype.ID)], session.RedrawnHands));
    }
}

internal sealed record SampleHand(Guid[] Archetypes, int RedrawnHands);

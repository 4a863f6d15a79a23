using vantrel.server.accounts;
using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>The player has built a deck of the cards that he got. It may be unfinished, but has nothing else in it.</summary>
[KeysAsWritten]
internal sealed class TournamentV2SaveLimitedDeck : TournamentRequest
{
    public required SerializableDeck Deck { get; init; }

    public override object Refuse(string reason) => new TournamentV2SaveLimitedDeckError(reason);

    protected override void Answer(Session session, Account account, HeldTournament held, Run run)
    {
        var cards = session.Server.Cards;

        if (!run.IsActive || !held.Of.HasPacks || !Deck.IsWhole || !Deck.IsOfSize || !SealedDecks.IsOfPool(Deck, run, cards))
        {
            throw new RefusedException("tournament.error.invalid_deck");
        }

        var deck = SealedDecks.Keep(Deck, run, cards);
        run = Runs.Change(account, run, one => one with { Deck = deck });
        session.Send(new TournamentV2DeckValidationResults(held.ID, deck.DeckID, deck, [DeckRules.Check(deck, DeckFormat.Draft, account, cards)]));
        session.Send(new TournamentV2PlayerUpdated(held.ID, held.RoundID, session.Server.Tournaments.PlayerOf(account, run)));
    }
}

[KeysAsWritten]
internal sealed record TournamentV2SaveLimitedDeckError(LocalizableText Error);

[KeysAsWritten]
internal sealed record TournamentV2DeckValidationResults(Guid TournamentID, Guid DeckID, SerializableDeck Deck, DeckValidationResult[] ValidationResults);

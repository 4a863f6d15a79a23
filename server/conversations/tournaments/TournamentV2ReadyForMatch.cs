using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>The player is ready for the match of a live round to which they were called.</summary>
[KeysAsWritten]
internal sealed class TournamentV2ReadyForMatch : TournamentRequest
{
    public required Guid GameID { get; init; }

    /// <summary>The one that they have chosen for it; null for that of their run.</summary>
    public Guid? DeckID { get; init; }

    /// <summary>Nothing is chosen besides.</summary>
    public Guid? AdditionalSelection { get; init; }

    public override object Refuse(string reason) => new StartTournamentV2GameError(reason);

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        if (DeckID is { } chosen && held.Of.Decks == DeckSource.Each)
        {
            var cards = session.Server.Cards;
            var deck = PlayerDecks.Of(account, cards).Find(one => one.DeckID == chosen);

            if (deck is null || !DeckRules.Check(deck, DeckFormat.Constructed, account, cards).Valid)
            {
                throw new RefusedException("tournament.error.invalid_deck");
            }

            // Whoever doesn't choose again plays with it.
            TournamentRuns.Change(account, run, one => one with { Deck = deck });
        }

        session.Server.Appointments.SetReady(account, GameID, isReady: true);
    }
}

/// <summary>The next match of a live round waits for the player, until they have answered.</summary>
/// <param name="ForceStartAt">When it begins by itself, in milliseconds since 1970.</param>
/// <param name="DeckFormatID">Only if a deck is chosen for it.</param>
[KeysAsWritten]
internal sealed record TournamentV2MatchReady(
    Guid GameID, long ForceStartAt, Guid TournamentID, Guid PlayerID, TournamentV2Standing Opponent, Guid? DeckFormatID);

/// <summary>It begins without waiting any longer.</summary>
[KeysAsWritten]
internal sealed record TournamentV2GameForceStarting(Guid TournamentID, Guid PlayerID, TournamentV2Standing Opponent, Guid GameID);

[KeysAsWritten]
internal sealed record TournamentV2SubRoundStarted(Guid TournamentID, Guid RoundID, Guid ShardID, int SubRoundNumber, Guid PlayerID);

/// <param name="DelayBetweenRounds">In milliseconds.</param>
[KeysAsWritten]
internal sealed record TournamentV2SubRoundCompleted(Guid TournamentID, Guid RoundID, long DelayBetweenRounds);

/// <summary>The player goes on into another round.</summary>
/// <param name="RoundStartTime">In milliseconds since 1970.</param>
[KeysAsWritten]
internal sealed record TournamentV2NewRoundPromotion(
    Guid TournamentID, Guid EntryID, Guid RoundID, long RoundStartTime, int Rank, TournamentV2MatchPlayer[] AllPlayersInRound);

/// <summary>There is nobody to play for the player in this part.</summary>
[KeysAsWritten]
internal sealed record TournamentV2RoundStartedWithBye(Guid TournamentID, TournamentV2RoundData Round, TournamentV2Player Player);

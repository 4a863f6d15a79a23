/*
 * Starts the next match of a tournament run. Answer checks that the client means the current
 * round, then Begin checks the run, its deck and the league's timetable before it changes
 * anything. After that it stores when the player asked, prepares an opening if the run has one,
 * and joins the server's matches. What keeps a match from starting is thrown as a
 * RefusedException.
 */
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>The player wants the next match of their run. They meet whoever has won about as often, or the computer.</summary>
[KeysAsWritten]
internal sealed class StartTournamentV2Game : TournamentRequest
{
    public required Guid RoundID { get; init; }

    /// <summary>The run has a deck of its own.</summary>
    public Guid? DeckID { get; init; }

    /// <summary>Nothing is chosen besides.</summary>
    public Guid? AdditionalSelection { get; init; }

    public override object Refuse(string reason) => new StartTournamentV2GameError(reason);

    /// <summary>Begins the next match of a run.</summary>
    /// <exception cref="RefusedException">There can't be one.</exception>
    public static void Begin(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        var (server, now) = (session.Server, session.Server.Time.GetUtcNow());

        // Refuses a run that has ended, a tournament that has a live part but no qualifier, and
        // any start from LastStart on, that very moment included.
        if (!run.IsActive || held.Of is { Live: not null, HasQualifier: false } || now >= held.LastStart)
        {
            throw new RefusedException("tournament.error.tournament_over");
        }

        if (held.Of.IsOver(run.Wins, run.Losses))
        {
            throw new RefusedException("tournament.error.max_games");
        }

        // Each run needs a deck, but the rules are checked here just for tournaments in which the
        // player builds it. A deck of the player's own was checked on entering.
        if (run.Deck is not { } deck || (held.Of.BuildsDeck && !DeckRules.Check(deck, DeckFormat.Draft, account, server.Cards).Valid))
        {
            throw new RefusedException("tournament.error.invalid_deck");
        }

        if (held.Of.League is { } league && !league.HasMatchFor(held, run, now))
        {
            // If the league's last interval is still ahead, the player has run out of matches for
            // now; otherwise they have played all there were.
            throw new RefusedException(league.IntervalsOf(held)[^1].Start > now ? "tournament.error.no_matches_left" : "tournament.error.max_games");
        }

        if (server.Tournaments.CallSoon(account, held))
        {
            throw new RefusedException("tournament.error.other_cup");
        }

        // Copies stay separate entries, and OfType drops IDs for which no printing is found.
        Printed[] cards = [.. deck.Piles[DeckPiles.General].Select(Printings.Of(server.Cards.Set).Find).OfType<Printed>()];
        // Stored before joining, so it remains even if Join refuses below.
        TournamentRuns.Change(account, run, one => one with { AskedAt = now.ToUnixTimeMilliseconds() });

        if (run.Opening is { } opening)
        {
            // Has to come before Join, as it sets what the account's next match is.
            PreparedMatch.SetNext(account, opening);
        }

        var purpose = new Purpose("Event")
        {
            Options = new Dictionary<string, string> { [held.Of.IsOlder ? Tournaments.OlderOption : Tournaments.Option] = $"{held.ID}" },
        };
        var entrant = new Entrant(session, cards) { Chosen = deck, Hero = Heroes.Of(run, server.Cards.Set) };
        // Builds the match against the computer, and runs only when called. Hero leagues have
        // their own setup, and tournaments with brought decks pass null. Where the deck is built,
        // a run without a DraftTable counts as sealed, any other as a draft, and the player's own
        // side is put in as One.
        var alone = held.Of.Decks == DeckSource.Hero ? () => Heroes.SetupAgainst(entrant.Setup, server)
            : !held.Of.BuildsDeck ? null as Func<MatchSetup>
            : () => (run.DraftTable is null
                ? SealedDecks.SetupAgainst(cards, run.PacksGiven, server)
                : server.TournamentDrafts.SetupAgainst(cards, run)) with { One = entrant.Setup };

        // Nobody meets the same person twice in a run, or a friend who enters again and again could lose it for them.
        var met = run.Matches.Select(static match => match.Opponent);

        // The division drops the remainder, so runs with 0 to 2 wins share one key, those with 3
        // to 5 the next.
        if (server.Matches.Join(entrant, $"{held.ID} {run.Wins / 3}", isPractice: false, purpose, alone, met) is { } reason)
        {
            throw new RefusedException(reason);
        }
    }

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        // A client that still shows an earlier round is refused here, before the run is looked at.
        if (RoundID != held.RoundID)
        {
            throw new RefusedException("tournament.error.tournament_over");
        }

        Begin(session, account, held, run);
    }
}

[KeysAsWritten]
internal sealed record StartTournamentV2GameError(LocalizableText Reason);

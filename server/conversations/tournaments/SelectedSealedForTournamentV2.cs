/*
 * Records a choice that a run is waiting for. With an IntervalID, the selection becomes one of the
 * run's Upgrades; without one, it picks among the run's Choices and the packs are given. Both ways
 * check the selection first, then write through TournamentRuns.Change, and end in the same answer,
 * built from the run as it then stands.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>The player has chosen: their packs, whose cards are drawn now, or what their hero learns.</summary>
[KeysAsWritten]
internal sealed class SelectedSealedForTournamentV2 : TournamentRequest
{
    public required Guid RoundID { get; init; }

    /// <summary>Only leagues have any.</summary>
    public Guid? IntervalID { get; init; }

    public required Guid Selection { get; init; }

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        // Whoever asks twice has it.
        if (IntervalID is { } interval)
        {
            if (!run.Intervals.Contains(interval))
            {
                // Stays null without a league, or if the interval isn't among those to choose for
                // now; the comparison with true below then refuses the request.
                var open = held.Of.League?.ToChoose(held, run, session.Server.Time.GetUtcNow()).FirstOrDefault(one => one.ID == interval);
                // The interval is looked for again inside the change, so that it isn't entered
                // twice if the run has gained it since the check above.
                run = open?.Upgrades.Contains(Selection) == true
                    ? TournamentRuns.Change(account, run, one => one.Intervals.Contains(interval)
                        ? one
                        : one with { Intervals = [.. one.Intervals, interval], Upgrades = [.. one.Upgrades, Selection] })
                    : throw new RefusedException("tournament.error.not_available");
            }
        }
        else if (run.IsActive && run.Choices.Length > 0)
        {
            if (!run.Choices.Contains(Selection))
            {
                throw new RefusedException("tournament.error.not_available");
            }

            // Emptying Choices in the same change that gives the packs means that a repeated
            // request draws no more cards: it finds nothing to choose and goes straight to the
            // answer.
            run = TournamentRuns.Change(
                account, run, one => one.Choices.Length == 0 ? one : SealedDecks.Give(one with { Choices = [] }, Selection, held.Of.Packs, session.Server));
        }

        session.Send(new TournamentV2SelectionAccepted(held.ID, held.RoundID, IntervalID, session.Server.Tournaments.PlayerOf(account, run)));
    }
}

[KeysAsWritten]
internal sealed record TournamentV2SelectionAccepted(Guid TournamentID, Guid RoundID, Guid? IntervalID, TournamentV2Player Player);

/*
 * Gives up the active run of a tournament by one of two routes. A legacy tournament gets a request
 * whose answer decides Status. Otherwise a message is written to the session, and waitForPrizes
 * watches the provider until the run and its rewards are settled or time runs out. Callers read
 * Status after yielding the command.
 */
using System.Collections;
using vantrel.commands;
using vantrel.notices;
using vantrel.tournaments.messages;
using vantrel.tournaments.older;
using vrk.core.errors;
using vrk.core.ids;

namespace vantrel.tournaments.run;

/// <summary>Ends the player's run, and waits until the server has said what it has won. That is theirs. If it doesn't end they read why.</summary>
public sealed class ResignCurrentTournamentRun(TournamentID tournamentID) : Command, IFailable
{
    private const int ServerResignErrorCode = 1;

    /// <summary>How long the prizes may take, in seconds.</summary>
    private const float patience = 10;

    public ErrorInfo Status { get; private set; } = ErrorInfo.NONE;

    protected override IEnumerator execute()
    {
        if (VantrelTournamentUtil.CurrentEntryID(tournamentID, requireActive: true) is not { } run)
        {
            Log.Warning($"Attempting to resign tournament {tournamentID} but no entry was supplied");
            yield break;
        }

        if (!VantrelTournamentUtil.IsLegacyTournament(tournamentID))
        {
            SessionProvider.Find().Write(new TournamentV2Resign(tournamentID, run));
            yield return waitForPrizes();

            // The wait also ends when patience runs out, so participation is asked again: still
            // being in the run counts as failure, while prizes that are merely late don't. Without
            // an initialized session the provider isn't asked and Status stays as it was.
            if (SessionProvider.Find().Initialized && TournamentsV2Provider.Find().IsParticipating(tournamentID))
            {
                Status = new ErrorInfo { Code = ServerResignErrorCode, Exception = new TimeoutException(RequestCommand.LATE) };
                Toaster.Refuse(RequestCommand.LATE);
            }
        }
        else
        {
            var request = new AskServer<AsyncTournamentRewards, ClaimAsyncTournamentRewardError>(
                new ResignTournamentRun(run), static refusal => refusal.Error?.DisplayText ?? "tournament.error.not_available",
                answer => run.Equals(answer.EntryID));
            yield return request;
            Status = request.Status;
        }
    }

    private IFailable waitForPrizes()
    {
        var provider = TournamentsV2Provider.Find();
        // Read before the wait, because the entry may no longer be current once the run has ended.
        // No entry counts as 0 wins.
        var wins = provider.GetCurrentEntry(tournamentID)?.Wins ?? 0;

        // What an earlier round has brought comes now, too.
        var brings = provider.GetTournamentDefinition(tournamentID)?.RoundData
            .Any(round => round.PrizeTable?.Any(prize => prize.Covers(wins)) == true) == true;
        // Goes on while the run is active, or while a prize is due and no unclaimed reward has
        // arrived. With 3 wins and a prize in some round that covers 3, both must happen; if none
        // covers 3, the end of the run is enough.
        return new While(() => provider.IsParticipating(tournamentID) || (brings && !provider.HasUnclaimedRoundRewards(tournamentID))).InterruptAfter(patience);
    }
}

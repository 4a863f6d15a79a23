/*
 * Claims the prizes of a run or of a leaderboard rank by sending one request and waiting for the
 * success or failure that answers it. The base command does the exchange and keeps the outcome,
 * while each subclass supplies the request and a filter that compares the answer's ID with its
 * own. Callers have to let the command finish before they read the rewards or the status.
 */
using System.Collections;
using vrk.core.collection;
using vrk.core.errors;
using vrk.core.ids;
using vrk.core.zarnServer;

namespace vantrel.tournaments.older;

/// <summary>Takes prizes of a tournament of the older kind.</summary>
/// <param name="successFilter">Whether an answer is about them.</param>
public abstract class ClaimTournamentRewards<TRequest, TSuccess, TFailure>(Func<TSuccess, bool> successFilter) : Command, IFailable
    where TRequest : class
    where TSuccess : VRKEvent, IHasRewards
    where TFailure : VRKEvent, IAsyncTournamentError
{
    private const int ServerClaimErrorCode = 1;
    private const string ClaimErrorLocKey = "tournament.error.invalid_entry.claim";
    private const string InvalidEntryLocKey = "tournament.error.invalid_entry";

    /// <summary>Null until the player has them.</summary>
    public IHasRewards? AvailableRewards { get; private set; }

    public ErrorInfo Status { get; private set; } = ErrorInfo.NONE;

    /// <summary>
    /// Called when the command executes, not when it is constructed.
    /// </summary>
    protected abstract TRequest getClaimRequest();

    protected override IEnumerator execute()
    {
        var request = new WriteToSessionAndAwaitResponse<TSuccess, TFailure>(SessionProvider.Find(), getClaimRequest(), successFilter);
        yield return request;
        AvailableRewards = request.SuccessResponse;
        // A refusal with a reason of its own shows that text. One without an error, or with the ID
        // tournament.error.invalid_entry, shows the general text for claims instead.
        Status = request.GetStatus(
            ServerClaimErrorCode, static refusal => refusal.Error is { ID: not InvalidEntryLocKey } reason ? reason.DisplayText : L.LT(ClaimErrorLocKey));
    }
}

/// <summary>Takes what a run has brought.</summary>
public sealed class ClaimTournamentRunRewards(TournamentEntryID run)
    : ClaimTournamentRewards<ClaimAsyncTournamentReward, AsyncTournamentRewards, ClaimAsyncTournamentRewardError>(answer => run.Equals(answer.EntryID))
{
    protected override ClaimAsyncTournamentReward getClaimRequest() => new(run);
}

/// <summary>Takes what the player's rank has brought.</summary>
public sealed class ClaimTournamentLeaderboardRewards(TournamentID tournament)
    : ClaimTournamentRewards<ClaimAsyncTournamentLeaderboardReward, AsyncTournamentLeaderboardRewards, ClaimAsyncTournamentRewardError>(
        answer => tournament.Equals(answer.TournamentID))
{
    protected override ClaimAsyncTournamentLeaderboardReward getClaimRequest() => new(tournament);
}

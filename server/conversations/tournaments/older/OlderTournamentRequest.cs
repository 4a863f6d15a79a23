using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;
using vantrel.server.tournaments;

namespace vantrel.server.conversations.tournaments.older;

/// <summary>A request about one of the player's runs, from the part of a client that knows the older kind of tournaments only.</summary>
internal abstract class OlderTournamentRequest : Request
{
    public required Guid EntryID { get; init; }

    public override object Refuse(string reason) => new ClaimAsyncTournamentRewardError(reason);

    protected sealed override void Answer(Session session, Account account)
    {
        if (TournamentRuns.Find(account, EntryID) is not { IsSettled: false } run || session.Server.Tournaments.Find(run) is not { Of.IsOlder: true } held)
        {
            throw new RefusedException("tournament.error.invalid_entry");
        }

        Answer(session, account, held, run);
    }

    protected abstract void Answer(Session session, Account account, HeldTournament held, TournamentRun run);
}

internal sealed record ClaimAsyncTournamentRewardError(LocalizableText Error);

using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments;

namespace vantrel.server.conversations.tournaments;

/// <summary>A request about one of the player's runs. What names somebody else's, or one that is over for good, is refused.</summary>
internal abstract class TournamentRequest : Request
{
    public required Guid TournamentID { get; init; }

    public required Guid PlayerID { get; init; }

    /// <summary>Whatever the client knows is no longer so.</summary>
    public override object Refuse(string reason) => new InvalidateTournamentV2Status([TournamentID]);

    protected sealed override void Answer(Session session, Account account)
    {
        var held = session.Server.Tournaments.Find(TournamentID) ?? throw new RefusedException("tournament.error.not_available");
        var run = TournamentRuns.Find(account, PlayerID);

        if (run is null || run.Tournament != held.ID || run.IsSettled)
        {
            throw new RefusedException("tournament.error.invalid_entry");
        }

        Answer(session, account, held, run);
    }

    protected abstract void Answer(Session session, Account account, HeldTournament held, TournamentRun run);
}

/*
 * Tells which packs of a run are still unopened, and strikes one off once the player opens it. The
 * run's Packs are the state that both requests share: a pack counts as unopened as long as it is
 * listed there. Opening one removes the entry and gives nothing.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>Asks for the packs of a run that the player hasn't opened.</summary>
[KeysAsWritten]
internal sealed class GetTournamentV2UnacknowledgedPacks : TournamentRequest
{
    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run) =>
        session.Send(new TournamentV2UnacknowledgedPacks(held.ID, run.ID, UnacknowledgedPack.Of(run)));
}

/// <summary>The player opens one. Its cards are theirs already.</summary>
[KeysAsWritten]
internal sealed class TournamentV2AcknowledgePack : TournamentRequest
{
    public required Guid PackID { get; init; }

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        // Filters the run that Change hands in, not the one read earlier, so the removal works on
        // the packs listed there. A PackID that isn't listed removes nothing and is still
        // acknowledged.
        TournamentRuns.Change(account, run, one => one with { Packs = [.. one.Packs.Where(pack => pack.PackID != PackID)] });
        session.Send(new TournamentV2PackAcknowledged(held.ID, run.ID, PackID));
    }
}

/// <summary>
/// PlayerID holds the ID of the run, not that of the account.
/// </summary>
[KeysAsWritten]
internal sealed record TournamentV2UnacknowledgedPacks(Guid TournamentID, Guid PlayerID, UnacknowledgedPack[] Packs);

[KeysAsWritten]
internal sealed record UnacknowledgedPack(Guid PackID, Guid ProductID, Guid[] Contents)
{
    /// <summary>Those that the player hasn't opened.</summary>
    public static UnacknowledgedPack[] Of(TournamentRun run) =>
        [.. run.Packs.Select(static pack => new UnacknowledgedPack(pack.PackID, pack.Product, pack.Contents))];
}

[KeysAsWritten]
internal sealed record TournamentV2PackAcknowledged(Guid TournamentID, Guid PlayerID, Guid PackID);

/*
 * Answers two requests about the unopened packs of a run, both reached through the checks in
 * OlderTournamentRequest, which supply the run and its tournament. The first hands out the league
 * packs that are due by now, then lists what the run holds; the second takes one pack off that
 * list by its identifier.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments.older;

/// <summary>Asks for the packs of a run that the player hasn't opened. There is always an answer. A league hands out its newest with it.</summary>
[KeysAsWritten]
internal sealed class GetUnacknowledgedPacks : OlderTournamentRequest
{
    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        // Without a league this is null, and with nothing owed the array is empty; either way
        // nothing is stored and no deck update goes out.
        if (held.Of.League?.Owed(held, run, session.Server.Time.GetUtcNow()).ToArray() is { Length: > 0 } owed)
        {
            // Each interval owed is given to the result of the one before, and all are stored in
            // one change. The local run is replaced, so that both messages below show the new
            // packs.
            run = TournamentRuns.Change(account, run, one => owed.Aggregate(one, (given, interval) => SealedDecks.Give(given, interval, session.Server)));
            session.Send(new AsyncTournamentDeckUpdated(held.ID, run.ID, run.Deck, run.Collection));
        }

        session.Send(new AsyncTournamentUnacknowledgedPacks(
            run.ID, [.. run.Packs.Select(static pack => new UnacknowledgedPack(pack.PackID, pack.Product, pack.Contents))]));
    }
}

/// <summary>The player opens one.</summary>
[KeysAsWritten]
internal sealed class AcknowledgePack : OlderTournamentRequest
{
    public required Guid PackID { get; init; }

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        // An identifier that the run doesn't hold leaves the packs as they are, and the client
        // gets the same confirmation.
        TournamentRuns.Change(account, run, one => one with { Packs = [.. one.Packs.Where(pack => pack.PackID != PackID)] });
        session.Send(new PackAcknowledged(run.ID, PackID));
    }
}

[KeysAsWritten]
internal sealed record AsyncTournamentUnacknowledgedPacks(Guid EntryID, UnacknowledgedPack[] Packs);

[KeysAsWritten]
internal sealed record PackAcknowledged(Guid EntryID, Guid PackID);

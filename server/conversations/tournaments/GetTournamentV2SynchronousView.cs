using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments.live;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>Asks how a live round stands.</summary>
[KeysAsWritten]
internal sealed class GetTournamentV2SynchronousView : Request
{
    public required Guid TournamentID { get; init; }

    public required Guid RoundID { get; init; }

    /// <summary>Whose matches; null for those of the player.</summary>
    public Guid? ShardID { get; init; }

    protected override void Answer(Session session, Account account) =>
        session.Send(session.Server.LiveRounds.Onlookers.ViewFor(account, TournamentID, RoundID, ShardID));
}

/// <summary>The player looks at a live round, and wants to hear of all that changes.</summary>
[KeysAsWritten]
internal sealed class SubscribeToTournamentV2SyncTournamentUpdates : Request
{
    public required Guid TournamentID { get; init; }

    public required Guid RoundID { get; init; }

    public Guid? ShardID { get; init; }

    protected override void Answer(Session session, Account account)
    {
        session.Server.LiveRounds.Onlookers.Add(session, RoundID);
        session.Send(session.Server.LiveRounds.Onlookers.ViewFor(account, TournamentID, RoundID, ShardID));
    }
}

/// <summary>The player no longer looks at it.</summary>
[KeysAsWritten]
internal sealed class UnSubscribeFromTournamentV2SyncTournamentUpdates : Request
{
    public required Guid TournamentID { get; init; }

    public required Guid RoundID { get; init; }

    public Guid? ShardID { get; init; }

    protected override void Answer(Session session, Account account) => session.Server.LiveRounds.Onlookers.Remove(session, RoundID);
}

/// <summary>A live round as it stands, always all of it.</summary>
[KeysAsWritten]
internal sealed record TournamentV2SynchronousView(Guid TournamentID, Guid RoundID, TournamentV2Match[] Matches, Guid? ShardID)
{
    /// <summary>When the next matches begin, in milliseconds since 1970; null while there are some, after the last, and if nobody knows.</summary>
    public long? NextPart { get; private init; }

    public static TournamentV2SynchronousView Of(Shard shard, Guid round) => new(
        shard.Tournament, round, [.. (shard.Part < 0 ? shard.Foresee() : shard.Matches).Select(match => TournamentV2Match.Of(shard, match))], shard.ID)
    {
        NextPart = shard.Open.Any() || shard.IsOver || shard.NextPart == long.MaxValue ? null : shard.NextPart,
    };
}

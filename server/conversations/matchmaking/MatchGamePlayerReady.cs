using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player is ready for a match that the server has set, or no longer.</summary>
[KeysAsWritten]
internal sealed class MatchGamePlayerReady : Request
{
    public required Guid GameID { get; init; }

    public required bool Ready { get; init; }

    protected override void Answer(Session session, Account account)
    {
        if (session.Server.Appointments.SetReady(account, GameID, Ready) is not { } appointment)
        {
            return;
        }

        foreach (var player in appointment.People)
        {
            session.Server.Registry.Of(player.Account)
                ?.Send(new MatchGameReadyReceived(GameID, appointment.People.ToDictionary(static one => one.Account.ID, static one => one.IsReady)));
        }
    }
}

/// <summary>A match waits for the player.</summary>
/// <param name="ForceStartAt">In milliseconds since 1970.</param>
/// <param name="Opponent">"displayName" and "metadata".</param>
[KeysAsWritten]
internal sealed record MatchGameReadyToStart(Guid GameID, long ForceStartAt, int GameNumber, Dictionary<string, object> Opponent);

[KeysAsWritten]
internal sealed record MatchGameReadyReceived(Guid GameID, Dictionary<Guid, bool> PlayersReady);

[KeysAsWritten]
internal sealed record MatchGameForceStarting(Guid GameID, int GameNumber, Dictionary<string, object> Opponent);

[KeysAsWritten]
internal sealed record AdminObserveMatch(Guid GameID);

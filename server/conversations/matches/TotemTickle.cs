/*
 * Shows the other player that a totem was poked, and where. Who poked it is taken from the seat,
 * not from the request.
 */
using vantrel.server.matches;
using vantrel.server.matches.live;

namespace vantrel.server.conversations.matches;

/// <summary>A player pokes one of the totems, which the other one sees.</summary>
internal sealed class TotemTickle : MatchRequest
{
    public Guid? Interacter { get; init; }

    public required Guid TotemPlayer { get; init; }

    public required string TickleSpot { get; init; }

    public override void Do(LiveMatch match, int seat)
    {
        // A spot of more than 100 characters, or an entity that isn't a player, drops the request
        // silently.
        if (TickleSpot.Length <= LongestName && match.Table.Find(seat, TotemPlayer) is { IsPlayer: true } poked)
        {
            match.Table.ToOther(seat, known => new TotemTickleEffect(GameID, known.IDOf(Entity.Player(seat)), known.IDOf(poked), TickleSpot));
        }
    }
}

internal sealed record TotemTickleEffect(Guid GameID, Guid Interacter, Guid TotemPlayer, string TickleSpot);

/*
 * Brings a player back into their match if it is still at the game they name, and otherwise has
 * them told about its end.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player signed in anew and wants to play on.</summary>
internal sealed class ReconnectToGame : Request
{
    public required Guid GameID { get; init; }

    protected override void Answer(Session session, Account account)
    {
        if (session.Server.Matches.Of(account) is var (match, seat) && match.Game.ID == GameID)
        {
            match.ComeBack(seat, session);
        }
        else
        {
            // Also reached when the player is in a match, but at another game.
            session.Server.Matches.TellEnd(session, GameID);
        }
    }
}

internal sealed record GameDoesNotExist(Guid GameID);

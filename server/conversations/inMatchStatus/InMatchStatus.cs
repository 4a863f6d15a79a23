/*
 * Looks the match up when the message is asked for, and gives either its game's ID or an empty
 * message that says there is none.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.inMatchStatus;

/// <summary>Whether a match of the player still runs.</summary>
internal sealed class InMatchStatus : Greeting
{
    public override object MessageFor(Session session, Account account) =>
        session.Server.Matches.FindFor(account) is { } match ? new PlayerStillInGame(match.Game.ID) : new PlayerNotInGame();
}

internal sealed record PlayerStillInGame(Guid GameID);

internal sealed record PlayerNotInGame;

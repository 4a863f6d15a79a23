using vantrel.server.accounts;

namespace vantrel.server.conversations.inMatchStatus;

/// <summary>Whether a match of the player still runs.</summary>
internal sealed class InMatchStatus : Greeting
{
    public override object MessageFor(LocalServer server, Account account) =>
        server.Matches.Of(account) is { Match: var match } ? new PlayerStillInGame(match.Game.ID) : new PlayerNotInGame();
}

internal sealed record PlayerStillInGame(Guid GameID);

internal sealed record PlayerNotInGame;

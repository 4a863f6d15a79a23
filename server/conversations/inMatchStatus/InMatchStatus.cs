using vantrel.server.accounts;

namespace vantrel.server.conversations.inMatchStatus;

/// <summary>Whether a match of the player still runs. The server has no matches, so none does.</summary>
internal sealed class InMatchStatus : Greeting
{
    public override object MessageFor(Account account) => new PlayerNotInGame();
}

internal sealed record PlayerNotInGame;

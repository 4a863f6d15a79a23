using vantrel.server.accounts;
using vantrel.server.matches.happenings;
using vantrel.server.matches.telling;

namespace vantrel.server.matches.aftermath;

/// <summary>A match that is over, as one person has played it.</summary>
/// <param name="Game">Tells what it was played for.</param>
internal sealed record Played(LocalServer Server, Game Game, Account Account, MatchEnded Result)
{
    public bool HasWon => Result.Winner is { } winner && Game.Players[winner].AccountID == Account.ID;

    public bool IsAgainstComputer => Game.Players.Any(static player => !player.IsPerson);
}

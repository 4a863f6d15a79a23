using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.tournaments;

/// <summary>A match of a tournament brings the run on. A draw counts for nobody, and is played again.</summary>
internal sealed class CountTournaments : Aftermath
{
    public override bool IsForEveryMatch => true;

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (played.Game.For.Feature != "Event")
        {
            return;
        }

        var winner = played.Result.Winner is { } seat ? played.Game.Players[seat].AccountID : null as Guid?;

        // There nobody can play again.
        if (!played.Server.LiveRounds.Count(played.Account, played.Game.ID, winner, isMissed: played.Deeds.HasGivenUpAtOnce) && winner is not null)
        {
            played.Server.Tournaments.Count(played.Account, played.Game, played.HasWon);
        }
    }
}

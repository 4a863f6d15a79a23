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
        if (!played.Server.LiveRounds.Count(played.Account, played.Game.ID, winner))
        {
            if (winner is not null)
            {
                played.Server.Tournaments.Count(played.Account, played.Game, played.HasWon);
            }
        }
        else if (played.Deeds.HasGivenUpAtOnce
            && TournamentRuns.Of(played.Account).Find(run => run.Matches is [var only] && only.GameID == played.Game.ID) is { } run)
        {
            // Whoever is in a final by their points, and doesn't come, would have a prize each day.
            TournamentRuns.Change(played.Account, run, static one => one with { IsRanked = true });
        }
    }
}
